/*
 * Carries a contact between an attack box and a body through to its consequences. The three public
 * callbacks first check whether the target can be hit. A blow or a prop then becomes a Hit, which
 * resolve passes through the choice of reaction, the combo count, the throw and the damage.
 * Springs throw without damage, and props with magic go straight to deal. deal takes the health,
 * reports the hit and then kills if nothing is left. No contact is accepted until
 * SetHitResultActive(true).
 */
#include "battle/hitresult.h"

#include "battle/battlefield.h"
#include "battle/buff.h"
#include "battle/character.h"
#include "config/fortress.h"
#include "config/game.h"
#include "engine/random.h"
#include "formula/fight.h"
#include "native/flyeffect.h"

namespace {

constexpr double kUsualWeight = 19600;  // of a target that is thrown at exactly the speed of the table
constexpr double kResistSeconds = 1.5;  // without reactions after one was resisted
constexpr int kResistPerLevel = 6, kResistPerLevelInAir = 12;  // percent for each level above the attacker
constexpr double kOverkill = 9999;                             // of a head shot
constexpr Point kSpringSpeed{300, 800};
constexpr int kWindSpirit = 1003;
constexpr int kLightningMagic = 101;
constexpr int kFreezeCurse = 1009, kHolyLight = 1010;  // buffs that a building puts on whoever hits it
constexpr const char* kBombThrower = "monster_1004";

bool isAttacking(const Character& character) {
  return character.GetAttackType() != TYPE_ATTACK_NONE || character.getActionState() == kActionStateRunAttack;
}

bool isBuilding(const Character& character, int kind) {
  return character.c_type == TYPE_CHARACTER_BUILDING && character.userdata->id == kind;
}

// Heroes and mercenaries can land one, and heroes are exempt from it. A target whose own
// IsHeadShot() holds is exempt too, unless it is a building.
bool IsHeadShot(const Character& attacker, const Character& target) {
  if (attacker.c_type != TYPE_CHARACTER_HERO && attacker.c_type != TYPE_CHARACTER_MERCENARY) return false;
  if (target.c_type == TYPE_CHARACTER_HERO) return false;
  if (target.userdata->IsHeadShot() && target.c_type != TYPE_CHARACTER_BUILDING) return false;
  return attacker.userdata->headshot >= (*chance)(100);
}

// By the rules of the game the attacker's tenacity counts here, not the target's.
formula::Blow blowOf(const BattleUnit& attacker, const BattleUnit& target, double attack, double defence) {
  return {attack, attacker.crit, attacker.pierce, defence, attacker.tenacity, target.unhurt, target.level};
}

bool hasEffect(const Vo_Jingling_Class& spirit) { return (*chance)(100) / 100.0 <= spirit.GetFireBuffOdds(); }

// The attacker here is the one who is credited, so a building hit by a prop puts its curse on the
// thrower, however far away.
void exchangeBuffs(Character& attacker, Character& target) {
  const BattleUnit &striker = *attacker.userdata, &struck = *target.userdata;
  if (attacker.c_type == TYPE_CHARACTER_BUILDING)
    SetBuff(target, &attacker, striker.buff, striker.GetBuffLevel());
  if (target.c_type == TYPE_CHARACTER_BUILDING && (struck.buff == kFreezeCurse || struck.buff == kHolyLight))
    SetBuff(attacker, &target, struck.buff, struck.GetBuffLevel());
}

// The chance is the one that the spirit's description names. A condition runs out before the next begins,
// and bosses and buildings are immune: a spirit shoots so often that they would never act again.
void afflict(Character& attacker, Character& target) {
  const auto* spirit = dynamic_cast<const Vo_Jingling_Class*>(attacker.userdata.get());
  const data::BuffRow* row = spirit ? data::buff_base().find(spirit->buff) : nullptr;
  if (!row || target.currentBuff() || target.userdata->isboss || target.c_type == TYPE_CHARACTER_BUILDING)
    return;
  if (hasEffect(*spirit)) target.replaceBuff(std::make_shared<Buff>(*row, spirit->level, target, &attacker));
}

// The middle of what the two boxes share, kept on the target.
Point contactPoint(const Rect& blow, const Rect& body) {
  // A blow from 0 to 100 and a body from 80 to 140 give (80 + 100) / 2 = 90. If the boxes do not
  // meet, say because the blow ends at 50, the result is 65 and the clamp moves it to the body's
  // edge at 80.
  const float x = (std::max(blow.x, body.x) + std::min(blow.right(), body.right())) / 2;
  const float y = (std::max(blow.y, body.y) + std::min(blow.top(), body.top())) / 2;
  return {std::clamp(x, body.x, body.right()), std::clamp(y, body.y, body.top())};
}

}  // namespace

