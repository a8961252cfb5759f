#pragma once

#include <functional>
#include <vector>

#include "data/ui_animation.h"
#include "engine/sprite.h"

// Makes actions that show the pictures of an animation on a sprite, one after the other.
//
//   AniPlayer star(*data::cfg_ui().find("rewardstar_effect"));
//   sprite->runAction(star.initAni());
class AniPlayer {
 public:
  explicit AniPlayer(const data::AnimationRow& row);  // pictures that are in no sheet are logged and left out

  void AddListener(std::function<void()> listener) { onEnd_ = std::move(listener); }

  // One pass, without calling the listener.
  Action GetAnimation() const { return action::animate(frames_, each_); }
  Action initAni(int times = 1) const;            // calls the listener at the end
  Action initAniForever(double delay = 0) const;  // a wait before each pass; calls the listener after each

 private:
  std::vector<SpriteFramePtr> frames_;
  double each_;
  std::function<void()> onEnd_;
};
