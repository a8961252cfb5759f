/*
 * Measures the label first, because the plate is made to fit it: a text of 100 by 18 points gets a
 * plate of 140 by 58, with the label at 70, 29.
 */
#include "modules/yindao/shared/speechbubble.h"

#include "engine/label.h"
#include "engine/nineslice.h"

std::shared_ptr<Node> newSpeechBubble(const std::string& text, float fontSize, const std::string& plate) {
  constexpr float kMargin = 20;
  const auto label = Label::create(text, {.size = fontSize, .edge = Edge::outline});
  const Size size{label->getContentSize().width + 2 * kMargin, label->getContentSize().height + 2 * kMargin};
  const auto bubble = NineSlice::create(plate, size);
  label->setPosition(size.width / 2, size.height / 2);
  bubble->addChild(label);
  return bubble;
}
