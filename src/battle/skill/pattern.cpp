/*
 * Makes the props of one row of the pattern table. For each, planOf adds up the pattern's fixed
 * numbers, those of the skill entry where the pattern uses them, and chance; FlightProp::launch
 * then turns the plan into a prop.
 */
#include "battle/skill/pattern.h"

#include <span>

#include "battle/character.h"
#include "battle/skill/handlers.h"
#include "data/skill_pattern.h"

namespace {

float drawFrom(data::Spread spread) { return draw(spread.least, spread.most); }

PropPlan planOf(const data::SkillPatternRow& pattern, const data::PatternProp& prop, const Character& caster,
                const data::SkillEntryRow& row) {
  const auto &uses = pattern.uses, &sized = pattern.sized;
  const auto grown = [&](bool grows) { return grows ? caster.getScaleY() : 1; };
  // Only the entry's share grows with the caster: a dx of 50 at scale 1.2, with 20 of the prop's
  // own and no chance, gives 80.
  const float dx = (uses.dx ? row.dx * grown(sized.dx) : 0) + prop.ahead + drawFrom(pattern.aheadBy);
  const float dy = (uses.dy ? row.dy * grown(sized.dy) : 0) + prop.up + drawFrom(pattern.upBy);
  const float scale = (uses.scale ? row.scale * grown(sized.scale) : 1) * prop.scale + prop.grow;
  const float facing = prop.mirrored ? -caster.facing() : caster.facing();

  PropPlan plan{.name = row.EffectStr.name, .start = row.word(pattern.start), .over = row.word(pattern.over)};
  // `behind` mirrors the whole distance, chance included. `right` is added after the facing, so it
  // points the same way for either facing.
  plan.place = ahead(caster, prop.behind ? -dx : dx, dy) + Point{prop.right, 0};
  plan.facing = facing;
  plan.scale = scale * drawFrom(prop.percent) / 100;
  plan.flyType = static_cast<FlyType>(pattern.flyType);
  plan.speed.x = (pattern.speed.x + (uses.b2x ? row.b2x : 0)) * facing;
  plan.speed.y = pattern.speed.y + (uses.b2y ? row.b2y : 0) + drawFrom(pattern.climbBy);
  plan.falls = pattern.falls;
  plan.ends = pattern.ends;
  plan.passesWalls = pattern.passesWalls;
  // The entry's time goes before the pattern's, and the plan's default stays when the pattern
  // gives none.
  plan.life = uses.activeTime ? row.activeTime : pattern.life.value_or(plan.life);
  plan.delay = prop.delay;
  plan.hurtType = uses.knockout ? row.knockout : 0;
  return plan;
}

}  // namespace

std::vector<std::shared_ptr<FlightProp>> spawnPattern(const std::string& name, Character& caster,
                                                      SkillEntry& entry) {
  const data::SkillPatternRow* pattern = data::skill_pattern().find(name);
  if (!pattern) return {};
  std::span props(pattern->props);
  if (pattern->inTurn) {
    const int calls = entry.index.value_or(0);
    // With three props, calls 0 to 3 give the first, second, third and first again. Such a row
    // needs at least one prop, as the remainder is taken by their number.
    props = props.subspan(calls % props.size(), 1);
    entry.index = calls + 1;
  }
  std::vector<std::shared_ptr<FlightProp>> made;
  for (const data::PatternProp& one : props) {
    auto prop = FlightProp::launch(caster, planOf(*pattern, one, caster, *entry.row));
    if (!prop) continue;
    prop->isEndOnGround = pattern->isEndOnGround;
    prop->delay_hurt_time = pattern->delay_hurt_time;
    if (pattern->turns) prop->pointAlongItsWay();
    made.push_back(std::move(prop));
  }
  return made;
}
