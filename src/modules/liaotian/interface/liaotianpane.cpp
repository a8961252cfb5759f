/*
 * Shows the newest world lines in a table and sends what the player types. The constructor wires
 * the controls and ends in showPage(), which calls refreshViewWorld() to set the row count; the
 * table then has fill() write its rows from chatModel through lineAt(). The pane keeps no copy of
 * the lines, so a new one appears only when refreshViewWorld() runs again. Typed text goes from
 * send() to chatService, not straight into the list.
 */
#include "modules/liaotian/interface/liaotianpane.h"

#include <algorithm>

#include "config/color.h"
#include "config/rules.h"
#include "config/zorder.h"
#include "engine/action.h"
#include "modules/gongyong/shared/inputbox.h"
#include "modules/gongyong/shared/popupmenu.h"
#include "modules/haoyou/events.h"
#include "modules/liaotian/liaotian_m.h"
#include "modules/liaotian/liaotian_s.h"
#include "modules/qitajuese/xinxi_s.h"
#include "proxy/uimanager.h"
#include "util/oneline.h"

namespace {

constexpr std::size_t kListedLines = 20;
constexpr std::size_t kLongestShown = 58;  // characters; a row has two lines
constexpr double kInputDelay = 0.2;
constexpr int kMenuVeil = 150;

// Index 0 is the newest line: with 30 lines held, index 19 is world()[10]. The index must be below
// world().size().
const ChatMessage& lineAt(int index) { return chatModel->world().rbegin()[index]; }

// Nick and level are read only for another player's line; both notice types share the fixed system
// header.
std::string headerOf(const ChatMessage& line) {
  if (line.type == ChatMessage::message_self) return say("我：%s", line.time);
  if (line.type != ChatMessage::message_other) return say("[系统公告]");
  return say("%s：Lv.%d %s", oneLine(line.nick, kShownNick), line.level, line.time);
}

}  // namespace

ChatPane::ChatPane() : BaseWindow("liaotian", "chat_shijie") {
  get<Button>("textbutton1")->AddListener([this] { showPage(Page::world); });
  get<Button>("textbutton3")->AddListener([this] { send(); });
  // The input box comes 0.2 seconds after the window. As long as no box is found, send() returns
  // at once.
  runAction(action::sequence({action::wait(kInputDelay), action::call([this] { addInputBox(); })}));

  const auto list = get<CustomTableView>("customtableview1");
  list->AddCell({.update = [this](Node& row, int index, auto&) { fill(row, index); }});
  list->AddCellTouched([this](const auto& cell) {
    const ChatMessage& line = lineAt(cell->getIndex());
    // Own lines and notices open no menu, the same rule by which fill() shows button1.
    if (line.type == ChatMessage::message_other) openPlayerMenu(line.from);
  });
  showPage(Page::world);
}

void ChatPane::showPage(Page page) {
  page_ = page;
  const bool world = page == Page::world;
  get<Button>("textbutton1")->setSelected(world);
  get<Button>("textbutton1")->setTouchEnabled(!world);
  get<Node>("customtableview1")->setVisible(world);
  get<Node>("textbutton4")->setVisible(!world);
  refreshViewWorld();
}

void ChatPane::onExit() {
  // An open popup is removed here so that it doesn't outlast the window.
  if (popup_) popup_->removeFromParent();
  BaseWindow::onExit();
}

void ChatPane::refreshViewWorld() {
  const auto list = get<CustomTableView>("customtableview1");
  // With 7 lines the table gets 7 rows, with 100 it gets 20. The bound also keeps the index for
  // lineAt() inside the deque.
  list->DoUpdate(static_cast<int>(std::min(chatModel->world().size(), kListedLines)));
  list->ResetPosition();
  get<Node>("kong")->setVisible(page_ == Page::world && chatModel->world().empty());
}

void ChatPane::addInputBox() {
  replaceByInputBox(*get<Node>("m_commonSprite2"), say("请输入"), kLongestChatLine);
  get<Node>("strokelabel1")->setVisible(false);
}

void ChatPane::send() {
  const auto box = std::dynamic_pointer_cast<EditBox>(find("editbox"));
  if (!box) return;
  const std::string line = box->getText();
  // The prompt counts as blank too, so a field that still returns it isn't sent as a line.
  const bool blank = line.empty() || line == say("请输入");
  if (page_ == Page::world) {
    if (blank) {
      uiManager->CreateMsg({say("输入内容不能为空"), MSG_WARM});
    } else {
      chatService->reqSayAll(line);
    }
  }
  box->setText("");
  box->setPlaceholder("", {});
}

void ChatPane::fill(Node& row, int index) {
  const ChatMessage& line = lineAt(index);
  const bool own = line.type == ChatMessage::message_self, other = line.type == ChatMessage::message_other;
  row.setName("row" + std::to_string(index + 1));
  row.get<Label>("strokelabel1")->setString(headerOf(line));
  row.get<Label>("strokelabel1")->setColor(own ? config_color_green1 : config_color_orange1);
  row.get<Label>("strokelabel2")->setString(oneLine(line.content, kLongestShown));
  row.get<Label>("strokelabel2")->setColor(own || other ? config_color_white1 : config_color_orange1);
  row.get<Button>("button1")->setVisible(other);
  // The role id is copied into the listener, since a reference to the line would dangle once the
  // model drops that line.
  row.get<Button>("button1")->AddListener([this, id = line.from] { openPlayerMenu(id); });
}

void ChatPane::openPlayerMenu(int role_id) {
  popup_ = showPopupMenu(uiManager->CreatePane("liaotian", "chat_anniu"),
                         {{"textbutton1", [role_id] { viewService->search(role_id); }},
                          {"textbutton2", [role_id] { notify(Event::EVENT_FRIENDS_ADDFRIEND, {role_id}); }}},
                         {.veil = kMenuVeil});
}
