#include "engine/jointtext.h"

#include <algorithm>
#include <utility>

std::shared_ptr<JointText> JointText::create(TextStyle style, const std::vector<TextPart>& parts) {
  auto text = std::make_shared<JointText>();
  text->setAnchor({0.5, 0.5});
  text->style_ = std::move(style);
  text->style_.edge = Edge::outline;
  text->setText(parts);
  return text;
}

void JointText::setText(const std::vector<TextPart>& parts) {
  removeAllChildren();
  Size size;
  for (const auto& [text, color, points, font] : parts) {
    TextStyle style = style_;
    style.color = color.value_or(style.color);
    style.size = points.value_or(style.size);
    style.font = font.value_or(style.font);
    auto label = Label::create(text, std::move(style));
    label->setAnchor({0, 0.5});
    label->setPosition(size.width, 0);
    addChild(label);
    size.width += label->getContentSize().width;
    size.height = std::max(size.height, label->getContentSize().height);
  }
  for (const auto& label : getChildren()) label->setPosition(label->getPosition().x, size.height / 2);
  setContentSize(size);
}
