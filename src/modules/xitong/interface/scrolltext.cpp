/*
 * Puts a vertically scrolling label where a laid-out element stands, hiding that element instead
 * of removing it.
 */
#include "modules/xitong/interface/scrolltext.h"

std::shared_ptr<ScrollText> ScrollText::replace(Node& element, float fontSize) {
  const Rect box = element.getBoundingBox();
  auto text = std::make_shared<ScrollText>(box.size(), fontSize);
  text->setPosition(box.x, box.y);
  element.getParent()->addChild(text);
  element.setVisible(false);
  return text;
}

ScrollText::ScrollText(Size view, float fontSize)
    : ScrollView(view, Direction::vertical),
      label_(Label::create("", {.size = fontSize, .box = {view.width, 0}, .edge = Edge::outline})) {
  label_->setAnchor({0, 0});
  getContent()->addChild(label_);
}

void ScrollText::setString(const std::string& text) {
  label_->setString(text);
  // The label's size changes with its text, so the scroll range must follow before the view
  // returns to its start.
  setScrollSize(label_->getContentSize());
  scrollToStart();
}
