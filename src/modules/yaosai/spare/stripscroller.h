#pragma once

#include "engine/touch.h"
#include "modules/yaosai/shared/fortressview.h"

// A bar whose marker shows where a fortress is scrolled to; a finger on it pans the fortress.
class StripScroller : public TouchNode {
 public:
  explicit StripScroller(const std::shared_ptr<FortressView>& view);

 private:
  bool touchBegan(const Touch& touch) override;
  void touchMoved(const Touch& touch) override;
  void settle() override;

  const Weak<FortressView> view_;
  const std::shared_ptr<Sprite> marker_ = Sprite::create("ui_defense_position_current.png");
  float lastX_ = 0;
};
