/*
 * Edits one line of text and draws it with a caret. Input arrives through type(), compose() and
 * press(), and what alters the text or the caret ends in show(), which lays out the line again,
 * scrolls it and refreshes stops_. touchEnded() uses those stops to turn a tap into a caret
 * position. Positions count characters, not bytes. composed_ is drawn at the caret without being
 * part of text_; end() settles what is left of it.
 */
#include "engine/editbox.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/input.h"
#include "engine/keys.h"
#include "engine/layer.h"
#include "engine/utf8.h"

namespace {

constexpr float kMargin = 10, kCaret = 2;  // points
constexpr double kBlink = 0.5;             // seconds
constexpr char32_t kMask = U'•';

// Keeps the text on one line: line breaks, tabs and DEL are dropped rather than replaced by
// spaces.
std::u32string withoutControls(const std::string& text) {
  std::u32string line = characters(text);
  std::erase_if(line, [](char32_t c) { return c < U' ' || c == 0x7F; });
  return line;
}

}  // namespace

EditBox::EditBox(Size size, const std::shared_ptr<Node>& ground) : TouchNode(-128, {}) {
  setAnchor({0.5, 0.5});
  setContentSize(size);
  if (ground) {
    ground->setContentSize(size);
    ground->setPosition(size.width / 2, size.height / 2);
    addChild(ground, -1);
  }
  const auto window = Node::create();
  window->setContentSize({size.width - 2 * kMargin, size.height});
  window->setPosition(kMargin, 0);
  window->setClipping(true);
  addChild(window);
  window->addChild(line_);
  window->addChild(placeholder_);
  line_->addChild(label_);
  for (const auto& text : {placeholder_, label_}) {
    text->setAnchor({0, 0.5});
    text->setPosition(0, size.height / 2);
  }
  caretMark_ = ColorLayer::create({});
  composedMark_ = ColorLayer::create({});
  line_->addChild(caretMark_);
  line_->addChild(composedMark_);
  const TextStyle style{.size = std::round(size.height * 0.6F)};
  // Colours both marks and calls show(), so it must come after the marks and labels exist. A box
  // 40 high gets text of size 24.
  setStyle(style);
  setPlaceholder({}, style);
}

std::string EditBox::getText() const { return utf8(text_); }

void EditBox::setText(const std::string& text) {
  text_ = withoutControls(text).substr(0, most_);
  moveCaret(text_.size());
}

void EditBox::setStyle(const TextStyle& style) {
  label_->setStyle(style);
  for (const auto& mark : {caretMark_, composedMark_}) mark->setColor(style.color);
  show();
}

void EditBox::setPlaceholder(const std::string& text, const TextStyle& style) {
  placeholder_->setStyle(style);
  placeholder_->setString(text);
  placeholder_->setOpacity(130);
}

void EditBox::setMasked(bool masked) {
  masked_ = masked;
  show();
}

void EditBox::type(const std::string& text) {
  // Fills only the room that is left: with a limit of 10 and 8 characters there, 2 go in. The min
  // keeps the unsigned subtraction from wrapping when setMaxLength() went below the present
  // length.
  change(caret_, caret_, withoutControls(text).substr(0, most_ - std::min(most_, text_.size())));
}

void EditBox::compose(const std::string& text) {
  composed_ = withoutControls(text);
  show();
}

void EditBox::press(int key) {
  if (!composed_.empty()) return;  // the input method has the keys
  // Both neighbours stop at the ends of the text, so backspace at 0 becomes an empty change, which
  // sends no event.
  const std::size_t before = caret_ - std::min<std::size_t>(caret_, 1);
  const std::size_t after = std::min(caret_ + 1, text_.size());
  switch (key) {
    case Key::backspace:
      return change(before, caret_, {});
    case Key::remove:
      return change(caret_, after, {});
    case Key::left:
      return moveCaret(before);
    case Key::right:
      return moveCaret(after);
    case Key::home:
      return moveCaret(0);
    case Key::end:
      return moveCaret(text_.size());
    case Key::escape:
      return input->edit(nullptr);
    case Key::enter:
      input->edit(nullptr);
      return tellListener(onEvent, Event::done);
  }
}

