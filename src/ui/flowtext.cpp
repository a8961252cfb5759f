/*
 * Sets text of mixed styles in lines of a fixed width and takes its own height from them. Lines
 * are first laid downwards from zero, then lifted together.
 */
#include "ui/flowtext.h"

#include <algorithm>

#include "engine/utf8.h"

FlowText::FlowText(float width, TextStyle style, const std::vector<TextPart>& parts)
    : width_(width), style_(std::move(style)) {
  setAnchor({0.5, 0.5});
  SetText(parts);
}

// Every character is a label of its own, which rests on the lower edge of its line.
void FlowText::SetText(const std::vector<TextPart>& parts) {
  removeAllChildren();
  std::vector<std::shared_ptr<Node>> line;
  float x = 0, height = 0, bottom = 0;
  const auto endLine = [&] {
    bottom -= height;
    for (const auto& label : line) label->setPosition(label->getPosition().x, bottom);
    line.clear();
    x = height = 0;
  };
  for (const TextPart& part : parts) {
    const TextStyle style = part.over(style_);
    for (const char32_t character : characters(part.text)) {
      const auto label = Label::create(utf8({&character, 1}), style);
      const Size size = label->getContentSize();
      // A character wider than the whole width ends an empty line here, which has no height and so
      // moves nothing.
      if (x + size.width > width_) endLine();
      label->setAnchor({0, 0});
      label->setPosition(x, 0);
      addChild(label);
      line.push_back(label);
      x += size.width;
      height = std::max(height, size.height);
    }
  }
  endLine();
  for (const auto& label : getChildren()) label->setPosition(label->getPosition() - Point{0, bottom});
  setContentSize({width_, -bottom});
}
