/*
 * Shows the result of a raid and the list of raid reports in two windows built from layout files.
 * The result window is filled by RefreshData(), which may be called again when the loot is known.
 * The list keeps only the chosen type and reads the reports from the mail model each time a row is
 * drawn.
 */
#include "modules/lueduo/spare/windows.h"

#include "config/color.h"
#include "modules/youjian/shared/reportrow.h"
#include "proxy/uimanager.h"

namespace {

constexpr int kStars = 3;

}  // namespace

RaidAccounts::RaidAccounts(const std::function<void()>& onExit)
    : BaseWindow("lueduo", "lueduo_pane_accounts") {
  get<TextButton>("exit")->AddListener([this, onExit] {
    removeFromParent();
    if (onExit) onExit();
  });
  // Puts zeros and no stars into the layout until the real result is passed in.
  RefreshData({}, 0);
}

void RaidAccounts::RefreshData(const pb::plunder::onOver& loot, int stars) {
  // The order of the list decides the label: silver goes to amount1, jewel to amount2 and element
  // to amount3.
  for (int cell = 0; const std::int64_t amount : {loot.silver(), loot.jewel(), loot.element()})
    get<Label>(zarn::format("amount%d", ++cell))->setString("x" + std::to_string(amount));
  const auto score = get<Label>("amount4");
  // A score of 12 shows as +12 in green. Zero and losses are red, and a loss brings its own minus
  // sign.
  const bool gained = loot.score() > 0;
  score->setString((gained ? "+" : "") + std::to_string(loot.score()));
  score->setColor(gained ? config_color_green1 : config_color_red1);
  for (int star = 1; star <= kStars; ++star)
    get<Node>(zarn::format("star%d", star))->setVisible(star <= stars);
}

RaidReportList::RaidReportList() : BaseWindow("lueduo", "plunder_grand") {
  tabs_.AddBtn(get<Button>("anniu01"), [this] { choose(ReportType::defence); });
  tabs_.AddBtn(get<Button>("anniu02"), [this] { choose(ReportType::attack); });
  tabs_.SetSelectBtn(get<Button>("anniu01"));
  get<Node>("anniu03")->setVisible(false);
  get<Label>("kong")->setString(say("暂无战报"));
  // One callback serves both tabs, because it looks at type_ when it draws. choose() therefore
  // sets type_ before it updates the table.
  get<CustomTableView>("customtableview1")->AddCell({.update = [this](Node& row, int index, auto&) {
    showReport(row, mailModel->GetMailList(type_).at(index), type_);
    row.get<Node>("anniu02")->setVisible(false);
  }});
  choose(type_);
}

void RaidReportList::choose(ReportType type) {
  type_ = type;
  const int reports = static_cast<int>(mailModel->GetMailList(type).size());
  get<CustomTableView>("customtableview1")->DoUpdate(reports);
  get<Node>("kong")->setVisible(reports == 0);
}
