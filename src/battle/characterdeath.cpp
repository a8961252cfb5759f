// How a character leaves the fight, for a while or for good.
#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/giant.h"

// Takes a character out of the fight and brings it back. Lock and GaintHideCharacter are
// reversible, and RecoverCharacter undoes both by restoring visibility, collision filter,
// animation and body. BeKill sets the dead state, plays the chosen kind of death and then reports
// it once, guarded by dead_. Dispose is final, because RecoverCharacter refuses a disposed
// character.
void Character::takePart(bool takes) {
  const StandType own = side == SIDE_CHAR_PRO ? StandType::player : StandType::enemy;
  setVisible(takes);
  setCharacterBoneFilter(takes ? own : StandType::none);
  changeAnimationStateOfPlay(takes);
}

void Character::Lock() {
  SetIsRunAI(false);
  behaviour.clear();
  setActionState(kActionStateNone);
  takePart(false);
}

void Character::UnLock() {
  SetIsRunAI(true);
  RecoverCharacter();
}

// Unlike Lock it leaves the AI switch alone, so RecoverCharacter is enough to bring the character
// back.
void Character::GaintHideCharacter() {
  setActionState(kActionStateNone);
  takePart(false);
  setB2BodyActive(false);
}

// Does not touch the hp.
void Character::RecoverCharacter() {
  if (disposed_) return;
  dead_ = false;
  takePart(true);
  setB2BodyActive(true);
  idle();
}

void Character::BeKill(Character* by) {
  if (disposed_ || dead_) return;
  // The giant falls in the hero's place, so the hero is neither marked dead nor reported.
  if (isHeroChangeToGaint) {
    replaceBuff(nullptr);
    killer = by;
    field_.chars().AddCharacterDelayFunc(
        *this, [this] { field_.giant().fall(); }, 0.001);
    return;
  }
  setActionState(kActionStateDead);
  setCharacterBoneFilter(StandType::none);
  switch (death_) {
    case Death::vanishes:
      vanish();
      break;
    case Death::lies:
      lieDown();
      break;
    case Death::isThrown:
      flyBack();
      break;
    case Death::fades:
      fadeAway();
      break;
  }
  reportDeath(by);
}

// Skips the chosen kind of death and names the character as its own killer.
void Character::KillMySelf() {
  if (GetHp() <= 0 || dead_) return;
  userdata->hp = 0;
  setActionState(kActionStateDead);
  vanish();
  reportDeath(this);
}

void Character::reportDeath(Character* by) {
  // Set first, so that a second BeKill during the clean-up or the report returns at once.
  dead_ = true;
  replaceBuff(nullptr);
  behaviour.clear();
  killer = by;
  field_.reportDeath(by, *this);
}

void Character::vanish() {
  takePart(false);
  setB2BodyActive(false);
  if (this != field_.GetHero()) removeFromParent();
}

// It waits on the field to be revived.
void Character::lieDown() {
  playAnimationWithStr("waitstart");
  field_.after(1, [this] {
    // Somebody may have revived it during that second.
    if (getActionState() != kActionStateDead) return;
    playAnimationWithStr("wait");
    SetGravityScale(1);
  });
}

void Character::flyBack() {
  // Read before the knockout, which could turn the character.
  const float back = -facing();
  setIsFlyMode(false);
  SetGravityScale(1);
  changeAnimationStateOfPlay(true);
  knockoutWithDamage({back, 0});
  SetMoveNodeSpeed({200 * back, 500});
  field_.chars().AddDeadCharacter(*this);
  SetUpdateFunc([this] {
    const bool landed = getActionState() != kActionStateKnockedOut;
    if (landed) blinkOut();
    return landed;
  });
}

void Character::blinkOut() {
  runAction(action::blink(1, 6));
  playAnimationWithStr("die");
  setDestroy();
  // Just after the one-second blink has ended.
  field_.after(1.1, [this] {
    field_.showEffect(getPosition(), "effect_Death");
    removeFromParent();
  });
}

void Character::fadeAway() {
  setDestroy();
  playAnimationWithStr("die");
  // It is gone after 4.2 seconds.
  runAction(action::sequence({action::wait(3.2), action::fadeOut(1), action::removeSelf()}));
}

// The skill set stays: one of its handlers may be the caller.
void Character::Dispose() {
  disposed_ = true;
  replaceBuff(nullptr);
  behaviour.clear();
  ai_ = nullptr;
  setCharacterBoneFilter(StandType::none);
}