struct HitResult::Hit {
  Fighter& from;        // whose attack box touched: the attacker, or its prop
  Character& attacker;  // who is credited
  Character& target;
  bool knocksOut = false, hurts = true;
  // Read once, when the Hit is built, so that later steps go by the state in which the box
  // touched. For a prop it is the prop's own state, which also selects the row of forces.
  ActionState state = from.getActionState();
  HitType type = HitType::none;
  bool resisted = false;

  int skillSlot() const { return Character::SwitchStateToNum(state); }
  AttackType attackType() const {
    if (skillSlot() != 0) return TYPE_ATTACK_SKILL;
    const bool sprints = state == kActionStateSprint && &from == &attacker;
    const bool plain = state == kActionStateAttack || state == kActionStateJumpAttack;
    return plain || sprints ? TYPE_ATTACK_NORMAL : TYPE_ATTACK_NONE;
  }
};

bool HitResult::admits(const Character& target) const {
  return active_ && target.GetHp() > 0 && target.abilities[enableBeHurt] && !target.passCopy &&
         target.getActionState() != kActionStateNone;
}

// Whether the attacker may hit the target and sees it. An armed trap that the target touches goes off
// instead.
bool HitResult::strikes(Character& attacker, Character& target) {
  if (!admits(target)) return false;
  // Detection comes before the second look at the cloak, so that a target revealed here can be hit
  // in this same call.
  if (target.isCloaked() && attacker.trapDetectiveDiVisible) field_.chars().enVisible(target);
  if (target.isCloaked()) return false;
  if (isAttacking(attacker)) return true;
  // Skill(1) starts the trap's attack, but the answer stays false: the contact is reported again
  // and can strike once the trap is attacking.
  if (attacker.isArmed()) {
    attacker.SetSkillTarget(&target);
    attacker.Skill(1);
  }
  return false;
}

bool HitResult::CharacterHitResult(Character& attacker, Character& target) {
  if (!strikes(attacker, target)) return false;
  resolve({attacker, attacker, target, attacker.getIsKnockOut()});
  // The sprint ends at its first accepted hit. This must follow resolve, since plainDamage looks
  // at the attacker's present state to apply the sprint's factor.
  if (attacker.getActionState() == kActionStateSprint) {
    attacker.setActionState(kActionStateRoll);
    attacker.playAnimationWithStr("uke");
  }
  return true;
}

bool HitResult::SpringHitResult(Character& trap, Character& target) {
  if (!strikes(trap, target)) return false;
  target.knockoutWithDamage({trap.facing(), 0});
  target.SetMoveNodeSpeed({kSpringSpeed.x * trap.facing(), kSpringSpeed.y});
  return true;
}

bool HitResult::FlyPropHitResult(PowerFlyEffect& prop, const PropHurt& hurt, Character& target) {
  const auto father = std::static_pointer_cast<Character>(prop.getFather());
  // active_ is asked here as well as in admits, or props would play their ending on contacts that
  // cannot hurt.
  if (!active_ || !father || hurt.delay_hurt_time > prop.getActionTime()) return false;
  // A prop that is already ending can still hurt but is not ended again. For the bomb thrower's
  // props this is the one way to do damage.
  if (prop.getIsEndAni()) return propHit(prop, hurt, *father, target);
  if (father->getName() == kBombThrower) {
    prop.playOverAni();  // only the explosion hurts
    return false;
  }
  const bool taken = propHit(prop, hurt, *father, target);
  const FlyType type = prop.getFlyType();
  if (type == FlyType::missile || (type == FlyType::thrown && !hurt.isEndOnGround)) prop.playOverAni();
  return taken;
}

