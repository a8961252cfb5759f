/*
 * Translates lost hit points into a queue of crumbling animations. A hit appends stages, the end
 * of an animation starts the next one, and death is reported only once the queue is empty.
 */
#include "battle/statue.h"

#include "battle/battlefield.h"
#include "engine/random.h"
#include "native/armature.h"

// A statue never plays the animation "hurt": that would cut off the crumbling animation.
ShiXiangCharacter::ShiXiangCharacter(Battlefield& field, const std::string& avatar,
                                     std::shared_ptr<BattleUnit> unit)
    : Character(field, avatar, std::move(unit)) {
  abilities.setBase(enableHurtAction, false);
}

// Rounds up, so 1 of 100 hit points still counts as 1 and 0 is reached only at death.
int ShiXiangCharacter::tenths() const {
  return std::clamp(static_cast<int>(std::ceil(GetHp() * 10 / userdata->maxhp)), 0, 10);
}

double ShiXiangCharacter::HurtWithNum(double damage) {
  const int before = tenths();
  Character::HurtWithNum(damage);
  // A heavy hit queues every stage it skips: from 73 to 41 of 100, "die_7", "die_6" and "die_5".
  for (int stage = before - 1; stage >= tenths(); --stage) {
    actions_.push_back("die_" + std::to_string(stage));
    if (actions_.size() == 1) playAnimationWithStr(actions_.front());
  }
  return GetHp();
}

void ShiXiangCharacter::CharacterEndAni() {
  if (actions_.empty()) return;
  actions_.pop_front();
  if (!actions_.empty()) return playAnimationWithStr(actions_.front());
  if (GetHp() <= 0) reportDeath(attacker_);
}

void ShiXiangCharacter::BeHurt(Point place) {
  constexpr int kSplinterOdds = 70;
  if ((*chance)(100) <= kSplinterOdds) field().showEffect(place, "monster_9001_effect")->setScale(2);
}
