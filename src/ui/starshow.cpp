/*
 * Throws the row of stars away and builds it anew whenever their number or gap changes.
 */
#include "ui/starshow.h"

#include <algorithm>

#include "engine/sprite.h"

static constexpr int kMost = 20;  // whatever the server says

StarShow::StarShow(int count, const WidgetSkin& skin) : frame_(skin.over("starshow").img) { SetNum(count); }

void StarShow::SetNum(int count) {
  // Only the upper end is limited; with 0 or less the loop doesn't run and the row is empty.
  count_ = std::min(count, kMost);
  removeAllChildren();
  for (int i = 0; i < count_; ++i) {
    const auto star = Sprite::create(frame_);
    star->setPosition(static_cast<float>(i) * (star->getContentSize().width + gap_), 0);
    addChild(star);
  }
}

void StarShow::SetInterval(float gap) {
  gap_ = gap;
  SetNum(count_);
}
