#pragma once

#include <optional>

#include "battle/hitforces.h"
#include "formula/fight.h"
#include "formula/military.h"

class Battlefield;
class Character;
class Fighter;
class PowerFlyEffect;
struct HurtReport;

// How a flight prop hurts.
struct PropHurt {
  struct Magic {
    int id = 0, level = 0;
  };

  bool canHurt = true;  // false: damage without a reaction
  bool canKnockOut = false;
  double delay_hurt_time = 0;       // seconds in which it is harmless
  bool isEndOnGround = false;       // a thrown one is not ended by its first hit
  std::optional<Magic> magicSkill;  // it deals this magic's damage and nothing else
};

// Decides what happens when an attack meets a character: reaction, knock-back, damage, buffs and death.
class HitResult {
 public:
  HitResult(Battlefield& field, formula::MilitaryTechs techs) : field_(field), techs_(std::move(techs)) {}

  void SetHitResultActive(bool active) { active_ = active; }
  HitForces& forces() { return forces_; }

  // The hit callbacks. They return whether the contact has been dealt with. Otherwise it is reported again in
  // the next frame.
  bool CharacterHitResult(Character& attacker, Character& target);
  bool SpringHitResult(Character& trap, Character& target);
  bool FlyPropHitResult(PowerFlyEffect& prop, const PropHurt& hurt, Character& target);

 private:
  struct Hit;

  bool admits(const Character& target) const;
  bool strikes(Character& attacker, Character& target);
  bool propHit(PowerFlyEffect& prop, const PropHurt& hurt, Character& father, Character& target);
  void resolve(Hit hit);
  void chooseReaction(Hit& hit) const;
  void HurtAction(const Hit& hit);
  void countCombo(const Hit& hit);
  HurtReport CountDamage(const Hit& hit);
  static formula::Hurt plainDamage(const Hit& hit);
  formula::Hurt skillDamage(const Hit& hit) const;
  void deal(HurtReport report, const Fighter& from);

  Battlefield& field_;
  const formula::MilitaryTechs techs_;
  HitForces forces_;
  bool active_ = false;
};
