// What a character is told to do. How it goes on from there is in hero.cpp.
#include <utility>

#include "native/hero.h"

static float sign(float x) { return x > 0 ? 1.0F : x < 0 ? -1.0F : 0.0F; }

// Repeated calls do not start the animation again.
void PowerHero::idle() {
  if (getActionState() != kActionStateIdle || getMovementID() != "idle") begin(kActionStateIdle);
}

void PowerHero::attack() {
  const bool jumps = getActionState() == kActionStateJumpRise || getActionState() == kActionStateJumpFall;
  if (jumps || !stands()) return jumpAttack();
  push({});
  begin(kActionStateAttack);
}

void PowerHero::jumpAttack() {
  if (std::exchange(didJumpAttack_, true)) return;
  begin(kActionStateJumpAttack);
  hang();
}

void PowerHero::walkWithDirection(Point direction) {
  flipSpriteForVelocity(direction);
  const bool runs = runDelay_ > 0 && getType() == kChaHero && !flies_;
  const ActionState state = runs ? kActionStateRun : kActionStateWalk;
  if (getActionState() != state) begin(state);
}

void PowerHero::moveWithDirection(Point direction) {
  switch (getActionState()) {
    case kActionStateIdle:
      runDelay_ = 0;
      return walkWithDirection(direction);
    case kActionStateWalk:
    case kActionStateRun:
      return flipSpriteForVelocity(direction);
    case kActionStateJumpRise:
    case kActionStateJumpFall:
      flipSpriteForVelocity(direction);
      if (const auto& body = getMyPhysicsMoveNode())
        push({sign(direction.x) * walkSpeed_, body->getMoveNodeSpeed().y});
      return;
    default:
      return;
  }
}

void PowerHero::jumpRiseWithDirection(Point direction) {
  // Only a skill that has just been cut short leaves somebody idle in the air.
  if (!getMyPhysicsMoveNode() || flies_ || (!stands() && getActionState() != kActionStateIdle)) return;
  flipSpriteForVelocity(direction);
  begin(kActionStateJumpRise);
  push({sign(direction.x) * walkSpeed_, getJumpForce()});
}

// A character who was knocked off his feet does not play the animation "hurt".
void PowerHero::hurtWithDamage(Point) {
  const ActionState state = getActionState();
  if (state != kActionStateKnockedOut && state != kActionStateLayDown) begin(kActionStateHurt);
}

void PowerHero::knockoutWithDamage(Point direction) {
  if (destroyed_) return;
  flipSpriteForVelocity(direction * -1);
  begin(kActionStateKnockedOut);
  push(direction);
}

void PowerHero::setDestroy() {
  destroyed_ = true;
  setCharacterBoneFilter(StandType::none);
}
