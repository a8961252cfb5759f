/*
 * Answers the named events that come up during a character's action. `skillFrameEvent` finds the
 * skill entry of the present action, then either runs that entry's own frame function or looks the
 * name up in a table of built-in answers. Those launch props for blows and shots, or set the
 * character's speed for runs, jumps and stops. Its result tells whether the name was known, not
 * whether anything happened.
 */
#include "battle/skill/frameevents.h"

#include <algorithm>

#include "battle/character.h"
#include "battle/skill/flightprop.h"
#include "battle/skill/handlers.h"

namespace {

// How far ahead the blow of a long-armed monster lands.
struct Reach {
  std::string_view avatar;
  // These defaults serve a monster without a row in the table: its blow lands at its own place,
  // unscaled.
  float dx = 0, scale = 1;
  bool zoomed = false;  // dx grows with the monster
};
constexpr Reach kReaches[] = {
    {"monster_1013", 230},
    {"monster_1017", 220},
    {"monster_1022", 180, 1.5F},
    {"monster_1037", 180, 1.5F},
    {"monster_1052", 180, 1.5F},
    {"monster_1067", 180, 1.5F},
    {"monster_1024", 340, 1.5F, true},
    {"monster_1039", 340, 1.5F, true},
    {"monster_1054", 340, 1.5F, true},
    {"monster_1069", 340, 1.5F, true},
};

// The mage's bolt for each attack of her chains.
constexpr std::pair<std::string_view, const char*> kBolts[] = {
    {"attackone", "effect_attack1"},      {"attacktwo", "effect_attack1"},
    {"attackthree", "effect_attack1"},    {"airattackone", "effect_attack1"},
    {"airattacktwo", "effect_attack1"},   {"attackfour", "effect_attack2"},
    {"airattackthree", "effect_attack2"},
};

void castBolt(Character& mage) {
  // This is the bolt for a movement that isn't in `kBolts`: it starts at the mage's position with
  // the animation named like the prop. At 600 points a second for 0.3 seconds it flies about 180
  // points. The knock-out flag serves as the hurt type, where 1 knocks out.
  PropPlan bolt{.name = "effect_hero1003_attack",
                .over = "effect_attack3",
                .place = mage.getPosition(),
                .speed = {600 * mage.facing(), 0},
                .passesWalls = true,
                .life = 0.3,
                .hurtType = mage.getIsKnockOut()};
  // The attacks in the table are distinct, so at most one row replaces the animation and moves the
  // start ahead of her.
  for (const auto& [attack, animation] : kBolts) {
    if (attack != mage.getMovementID()) continue;
    bolt.start = animation;
    bolt.place = ahead(mage, 100, 80);
  }
  FlightProp::launch(mage, bolt);
}

void strikeFromAfar(Character& monster) {
  const auto* found = std::ranges::find(kReaches, monster.getName(), &Reach::avatar);
  const Reach reach = found == std::end(kReaches) ? Reach{} : *found;
  // The zoom is a percentage: at 150, a reach of 340 becomes 510. Rows that aren't zoomed keep
  // their distance at any size.
  const float zoom = reach.zoomed ? static_cast<float>(monster.userdata->zoom) / 100 : 1;
  FlightProp::launch(monster, {.name = "effect_share",
                               .place = ahead(monster, reach.dx * zoom, 0),
                               .scale = reach.scale,
                               .ends = true,
                               .life = 5,
                               .hurtType = monster.getIsKnockOut()});
}

void attack(Character& self, SkillEntry*) {
  if (self.getName() == "hero_1003") {
    castBolt(self);
  } else {
    strikeFromAfar(self);
  }
}

void shoot(Character& self, SkillEntry*) {
  // For others the event does nothing, yet `skillFrameEvent` still reports it as handled.
  if (self.getName() != "monster_1004") return;
  // It starts forward and upward, and gravity bends the flight into an arc.
  FlightProp::launch(self, {.name = "monster_1004_skill_101",
                            .start = "skill_101_a",
                            .over = "skill_101_b",
                            .place = ahead(self, 25, 100),
                            .flyType = FlyType::thrown,
                            .speed = {440 * self.facing(), 215},
                            .falls = true});
}

void runstart(Character& self, SkillEntry* entry) {
  if (!entry) return;
  self.SetMoveNodeSpeed({entry->row->b2x * self.facing(), 0});
  // Without gravity the run stays at the height where it began.
  self.SetGravityScale(0);
}

void runrise(Character& self, SkillEntry* entry) {
  if (entry)
    FlightProp::launch(self,
                       {.name = "monster_2009_skill3_effect_a", .place = self.getPosition(), .ends = true});
}

void jump(Character& self, SkillEntry* entry) {
  // Without a skill entry the leap has fixed speeds, 200 forward and 300 up. Only the forward part
  // is turned by the facing.
  const Point speed = entry ? Point{entry->row->b2x, entry->row->b2y} : Point{200, 300};
  self.SetMoveNodeSpeed({speed.x * self.facing(), speed.y});
}

// The update handler is not called in later uses of the skill either, unless its start handler sets it again.
void skillstop(Character& self, SkillEntry* entry) {
  self.SetMoveNodeSpeed({50 * self.facing(), 0});
  if (entry) entry->updateFunc = {};
}

// All answers share one signature, so some take an entry that they don't use. A new event needs a
// function and a row here.
constexpr std::pair<std::string_view, void (*)(Character&, SkillEntry*)> kEvents[] = {
    {"attack", attack},   {"shoot", shoot}, {"runstart", runstart},
    {"runrise", runrise}, {"jump", jump},   {"skillstop", skillstop},
};

}  // namespace

// These names are handed to the skill's own frame function. They are tested before `kEvents`, so a
// name in both lists would never reach the table.
bool runsFrameFunc(std::string_view name) {
  constexpr std::string_view names[] = {"skill",
                                        "sol",
                                        "recattack",
                                        "skillmove",
                                        "monster2005skill1",
                                        "monster2005skill2",
                                        "monster2005skill4"};
  return std::ranges::count(names, name) > 0;
}

bool skillFrameEvent(Character& character, std::string_view name) {
  // Null when the present action has no skill entry, as the answers must expect.
  SkillEntry* entry = character.GetSkillInfo(character.getActionState());
  if (runsFrameFunc(name)) {
    // Without an entry nothing runs, but the event still counts as handled.
    if (entry) entry->frameFunc(character, *entry);
    return true;
  }
  for (const auto& [event, answer] : kEvents) {
    if (event != name) continue;
    // The entry may be null here: `attack` and `shoot` ignore it, `runstart` and `runrise` then do
    // nothing, `jump` uses its fixed speeds, and `skillstop` still slows the character.
    answer(character, entry);
    return true;
  }
  return false;
}
