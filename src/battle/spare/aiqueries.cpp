/*
 * Answers an AI's questions about the characters on either side and passes its orders on to the
 * behaviour. Nearly all queries start from getHeroes, whose camps are relative to self_, and then
 * filter, count or compare that list. Opposite questions share one helper, which a sign of 1 or -1
 * turns round. A search that finds nobody gives null. Only fullEp and command act on the
 * character.
 */
#include "battle/spare/aiqueries.h"

#include <algorithm>
#include <cmath>

#include "battle/ai/aiscript.h"
#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/joystick.h"
#include "config/game.h"
#include "engine/random.h"

namespace {

constexpr double kRangedFrom = 250;  // points of attack range
constexpr int kUltimateSlot = 4;

float xOf(const Character& character) { return character.getPosition().x; }

double valueOf(const BattleUnit& unit, AiQueries::Measure measure) {
  using enum AiQueries::Measure;
  switch (measure) {
    case hp:
      return unit.hp;
    case perHp:
      return unit.getHpPercent();
    case sp:
      return unit.sp;
    case attack:
      return unit.normal_attack;
    case spell:
      return unit.skill_attack;
    case strength:
      return unit.strength;
    case agility:
      return unit.agility;
    case intelligence:
      return unit.wisdom;
    case armor:
      return unit.normal_defence;
    case magicResistance:
      return unit.skill_defence;
  }
  return 0;
}

// An unset field falls back to the character's own value and so compares equal, which lets an
// empty filter match everyone.
bool matches(const Character& character, const AiQueries::Filter& filter) {
  const BattleUnit& unit = *character.userdata;
  const double attributes[] = {unit.strength, unit.agility, unit.wisdom};
  // The array follows the order of MainAttribute, which starts at 1: strength 30, agility 50 and
  // wisdom 40 give index 1, so 2, agility. Of equal values the earlier one wins.
  const int attribute =
      AiQueries::strength + static_cast<int>(std::ranges::max_element(attributes) - attributes);
  // A range of exactly 250 already counts as ranged.
  const int position = unit.attack_range < kRangedFrom ? AiQueries::melee : AiQueries::ranged;
  return filter.job.value_or(character.c_type) == character.c_type &&
         filter.attr.value_or(attribute) == attribute && filter.pos.value_or(position) == position;
}

int countOf(const AiQueries::Characters& camp, const AiQueries::Filter& filter) {
  return static_cast<int>(
      std::ranges::count_if(camp, [&](const Character* each) { return matches(*each, filter); }));
}

}  // namespace

Character* AiQueries::getHeroById(int uniqueId, Camp camp) const {
  // The result is compared with the end from a second getHeroes call, so both calls must yield the
  // same list.
  const auto found = std::ranges::find(getHeroes(camp), uniqueId, &Character::uniqueId);
  return found == getHeroes(camp).end() ? nullptr : *found;
}

Character* AiQueries::any(const Filter& filter, Camp camp) const {
  // A copy, since the erase below must not remove anyone from the camp's own list.
  Characters found = getHeroes(camp);
  std::erase_if(found, [&](const Character* each) { return !matches(*each, filter); });
  return found.empty() ? nullptr : chance->pick(found);
}

// A sign of -1 makes the least value the greatest: HP of 300 and 500 compare as -300 and -500, and
// 300 wins.
Character* AiQueries::extreme(Measure measure, Camp camp, double sign) const {
  const auto found = std::ranges::max_element(
      getHeroes(camp), {}, [&](const Character* each) { return sign * valueOf(*each->userdata, measure); });
  return found == getHeroes(camp).end() ? nullptr : *found;
}

float AiQueries::getMaxEnemyDistance(Character* of) const {
  // Builds the query around the other character, so that its enemies are meant and not those of
  // self_.
  return AiQueries(of ? *of : self_).getMaxDistanceHero().distance;
}

