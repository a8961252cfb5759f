#include "ui/starshow.h"

#include "engine/sprite.h"

StarShow::StarShow(int count, const WidgetSkin& skin) : frame_(skin.over("starshow").img) { SetNum(count); }

void StarShow::SetNum(int count) {
  count_ = count;
  removeAllChildren();
  for (int i = 0; i < count; ++i) {
    const auto star = Sprite::create(frame_);
    star->setPosition(static_cast<float>(i) * (star->getContentSize().width + gap_), 0);
    addChild(star);
  }
}

void StarShow::SetInterval(float gap) {
  gap_ = gap;
  SetNum(count_);
}
