/*
 * Measures characters for the conditions of AI scripts and chooses targets. For each condition
 * `select` gives the characters, `measure` turns each into a number, and `passes` compares that
 * with the limit from `limitOf`. `testConditions` needs every condition to hold, but within one
 * condition a single passing character is enough. `selectTarget` uses the same selection without
 * conditions.
 */
#include "battle/ai/aiconditions.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <span>

#include "battle/ai/aienvironment.h"
#include "battle/battlefield.h"
#include "battle/character.h"

namespace {

// `single` holds the character for selectors that give only one.
std::span<Character* const> select(Character& self, AiSelector selector, Character*& single) {
  const CharProxy& chars = self.field().chars();
  switch (selector) {
    case AiSelector::ourCamp:
      return chars.GetOurCamp(self.side);
    case AiSelector::enemyCamp:
      return chars.GetEnemyCamp(self.side);
    case AiSelector::ourMercenaries:
      return chars.GetOurMercenarys(self.side);
    case AiSelector::enemyMercenaries:
      return chars.GetEnemyMercenarys(self.side);
    case AiSelector::self:
    // The scene is represented by the character itself, so that the loop over the selection runs
    // once for properties that ignore whom they are given.
    case AiSelector::scene:
      single = &self;
      break;
    case AiSelector::nearest:
      single = AiEnvironment(self).getMinDistanceHero().character;
      break;
    case AiSelector::master:
      single = chars.GetMainChar();
      break;
    case AiSelector::nothing:
    case AiSelector::unknown:
    case AiSelector::target:
      single = nullptr;
      break;
  }
  // The span points at the caller's `single`, which must live as long as the span is used. Without
  // a character the span is empty, so callers get no null entry from here.
  return {&single, single ? 1U : 0U};
}

// Height counts only when one stands above the other's head.
double distanceWithHeight(const Character& self, const Character& other) {
  const Point apart = self.getPosition() - other.getPosition();
  // With the other 30 away and 200 below, and 150 tall, the distance is 30 + 200 = 230. Only 100
  // below it stays 30.
  const bool stacked =
      apart.y > other.userdata->avatarInfo.height || -apart.y > self.userdata->avatarInfo.height;
  return std::abs(apart.x) + (stacked ? std::abs(apart.y) : 0);
}

bool isInTheAir(const Character& character) {
  const ActionState state = character.getActionState();
  return state == kActionStateKnockedOut || state == kActionStateJumpRise || state == kActionStateJumpFall;
}

// The properties of the situation give the same number for each selected character. The first one
// selected is then the one found.
double measure(Character& self, const Character& other, AiProperty property) {
  const BattleUnit& unit = *other.userdata;
  switch (property) {
    case AiProperty::enemyDistance:
      return AiEnvironment(self).getMinEnemyDistance();
    case AiProperty::masterDistance:
      return AiEnvironment(self).getMasterDistance();
    case AiProperty::enemies:
      return static_cast<double>(AiEnvironment(self).getHeroes().size());
    case AiProperty::monsterNum:
      return self.field().chars().GetViewEnemyCampNum();
    case AiProperty::dist:
      return distanceWithHeight(self, other);
    case AiProperty::hp:
      return unit.hp;
    case AiProperty::sp:
      return unit.sp;
    case AiProperty::wholeHpPercent:
      return unit.getHpPercent();
    case AiProperty::wholeSpPercent:
      return unit.getSpPercent();
    case AiProperty::hpPercent:
      // This runs from 0 to 100, while `spFraction` below runs from 0 to 1: 30 of 120 gives 25
      // here and 0.25 there. A maximum of zero gives 0 instead of a division by zero.
      return unit.maxhp > 0 ? 100 * unit.hp / unit.maxhp : 0;
    case AiProperty::spFraction:
      return unit.maxsp > 0 ? unit.sp / unit.maxsp : 0;
    case AiProperty::currentDir:
      return other.facing();
    case AiProperty::posStatus:
      return isInTheAir(other) ? POSITION_SKY : POSITION_FLOOR;
    case AiProperty::heroType:
      return unit.id;
    case AiProperty::attackType:
      return 1;
    case AiProperty::inDangousRange:
      return 10000;
    case AiProperty::message:
      break;
  }
  // With NaN the comparison "!=" still passes and the others fail.
  return std::numeric_limits<double>::quiet_NaN();  // equals nothing
}

// Ranges come from the deciding character, even when another one is measured.
double limitOf(const Character& self, const AiCondition& condition) {
  if (condition.unit == AiCondition::Unit::one) return condition.value;
  return condition.unit == AiCondition::Unit::attackRange ? self.userdata->attack_range
                                                          : self.userdata->guard_range;
}

bool passes(double value, AiComparison comparison, double limit) {
  switch (comparison) {
    case AiComparison::less:
      return value < limit;
    case AiComparison::atMost:
      return value <= limit;
    case AiComparison::equal:
      return value == limit;
    case AiComparison::unequal:
      return value != limit;
    case AiComparison::atLeast:
      return value >= limit;
    case AiComparison::greater:
      return value > limit;
    case AiComparison::never:
      break;
  }
  return false;
}

}  // namespace

// An empty list holds and finds nobody. A later condition with a subject replaces what an earlier
// one found.
AiVerdict testConditions(Character& self, const std::vector<AiCondition>& conditions, AiSelector target) {
  AiVerdict verdict;
  for (const AiCondition& condition : conditions) {
    const AiSelector subject = condition.subject.value_or(AiSelector::self);
    Character *single = nullptr, *best = nullptr;
    double least = 0;
    // "target" is replaced only once. If the event's own selector is `target` too, or none was
    // passed, nobody is selected and the condition fails.
    for (Character* other : select(self, subject == AiSelector::target ? target : subject, single)) {
      const double value = measure(self, *other, condition.property);
      // Equal values keep the earlier character. For hp below 50 and values 80, 30, 30, the first
      // fails, the second is taken, and the third is not lower.
      if (!passes(value, condition.comparison, limitOf(self, condition)) || (best && value >= least))
        continue;
      best = other;
      least = value;
    }
    // The new verdict also drops whatever earlier conditions found.
    if (!best) return {.holds = false};
    if (condition.subject && subject != AiSelector::scene) verdict.found = best;
  }
  return verdict;
}

Character* selectTarget(Character& self, AiSelector selector) {
  // `select` would give the character itself for the scene, which is no target.
  if (selector == AiSelector::scene) return nullptr;
  Character* single = nullptr;
  const auto selected = select(self, selector, single);
  const auto nearest = std::ranges::min_element(
      selected, {}, [&](const Character* other) { return distanceWithHeight(self, *other); });
  return nearest == selected.end() ? nullptr : *nearest;
}
