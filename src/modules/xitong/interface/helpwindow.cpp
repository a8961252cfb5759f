/*
 * Ties the tabs of the help window to the rows of games_help() by their order, and starts with the
 * text of the requested topic.
 */
#include "modules/xitong/interface/helpwindow.h"

#include "data/texts.h"
#include "ui/scrolltext.h"
#include "ui/textbutton.h"
#include "util/descmanager.h"

// From topic 1 on.
static constexpr const char* kTabs[] = {"qianghua", "xiangqian", "gaizao", "fumo", "yaosai", "lueduo"};

HelpWindow::HelpWindow(int topic) : BaseWindow("xitong", "system_youxishuoming") {
  const Weak<ScrollText> text =
      ScrollText::replace(*get<Label>("shuoming"), {.size = 16, .edge = Edge::outline});
  int id = 0;
  for (const char* name : kTabs) {
    const auto tab = get<TextButton>(name);
    const auto* row = data::games_help().find(++id);
    tab->setVisible(row != nullptr);
    // id has already moved on, so a missing row hides its own tab without shifting the topics
    // after it.
    if (!row) continue;
    tab->setString(say(row->name));
    const auto show = [text, row] { text->setString(sayLines(row->desc)); };
    tabs_.AddBtn(tab, show);
    // A topic that matches no filled tab leaves none selected here.
    if (id != topic) continue;
    tabs_.SetSelectBtn(tab);
    show();
  }
}
