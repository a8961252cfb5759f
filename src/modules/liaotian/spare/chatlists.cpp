/*
 * Turns chat lines into list rows and keeps the latest in view. GlobalTableView adds only what it
 * hasn't shown yet: the world channel resumes at the model's read count, a conversation at the
 * number of rows. Its addLine() stacks labels into a row from the bottom up. PersonalTableView
 * doesn't ask the model but is handed one line at a time through addMsgItem().
 */
#include "modules/liaotian/spare/chatlists.h"

#include <algorithm>

#include "proxy/uimanager.h"
#include "util/oneline.h"

namespace {

constexpr Color kOthers{199, 134, 32}, kOwn{83, 180, 77}, kWarning{111, 103, 100};
constexpr float kListHeight = 350, kGlobalWidth = 340, kTextWidth = 330, kTimeLeft = 200;
constexpr std::size_t kLongestLine = 100;  // characters

std::shared_ptr<Label> addText(Node& row, const std::string& text, const TextStyle& style, Point corner) {
  auto label = Label::create(oneLine(text, kLongestLine), style);
  label->setAnchor({0, 0});
  label->setPosition(corner);
  row.addChild(label);
  return label;
}

// A list that is shorter than its view keeps its offset.
void showEnd(ListView& list) {
  if (list.getContent()->getContentSize().height > list.getContentSize().height)
    list.setContentOffset({0, 0});
}

}  // namespace

GlobalTableView::GlobalTableView(Select onSelect)
    : ListView({kGlobalWidth, kListHeight}, Direction::vertical), onSelect_(std::move(onSelect)) {}

void GlobalTableView::refreshViewWorld() {
  const auto& world = chatModel->world();
  // An empty list starts at the oldest line. Otherwise, with 30 lines read and 2 new ones, it adds
  // indexes 30 and 31; the model lowers the read count when it drops an old line, so the count
  // still points at the first new one.
  for (int index = countItems() == 0 ? 0 : chatModel->GetReadWorld(); index < std::ssize(world); ++index)
    addLine(world[index], say("我:"), onSelect_);
  chatModel->SetReadWorld(static_cast<int>(world.size()));
  showEnd(*this);
}

void GlobalTableView::refreshViewPlayer() {
  const auto& lines = chatModel->conversation(chatModel->GetTalkTarget().value_or(0));
  const Select talkTo = [](int role_id) { chatModel->SetTalkTarget(role_id); };
  // A conversation loses no single lines, so the row count is the index of the first new one. This
  // holds only while the rows belong to the current target; empty the list when the target
  // changes.
  for (int index = countItems(); index < std::ssize(lines); ++index)
    addLine(lines[index], say("我对%s说:", lines[index].nick), onSelect_ ? talkTo : nullptr);
  showEnd(*this);
}

void GlobalTableView::addLine(const ChatMessage& line, const std::string& ownHeader, const Select& select) {
  const auto row = Layer::create();
  float height = 0;
  // Each text is placed at the height reached so far and then adds its own: after a content of 40,
  // the header starts at 40. That is why the content comes before the header.
  const auto stack = [&](const std::string& text, float size, Color color) {
    height += addText(*row, text, {.size = size, .color = color, .box = {kTextWidth, 0}}, {0, height})
                  ->getContentSize()
                  .height;
  };
  if (line.type == ChatMessage::notice_world) {
    stack(say("[公告:]%s", line.content), 16, {});
  } else if (line.type == ChatMessage::notice_system) {
    stack(say("[系统:]%s", line.content), 16, {});
  } else if (line.type == ChatMessage::message_self) {
    stack(line.content, 18, {});
    stack(ownHeader, 16, kOwn);
  } else {
    stack(line.content, 18, {});
    // The time is added without raising the height, so the header below lands at the same level,
    // to its left.
    const Rect time =
        addText(*row, line.time, {.size = 16, .color = kOthers}, {kTimeLeft, height})->getBoundingBox();
    stack(say("%s Lv%d:", oneLine(line.nick, kShownNick), line.level), 16, kOthers);
    const auto button = ButtonD::create({.skin = "btnchatdata"});
    button->setStandalone();
    button->setScale(0.5F);
    button->setPosition(kTimeLeft + time.width + 20, height - 10);
    if (select) button->AddListener([select, from = line.from] { select(from); });
    row->addChild(button);
  }
  row->setContentSize({kGlobalWidth, height});
  addItem(row);
}

PersonalTableView::PersonalTableView(float width) : ListView({width, kListHeight}, Direction::vertical) {
  const auto warning = Label::create(say("欢迎来到个人聊天，\n请文明有礼地发言，\n冒犯性发言是不允许的！"),
                                     {.size = 18, .color = kWarning});
  warning->setPosition(width / 2, kListHeight - 130);
  addChild(warning);
  warning_ = warning;
}

void PersonalTableView::addMsgItem(const ChatMessage& line) {
  warning_->setVisible(false);
  const auto row = uiManager->CreatePane("liaotian", "chat_geren");
  row->get<Label>("mingzi")->setString(oneLine(line.nick, kShownNick) + " Lv" + std::to_string(line.level));
  row->get<Label>("shijian")->setString(line.time);
  row->get<Label>("neirong")->setString(oneLine(line.content, kLongestLine));
  for (const char* name : {"mingzi", "shijian"})
    row->get<Label>(name)->setColor(line.type == ChatMessage::message_self ? kOwn : kOthers);
  row->get<Button>("caidan")->AddListener([this] { openMenu(); });
  addItem(row);
  showEnd(*this);
}

// Only the last of its four buttons does something.
void PersonalTableView::openMenu() {
  // One menu at a time. It is a child of the list's parent, so the list must already have one, and
  // the position is in the parent's coordinates.
  if (menu_) menu_->removeFromParent();
  const auto menu = uiManager->CreatePane("liaotian", "chat_geren_caidan");
  menu->setPosition(getPosition().x + getContentSize().width, getPosition().y + kListHeight / 4);
  menu->get<Button>("anniu4")->AddListener([this] { menu_->removeFromParent(); });
  getParent()->addChild(menu);
  menu_ = menu;
}