float AiQueries::getMinEnemyDistance(Character* of) const {
  if (!of || of == &self_) return getMinDistanceHero().distance;
  std::optional<float> least;
  for (const Character* other : AiQueries(*of).getHeroes()) {
    // Half of both widths together: bodies 80 and 60 wide whose centres are 200 apart leave a gap
    // of 200 - 70 = 130. Overlapping bodies give a negative gap.
    const double bodies = (of->userdata->avatarInfo.width + other->userdata->avatarInfo.width) / 2;
    const float gap = std::abs(xOf(*other) - xOf(*of)) - static_cast<float>(bodies);
    least = std::min(gap, least.value_or(gap));
  }
  // With no enemies the answer is 0, the same as for bodies that just touch.
  return least.value_or(0);
}

int AiQueries::getOurHeroAmount(const Filter& filter) const { return countOf(getHeroes(own), filter); }
int AiQueries::getEnemyHeroAmount(const Filter& filter) const { return countOf(getHeroes(enemy), filter); }

// `direction` is 1 for the way in which the character's side advances, -1 for the other.
bool AiQueries::anyAhead(Camp camp, float direction) const {
  // The con side advances towards smaller x, so its directions are reversed. The strict comparison
  // below leaves out the character itself and anyone at the same x.
  if (self_.side == SIDE_CHAR_CON) direction = -direction;
  return std::ranges::any_of(
      getHeroes(camp), [&](const Character* other) { return (xOf(*other) - xOf(self_)) * direction > 0; });
}

bool AiQueries::isFirst() const { return !anyAhead(own, 1); }
bool AiQueries::isNoHaveEnemyOnBack() const { return !anyAhead(enemy, -1); }

bool AiQueries::isEdge() const {
  const auto [left, right] = self_.field().GetFightArea();
  return std::min(std::abs(left - xOf(self_)), std::abs(right - xOf(self_))) < GameConfig::map_edge_range;
}

// True as soon as one character is past one of the limits. Unset limits don't count, nor does a
// value equal to its limit. With sign -1, 30 is below 50 because -30 > -50.
bool AiQueries::anyBeyond(const Props& props, Camp camp, double sign) const {
  const auto beyond = [sign](double value, std::optional<double> limit) {
    return limit && sign * value > sign * *limit;
  };
  return std::ranges::any_of(getHeroes(camp), [&](const Character* each) {
    const BattleUnit& unit = *each->userdata;
    return beyond(unit.getHpPercent(), props.hp) || beyond(unit.getSpPercent(), props.sp) ||
           beyond(unit.getSpPercent(), props.ep) || beyond(unit.attack_range, props.attack_distance);
  });
}

bool AiQueries::isNoCDSkill(int slot) const { return self_.GetCDPercent(slot) == 0; }
bool AiQueries::IsSkillEnoughCost(int slot) const { return self_.IsSkillEnoughCost(slot); }

bool AiQueries::canUltimateSkill() const {
  // With a joystick on the field the player decides about ultimates on the pro side, unless the
  // setting hands them to the AI. The other side isn't held back.
  const bool playerSteers = self_.field().joystick() && self_.side == SIDE_CHAR_PRO;
  return (GameConfig::copy_auto_ultimate_skill || !playerSteers) && self_.IsCanSkill(kUltimateSlot);
}

int AiQueries::getCurrentAction() const { return self_.IsCanSkill(1) ? 1 : 0; }

void AiQueries::fullEp() const { self_.userdata->AddSp(100); }

// `params` is a copy, so the defaults filled in here don't reach the caller. A skill order without
// a `param` casts skill 1.
void AiQueries::command(BehaviourKind kind, Character* target, BehaviourParams params) const {
  if (!params.action_t) params.action_t = defaultDuration(kind);
  if (kind == BEHAVIOUR_SKILL && !params.param) params.param = 1;
  self_.behaviour.Start(kind, target, params);
}