bool HitResult::propHit(PowerFlyEffect& prop, const PropHurt& hurt, Character& father, Character& target) {
  if (!admits(target) || target.isCloaked()) return false;
  if (!hurt.magicSkill) {
    resolve({prop, father, target, hurt.canKnockOut, hurt.canHurt});
    return true;
  }
  const auto [magic, level] = *hurt.magicSkill;
  double damage = magic == kLightningMagic ? formula::magic_hurt(level, magic) : 0;
  if (isBuilding(target, ID_BRICK)) damage *= formula::magic_boom_to_brick_hurt;
  deal({.damage = std::max(damage, 1.0),
        .target = &target,
        .attacker = &father,
        .attackType = TYPE_ATTACK_NORMAL},
       prop);
  return true;
}

void HitResult::resolve(Hit hit) {
  // The order matters: the reaction is chosen from the state the target is in before this hit
  // moves it, and death, which deal may bring, comes after the throw.
  chooseReaction(hit);
  countCombo(hit);
  if (!active_) return;  // a listener has ended the battle
  HurtAction(hit);
  deal(CountDamage(hit), hit.from);
}

void HitResult::chooseReaction(Hit& hit) const {
  Character& target = hit.target;
  const ActionState doing = target.getActionState();
  bool reacts = target.abilities[enableHurtAction];
  bool airborne = target.GetIsFloat();
  if (hit.state == kActionStateAttack) {
    // For a plain ground attack only a jump counts as being in the air, and a target that is
    // knocked out or lies down takes the damage without a reaction.
    airborne = doing == kActionStateJumpRise || doing == kActionStateJumpDown;
    if (doing == kActionStateKnockedOut || doing == kActionStateLayDown) reacts = false;
  }

  const int ahead = target.userdata->level - hit.attacker.userdata->level;
  // With a revise of 0, a target five levels above the attacker gets 5 * 6 = 30 on the ground and
  // 5 * 12 = 60 in the air, and resists if that exceeds the draw. A lower level counts against the
  // target. On the ground a knock-out cannot be resisted.
  const double resistance =
      ahead * (airborne ? kResistPerLevelInAir : kResistPerLevel) + target.userdata->revise;
  hit.resisted = resistance > (*chance)(100) && (airborne || !hit.knocksOut);
  // A spirit's level is its stars, so nearly everybody resists its shots. That must not spoil the hero's
  // chains.
  if (hit.resisted && hit.attacker.c_type != TYPE_CHARACTER_SPIRIT)
    target.CutAbility(enableHurtAction, kResistSeconds);
  if (hit.resisted || !reacts) return;

  if (hit.knocksOut || airborne) {
    const HitType thrown = hit.knocksOut ? HitType::knockOut : HitType::relaunch;
    // hurts is not asked on this branch, so even a blow without it throws a target in the air. A
    // target that cannot be knocked falls back to the plain hurt.
    hit.type = target.abilities[enableKnockAction] ? thrown : HitType::hurt;
  } else if (hit.hurts) {
    hit.type = HitType::hurt;
  }
}

void HitResult::countCombo(const Hit& hit) {
  if (!hit.from.IsCountComboNum()) return;
  Character& attacker = hit.attacker;
  attacker.userdata->AddSp(1);
  if (&attacker != field_.GetHero()) return;
  attacker.AddCharacterCombo();
  if (attacker.shakeCamera != 0) field_.camera().SetCameraShake(attacker.shakeCamera);
  field_.Dispatch(Event::EVENT_CHARACTER_COMBO, {attacker.GetCharacterCombo()});
}

void HitResult::HurtAction(const Hit& hit) {
  Character& target = hit.target;
  if (target.c_type == TYPE_CHARACTER_MONSTER) target.ShakeSelf();
  if (hit.type == HitType::none) return;

  const Point direction{static_cast<float>(hit.from.getDirectionX()), 0};
  // A weight of 39200 gives 19600 / 39200 = 0.5, so a speed of 300 in the table becomes 150.
  const auto lightness = static_cast<float>(kUsualWeight / target.userdata->GetAvatarWeight());
  Point force = forces_.find(hit.attacker.getName(), hit.state, hit.type) * lightness;
  force.x *= direction.x;
  const float rising = target.GetMoveNodeSpeed().y;

  if (hit.type == HitType::hurt) {
    target.hurtWithDamage(direction);
    // This type shows the hurt but is not pushed, and the attacker is not marked as blocked.
    if (target.getType() == kChaBossBig) return;
    target.SetMoveNodeSpeed({force.x, rising});
    hit.attacker.block = true;
    return;
  }
  // A relaunch does not slow a target that already rises faster: with a force of 200 and a rise of
  // 350 it keeps 350. A force that points down is left as it is.
  if (hit.type == HitType::relaunch && force.y > 0) force.y = std::max(force.y, rising);
  target.knockoutWithDamage(direction);
  target.SetMoveNodeSpeed(force);
}

