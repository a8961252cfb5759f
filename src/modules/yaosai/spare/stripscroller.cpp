/*
 * Pans a fortress by the finger's movement along a bar and derives the marker's place from the
 * view, so no scroll position is kept here.
 */
#include "modules/yaosai/spare/stripscroller.h"

#include "engine/nineslice.h"

constexpr Size kBar{283, 33};

StripScroller::StripScroller(const std::shared_ptr<FortressView>& view) : TouchNode(0, {}), view_(view) {
  setName("scroller");
  setContentSize(kBar);
  const auto ground = NineSlice::create("ui_defense_hud_bg.png", kBar);
  ground->setAnchor({});
  addChild(ground);
  addChild(marker_);
}

bool StripScroller::touchBegan(const Touch& touch) {
  lastX_ = touch.place.x;
  return true;
}

void StripScroller::touchMoved(const Touch& touch) {
  if (view_) view_->panBy(touch.place.x - std::exchange(lastX_, touch.place.x));
}

void StripScroller::settle() {
  if (!view_) return;
  const float share = -view_->getPosition().x / view_->offsetOf(view_->guardScreen());
  // Half the bar's height is left free at both ends: share 0 gives x 16.5, share 1 gives 266.5.
  marker_->setPosition(kBar.height / 2 + share * (kBar.width - kBar.height), kBar.height / 2);
}
