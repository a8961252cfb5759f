/*
 * Puts a scrolling label over an element: it takes the element's box and parent, then hides it, so
 * the element must already have a parent.
 */
#include "ui/scrolltext.h"

#include <utility>

std::shared_ptr<ScrollText> ScrollText::replace(Node& element, TextStyle style) {
  const Rect box = element.getBoundingBox();
  auto text = std::make_shared<ScrollText>(box.size(), std::move(style));
  text->setPosition(box.x, box.y);
  element.getParent()->addChild(text);
  element.setVisible(false);
  return text;
}

ScrollText::ScrollText(Size view, TextStyle style) : ScrollView(view, Direction::vertical) {
  style.box = {view.width, 0};
  label_ = Label::create("", style);
  label_->setAnchor({0, 0});
  getContent()->addChild(label_);
}

void ScrollText::setString(const std::string& text) {
  label_->setString(text);
  // Comes after the text, whose height it takes, and before the jump to the start.
  setScrollSize(label_->getContentSize());
  scrollToStart();
}
