/*
 * Collects an animation's pictures and builds actions from them.
 */
#include "ui/aniplayer.h"

#include "zarn/log.h"

AniPlayer::AniPlayer(const data::AnimationRow& row) : each_(row.time) {
  for (int i = 0; i < row.num; ++i) {
    if (auto frame = spriteFrames->check(row.frame(i))) {
      frames_.push_back(std::move(frame));
    } else {
      vellog("Warning Warning ani of this no img......");
      vellog("add frame", row.frame(i));
    }
  }
}

static Action tell(const std::function<void()>& listener) {
  // The listener is looked at while the action is made, so AddListener has to come before initAni.
  return action::call(listener ? listener : [] {});
}

Action AniPlayer::initAni(int times) const {
  // The listener is told once after all the passes, not after each.
  return action::sequence({action::repeat(GetAnimation(), times), tell(onEnd_)});
}

Action AniPlayer::initAniForever(double delay) const {
  return action::forever(action::sequence({action::wait(delay), GetAnimation(), tell(onEnd_)}));
}