formula::Hurt HitResult::plainDamage(const Hit& hit) {
  const BattleUnit &attacker = *hit.attacker.userdata, &target = *hit.target.userdata;
  const bool sprints = hit.attacker.getActionState() == kActionStateSprint;
  const double attack = attacker.normal_attack * (sprints ? GameConfig::hero_sprint_hurt / 100.0 : 1);
  return formula::fight_hurt(blowOf(attacker, target, attack, target.normal_defence));
}

formula::Hurt HitResult::skillDamage(const Hit& hit) const {
  const BattleUnit &attacker = *hit.attacker.userdata, &target = *hit.target.userdata;
  const auto* spirit = dynamic_cast<const Vo_Jingling_Class*>(&attacker);
  const double attack = spirit ? spirit->GetAttackValue() : attacker.GetSkillAttack(target);
  const Vo_Jineng_Class* skill = attacker.GetSkillByIndex(hit.skillSlot());
  formula::Hurt hurt = formula::fight_skill_hurt(blowOf(attacker, target, attack, target.skill_defence),
                                                 skill ? skill->GetFactor() : 1);
  if (spirit && spirit->id == kWindSpirit && hasEffect(*spirit)) hurt.damage *= 2;
  // The techs count after the formula, so neither the skill's factor nor a crit scales them. They
  // can take a brick building's damage down to 0, but CountDamage still deals at least 1.
  if (isBuilding(hit.target, ID_BRICK))
    hurt.damage = std::max(0.0, hurt.damage - techs_.GetMilitaryTech(ID_BRICK));
  if (isBuilding(hit.attacker, ID_DRAGON)) hurt.damage += techs_.GetMilitaryTech(ID_DRAGON);
  return hurt;
}

HurtReport HitResult::CountDamage(const Hit& hit) {
  Character &attacker = hit.attacker, &target = hit.target;
  const AttackType type = hit.attackType();
  formula::Hurt hurt;
  // An attacker that hurts by a share of the target's maxhp skips the formula. The formula runs
  // before the buffs are exchanged, so a buff from this very hit does not change its result.
  if (attacker.damageByMaxHp == 0 && type != TYPE_ATTACK_NONE)
    hurt = type == TYPE_ATTACK_SKILL ? skillDamage(hit) : plainDamage(hit);
  exchangeBuffs(attacker, target);
  afflict(attacker, target);

  double damage = field_.fortress().statue_hurt_callback(&attacker == field_.GetHero(), target, hurt.damage);
  // Both parts are rounded up on their own. Damage 100.2 with a ratio of 0.1 and a value of 5
  // gives 115.22, so 116; a share of 0.05 of 950 maxhp is 47.5, so 48, and the sum is 164.
  damage = std::ceil(damage + damage * attacker.damageAddRatio + attacker.damageAddValue);
  damage += std::ceil(target.userdata->maxhp * attacker.damageByMaxHp);
  const bool headShot = IsHeadShot(attacker, target);
  return {.damage = headShot ? target.userdata->maxhp + kOverkill : std::max(damage, 1.0),
          .target = &target,
          .attacker = &attacker,
          .attackType = type,
          .isCrit = hurt.crit,
          .fix_action = hit.resisted,
          .isHeadShot = headShot};
}

void HitResult::deal(HurtReport report, const Fighter& from) {
  Character& target = *report.target;
  target.HurtWithNum(report.damage);
  target.flash();
  report.position = contactPoint(from.getBoneAABB("b2attack"), target.getBoneAABB("b2hurt"));
  // Seen from the box that touched, which may be a prop, and not from its thrower. At equal x it
  // is 1.
  report.directionX = target.getPosition().x < from.getPosition().x ? -1 : 1;
  field_.reportHurt(report);
  if (target.GetHp() <= 0) target.BeKill(report.attacker);
}
