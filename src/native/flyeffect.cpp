/*
 * Carries a projectile or effect from its delay through its active time to its last animation and
 * removal. step() drives all of it: a delayed one only waits, and a landed or expired one goes on
 * to playOverAni(). From then on last_ stops the looping, so that the end of the animation can be
 * seen and the figure removed.
 */
#include "native/flyeffect.h"

#include <utility>

#include "engine/entry.h"

std::shared_ptr<PowerFlyEffect> PowerFlyEffect::createWithName(const std::string& name) {
  auto skeleton = skeletons->find(name);
  return skeleton ? std::make_shared<PowerFlyEffect>(name, std::move(skeleton)) : nullptr;
}

PowerFlyEffect::PowerFlyEffect(const std::string& name, SkeletonPtr skeleton)
    : Fighter(name, std::move(skeleton)), overAnimation_(name) {
  setType(kFlyProp);
}

void PowerFlyEffect::setFlyType(FlyType type) {
  flyType_ = type;
  const bool hangs = type == FlyType::clone || type == FlyType::follower;
  // Takes the weight from a body that is already set, so the body has to come before the type.
  if (const auto& body = getMyPhysicsMoveNode(); body && hangs) body->setGravityScale(0);
}

void PowerFlyEffect::setDelayTime(double seconds) {
  delay_ = seconds;
  setVisible(delay_ <= 0);
  setB2BodyActive(delay_ <= 0);
}

void PowerFlyEffect::playOverAni() {
  // A second call must not start the last animation afresh.
  if (std::exchange(last_, true)) return;
  playAnimationWithStr(overAnimation_);
  if (const auto& body = getMyPhysicsMoveNode()) {
    body->setMoveNodeSpeed({});
    body->setGravityScale(0);
  }
}

void PowerFlyEffect::step(double seconds) {
  if (delay_ > 0) {
    delay_ -= seconds;
    // Shows and arms it; its active time begins with the next step.
    if (delay_ <= 0) setDelayTime(0);
    return;
  }
  passed_ += seconds;
  if (flyType_ == FlyType::follower) {
    // Moves before the animation plays, so that its events find it at the new place. Without a
    // father it stays where it is.
    if (const auto father = getFather()) setPosition(father->getPosition() + followPoint_);
  }
  Figure::step(seconds);
  const auto& body = getMyPhysicsMoveNode();
  const bool landed = flyType_ == FlyType::thrown && body && body->getContactNum() > 0;
  if (last_ && hasAnimationEnded()) return removeFromParent();
  // Without a last animation of its own it would stand in the air and hit once more.
  if (passed_ > life_ && !last_ && overAnimation_ == getMovementID()) return removeFromParent();
  if (landed || passed_ > life_) playOverAni();
}

void PowerFlyEffect::onFrameEvent(const Skeleton::Event& event) {
  Fighter::onFrameEvent(event);
  tellListener(hears_, event.name, event.value);
}
