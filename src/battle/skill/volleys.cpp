// Skill handlers whose props need more than a row of skill_pattern.json.
#include <numbers>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/skill/handlers.h"
#include "battle/skill/pattern.h"
#include "battle/skill/skills.h"

namespace {

using enum data::SkillWord;

constexpr int kClones = 3;
// The first volley is launched directly by SkillHandle8, so these five make six.
constexpr int kLaterVolleys = 5;
constexpr float kFan[] = {0, 20, -20};  // degrees

// Begins a chain of clones.
void SkillHandle5(Character& caster, SkillEntry& entry) {
  caster.setFloatState(false);
  for (const auto& prop : spawnPattern("SkillHandle5", caster, entry)) prop->setCloneNum(kClones);
}

// Takes the caster out of gravity. The drift is relative to the facing: -20 moves it backwards,
// which is +20 in x when it faces -1.
void hang(Character& caster, float drift) {
  caster.setFloatState(true);
  caster.SetGravityScale(0);
  caster.SetMoveNodeSpeed({drift * caster.facing(), 0});
}

void SkillHandle7(Character& caster, SkillEntry& entry) {
  hang(caster, 0);
  spawnPattern("SkillHandle7", caster, entry);
}

// Launches one to three drops, scattered around the cloud's place: -70 to 110 points across, 100
// to 600 above, falling at 500 to 1500. The facing turns only their sideways speed, not the
// scatter.
void rain(Character& caster, const PropPlan& cloud) {
  for (int drops = static_cast<int>(draw(1, 3)); drops > 0; --drops) {
    PropPlan drop = cloud;
    drop.place.x += 40 * draw(1, 5) - 100;
    drop.place.x += draw(-10, 10);
    drop.place.y += 100 + draw(0, 500);
    drop.scale = draw(100, 120) / 100;
    drop.speed = {500 * cloud.facing, -1000 - draw(-500, 500)};
    FlightProp::launch(caster, drop);
  }
}

// Six volleys of rain, all from where the caster was at the first.
void SkillHandle8(Character& caster, SkillEntry& entry) {
  const auto& [prop, start, over] = entry.row->EffectStr;
  hang(caster, -20);
  // Holds place, facing and action state as they are now. The ticker's lambda copies it, so later
  // volleys neither follow the drifting caster nor depend on `entry`.
  const PropPlan cloud{.name = prop,
                       .start = start,
                       .over = over,
                       .place = caster.getPosition(),
                       .facing = caster.facing(),
                       .flyType = FlyType::thrown,
                       .falls = true,
                       .state = caster.getActionState()};
  // At 0.06 s a beat, the five later volleys are over after about 0.3 s. They stop early if the
  // caster dies.
  caster.field().skills().ticker().CreateSkillObject(caster, kLaterVolleys,
                                                     [cloud](Character& father) { rain(father, cloud); });
  rain(caster, cloud);
  caster.setIsEndAni(true);
}

// One blade of a fan, and a burst where it leaves.
void SkillBladeSoul(Character& caster, SkillEntry& entry) {
  const auto& row = *entry.row;
  // The index outlives the call and picks the next blade: 0, 20, -20 degrees, then 3 % 3 = 0
  // starts the fan again.
  const int blade = entry.index.value_or(0) % static_cast<int>(std::size(kFan));
  // Facing left mirrors the angle about the vertical: 20 becomes 160, so the blade still rises by
  // the same slope.
  const float degrees = caster.facing() > 0 ? kFan[blade] : 180 - kFan[blade];
  const float radians = degrees * std::numbers::pi_v<float> / 180;
  const PropPlan burst{.name = row.EffectStr.name,
                       .start = row.EffectStr.end_str,
                       .place = ahead(caster, row.dx, row.dy),
                       .ends = true,
                       .hurtType = row.knockout};
  // The blade shares the burst's place and hurt type, but has its own start word and a speed, and
  // lasts for a set life instead of ending by itself.
  PropPlan flying = burst;
  flying.start = row.EffectStr.start_str;
  flying.speed = Point{std::cos(radians), std::sin(radians)} * row.b2x;
  flying.ends = false;
  flying.life = 4;
  if (const auto prop = FlightProp::launch(caster, flying)) {
    prop->pointAt(degrees);
    // The index moves on only when a blade was really launched, so a failed launch leaves the same
    // angle for the next call. The burst below comes either way.
    entry.index = blade + 1;
  }
  FlightProp::launch(caster, burst);
}

// Throws one to three, backwards and forwards in turn, from further out with every call.
void SkillHandleGravityFireBoon(Character& caster, SkillEntry& entry) {
  const auto& row = *entry.row;
  // Counts the earlier calls, each of which moves the place 75 points further ahead: the third
  // call has 2 here and adds 150.
  const int calls = entry.index.value_or(0);
  entry.index = calls + 1;
  PropPlan boon{.name = row.EffectStr.name,
                .start = row.EffectStr.start_str,
                .over = row.EffectStr.end_str,
                .place = ahead(caster, row.dx + 75 * static_cast<float>(calls), row.dy),
                .facing = caster.facing(),
                .flyType = FlyType::thrown,
                .falls = true,
                .life = 15,
                .hurtType = row.knockout};
  for (int boons = static_cast<int>(draw(1, 3)); boons > 0; --boons) {
    boon.scale = row.scale * draw(30, 150) / 100;
    // The speed runs against the plan's facing, so the first one flies backwards. Flipping the
    // facing after each launch sends the second forwards and the third backwards again, all from
    // the same place.
    boon.speed = {-boon.facing * (row.b2x + draw(-150, 150)), row.b2y + draw(-300, 300)};
    FlightProp::launch(caster, boon);
    boon.facing = -boon.facing;
  }
}

// After StartSkillCleanInfo, every pair but the first is slower.
void SkillHandleTwoStom(Character& caster, SkillEntry& entry) {
  // The pace is read before the index changes, so the call that finds 0 still runs at full speed
  // and later ones at 0.75. An empty index stays empty and keeps full speed.
  const float pace = entry.index == 1 ? 0.75F : 1;
  if (entry.index == 0) entry.index = 1;
  for (const auto& prop : spawnPattern("SkillHandleTwoStom", caster, entry)) {
    const auto& body = prop->getMyPhysicsMoveNode();
    body->setMoveNodeSpeed(body->getMoveNodeSpeed() * pace);
  }
}

// The spines of the third call are the large ones.
void SkillHandleTwoSpine(Character& caster, SkillEntry& entry) {
  entry.index = entry.index.value_or(0) + 1;
  for (const auto& prop : spawnPattern("SkillHandleTwoSpine", caster, entry)) {
    // Drawn anew for each prop and multiplied into the scale it already has: 1.2 to 1.6 on the
    // third call, 0.6 to 1 on the others. A fourth call is small again unless the index was reset.
    const float size = (entry.index == 3 ? draw(120, 160) : draw(60, 100)) / 100;
    prop->setScale(prop->getScaleX() * size, prop->getScaleY() * size);
  }
}

}  // namespace

std::span<const SkillHandler> volleyHandlers() {
  // Only handlers that build their plans from EffectStr list word pairs. The others get their
  // props from spawnPattern.
  static const SkillHandler handlers[] = {
      {"SkillHandle5", {SkillHandle5}},
      {"SkillHandle7", {SkillHandle7}},
      {"SkillHandle8", {SkillHandle8}, {{name, start_str}, {name, end_str}}},
      {"SkillBladeSoul", {SkillBladeSoul}, {{name, start_str}, {name, end_str}}},
      {"SkillHandleGravityFireBoon", {SkillHandleGravityFireBoon}, {{name, start_str}, {name, end_str}}},
      {"SkillHandleTwoStom", {SkillHandleTwoStom}},
      {"SkillHandleTwoSpine", {SkillHandleTwoSpine}},
  };
  return handlers;
}
