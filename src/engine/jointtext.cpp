/*
 * Builds a line of labels and icons as child nodes. setText drops the old pieces and sets the new
 * ones from left to right, each starting where the last one ends.
 */
#include "engine/jointtext.h"

#include <algorithm>
#include <utility>

#include "engine/sprite.h"

TextStyle TextPart::over(TextStyle rest) const {
  rest.color = color.value_or(rest.color);
  rest.size = size.value_or(rest.size);
  rest.font = font.value_or(rest.font);
  return rest;
}

JointText::JointText(TextStyle style, const std::vector<TextPart>& parts) : style_(std::move(style)) {
  setAnchor({0.5, 0.5});
  style_.edge = Edge::outline;
  setText(parts);
}

void JointText::setText(const std::vector<TextPart>& parts) {
  removeAllChildren();
  Size size;
  for (const TextPart& part : parts) {
    std::shared_ptr<Node> piece;
    if (part.icon.empty()) {
      piece = Label::create(part.text, part.over(style_));
    } else {
      piece = Sprite::create(part.icon);
    }
    piece->setAnchor({0, 0.5});
    piece->setPosition(size.width, 0);
    addChild(piece);
    size.width += piece->getContentSize().width;
    size.height = std::max(size.height, piece->getContentSize().height);
  }
  // The height is known only when all pieces are measured. With heights of 20 and 30, every middle
  // goes to 15.
  for (const auto& piece : getChildren()) piece->setPosition(piece->getPosition().x, size.height / 2);
  setContentSize(size);
}