void EditBox::change(std::size_t from, std::size_t to, const std::u32string& text) {
  const bool same = from == to && text.empty();
  text_.replace(from, to - from, text);
  moveCaret(from + text.size());
  if (!same) tellListener(onEvent, Event::changed);
}

void EditBox::moveCaret(std::size_t to) {
  caret_ = to;
  show();
}

void EditBox::begin() {
  editing_ = true;
  show();
  tellListener(onEvent, Event::began);
}

void EditBox::end() {
  // Emptied first, or show() would draw these characters a second time once type() has added them.
  const std::u32string unsettled = std::exchange(composed_, {});
  // With a limit of 10, 9 characters and 3 unsettled ones make 12, but only 10 fit, so some are
  // lost. A masked box loses all unsettled ones.
  const std::size_t whole = text_.size() + unsettled.size();
  if (!masked_) type(utf8(unsettled));  // nobody could read what a password's box takes
  // If some of it is lost, the tap does nothing else, so that the player sees what is left.
  if (text_.size() < whole) {
    input->cancelAll();
    input->closeTap();
  }
  editing_ = false;
  show();
  tellListener(onEvent, Event::ended);
}

void EditBox::touchEnded(const Touch& touch) {
  if (!contains(touch.place) || !composed_.empty()) return;
  // Measured in the line's own coordinates, so its scrolling is allowed for. The index of the
  // nearest stop is the caret's index, because composed_ is empty here.
  const float place = line_->fromScreen(touch.place).x;
  const auto nearer = [=](float a, float b) { return std::fabs(a - place) < std::fabs(b - place); };
  moveCaret(
      static_cast<std::size_t>(std::min_element(stops_.begin(), stops_.end(), nearer) - stops_.begin()));
  input->edit(std::static_pointer_cast<EditBox>(shared_from_this()));
}

void EditBox::onExit() {
  // Cleared before compose() calls show(), which then hides the caret and starts no blinking.
  editing_ = false;
  compose({});
  TouchNode::onExit();
}

void EditBox::show() {
  const std::size_t caret = caret_ + composed_.size();
  std::u32string shown = masked_ ? std::u32string(text_.size(), kMask) : text_;
  shown.insert(caret_, composed_);
  label_->setString(utf8(shown));
  placeholder_->setVisible(shown.empty());

  const TextStyle style = label_->getStyle();
  const TextLayout layout(shown, *fonts->get(style.font, style.size), {}, Align::left, VAlign::center);
  stops_.clear();
  for (const auto& place : layout.places) stops_.push_back(place.pen.x);
  // The end is a stop too, so a caret behind the last character has a place, and so has one in an
  // empty text.
  stops_.push_back(layout.size.width);

  const float low = (getContentSize().height - layout.size.height) / 2, at = stops_[caret];
  caretMark_->setContentSize({kCaret, layout.size.height});
  caretMark_->setPosition(at, low);
  composedMark_->setContentSize({at - stops_[caret_], 1});
  composedMark_->setPosition(stops_[caret_], low);

  const float room = getContentSize().width - 2 * kMargin - kCaret;
  // The first clamp leaves no needless gap behind the text, the second keeps the caret in view.
  // With room 100, text 150 wide and the caret at 120, a line at 0 moves to -20, which puts the
  // caret at 100. The max keeps the bounds in order in a very narrow box.
  const float left = std::clamp(line_->getPosition().x, std::min(0.0F, room - stops_.back()), 0.0F);
  line_->setPosition(editing_ ? std::clamp(left, -at, std::max(-at, room - at)) : 0, 0);

  // Blinking starts afresh with each change, so the caret stays lit for the first half second
  // after a key.
  caretMark_->stopAllActions();
  caretMark_->setVisible(editing_);
  if (!editing_) return;
  using namespace action;
  caretMark_->runAction(forever(sequence({wait(kBlink), hide(), wait(kBlink), action::show()})));
}
