/*
 * Shows the newest world message in a bar that passes taps on to its owner. setLong() picks the
 * width and height from the room on the screen, then showNewestLine() fills the two labels and
 * places them within that size; the latter can also be called alone for a new message.
 */
#include "modules/liaotian/interface/chatbar.h"

#include <algorithm>

#include "config/color.h"
#include "modules/liaotian/liaotian_m.h"
#include "proxy/uimanager.h"
#include "util/oneline.h"

namespace {

constexpr Point kCorner{190, 6};
constexpr float kShortWidth = 160, kLongWidth = 500;
constexpr float kLeastWidth = 100, kIconWidth = 46;       // with less room it shows no text
constexpr float kMenuWidth = 480, kMenuToggleWidth = 76;  // what the main screen takes at the right
constexpr float kTextLeft = 36, kPadding = 5, kLine = 18;
constexpr std::size_t kLongestText = 40;  // characters

std::string headerOf(const ChatMessage& line) {
  if (line.type == ChatMessage::message_self) return say("我: ");
  if (line.type != ChatMessage::message_other) return say("[公告] ");
  return say("%s Lv.%d : ", oneLine(line.nick, kShownNick), line.level);
}

void place(Label& label, Point left, float width) {
  label.setBox({width, kLine});
  label.setAnchor({0, 0.5});
  label.setPosition(left);
}

}  // namespace

ChatBar::ChatBar(const std::function<void()>& onTap) : BaseCustomPane("liaotian", "chat_chat") {
  setPosition(kCorner);
  get<Node>("m_commonSprite1")->setAnchor({0, 0});
  get<Node>("m_commonSprite1")->setPosition(0, 0);

  // Has no size yet: setLong() gives it one, so a new bar needs that call before it can be used.
  const auto button = std::make_shared<MenuItem>();
  button->setName("open");
  button->setAnchor({0, 0});
  button->setStandalone();
  uiManager->AddListener(*button, [onTap](int) { onTap(); });
  addChild(button);
}

void ChatBar::setLong(bool isLong) {
  isLong_ = isLong;
  // The main screen's part shrinks with a scale below 1 but does not grow above it. At scale 1 and
  // a right edge of 800, the short form has 800 - 480 - 190 = 130 points and takes them all; the
  // long form has 534 and takes 500.
  const float taken = (isLong ? kMenuToggleWidth : kMenuWidth) * std::min(display::fix_x_scale(), 1.0F);
  const float room = fromDesign(800, 0).x - taken - kCorner.x;
  const bool iconOnly = room < kLeastWidth;
  const float width = iconOnly ? kIconWidth : std::min(isLong ? kLongWidth : kShortWidth, room);
  const Size size{width, (isLong ? 1 : 2) * kLine + 2 * kPadding};
  for (const char* name : {"strokelabel1", "strokelabel2"}) get<Node>(name)->setVisible(!iconOnly);
  for (const char* name : {"m_commonSprite1", "open"}) get<Node>(name)->setContentSize(size);
  get<Node>("m_commonSprite0")->setPosition((iconOnly ? kIconWidth : kTextLeft) / 2, size.height / 2);
  // Comes last, as it reads the width just set.
  showNewestLine();
}

void ChatBar::showNewestLine() {
  const auto header = get<Label>("strokelabel1"), text = get<Label>("strokelabel2");
  const auto& world = chatModel->world();
  header->setString(world.empty() ? "" : headerOf(world.back()));
  text->setString(world.empty() ? "" : oneLine(world.back().content, kLongestText));
  if (world.empty()) return;
  header->setColor(world.back().type == ChatMessage::message_self ? config_color_green1
                                                                  : config_color_orange1);

  // Without a box the header takes its natural width, which the long form needs as indent for the
  // text.
  header->setBox({});
  const float room = get<Node>("open")->getContentSize().width - kTextLeft - kPadding;
  const float indent = isLong_ ? header->getContentSize().width : 0;
  const float lower = kPadding + kLine / 2;
  // The long form puts both labels on one line at height 14; the short form has the header above
  // at 32.
  place(*header, {kTextLeft, isLong_ ? lower : lower + kLine}, room);
  place(*text, {kTextLeft + indent, lower}, room - indent);
}
