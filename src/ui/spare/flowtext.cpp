/*
 * Breaks texts and icons into lines by placing each piece itself. The total height is unknown
 * until the end, so lines first go down from 0 into negative heights and are then raised together.
 */
#include "ui/spare/flowtext.h"

#include <algorithm>

#include "engine/sprite.h"
#include "engine/utf8.h"

FlowText::FlowText(float width, TextStyle style, const std::vector<TextPart>& parts)
    : width_(width), style_(std::move(style)) {
  setAnchor({0.5, 0.5});
  SetText(parts);
}

// Every character is a label of its own. Like the icons, it rests on the lower edge of its line.
void FlowText::SetText(const std::vector<TextPart>& parts) {
  removeAllChildren();
  std::vector<std::shared_ptr<Node>> line;
  float x = 0, height = 0, bottom = 0;
  const auto endLine = [&] {
    bottom -= height;
    // Only now is the line's tallest piece known, and with it the lower edge.
    for (const auto& piece : line) piece->setPosition(piece->getPosition().x, bottom);
    line.clear();
    x = height = 0;
  };
  const auto put = [&](const std::shared_ptr<Node>& piece) {
    const Size size = piece->getContentSize();
    // A piece wider than the whole width still gets a line: on an empty one this ends a line of
    // height 0, which takes no room.
    if (x + size.width > width_) endLine();
    piece->setAnchor({0, 0});
    piece->setPosition(x, 0);
    addChild(piece);
    line.push_back(piece);
    x += size.width;
    height = std::max(height, size.height);
  };
  for (const TextPart& part : parts) {
    if (!part.icon.empty()) {
      put(Sprite::create(part.icon));
      continue;
    }
    const TextStyle style = part.over(style_);
    for (const char32_t character : characters(part.text)) put(Label::create(utf8({&character, 1}), style));
  }
  endLine();
  for (const auto& piece : getChildren()) piece->setPosition(piece->getPosition() - Point{0, bottom});
  setContentSize({width_, -bottom});
}
