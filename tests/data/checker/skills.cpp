/*
 * Tests that skills and boss openings can be played: entries and handlers exist, figures and props
 * have the animations named, and battle_effects loads the props. Judge::testSkills goes from the
 * fighters to their skill sets, then from the sets through figures and entries, and last over the
 * boss openings. Each test reports through a Proof, which ties one place to the shared list of
 * findings.
 */
#include <algorithm>

#include "battle/skill/frameevents.h"
#include "battle/skill/handlers.h"
#include "config/fortress.h"
#include "data/tables.h"
#include "every_table.h"
#include "judge.h"

namespace {

using data::Json;

// The animations of a painted figure; null when there is no such figure.
Json animationsOf(const std::string& figure) {
  const auto file = files->read(zarn::format("resource/character/%s/%s.json", figure, figure));
  return file ? Json::parse(*file).at("animations") : Json();
}

// A missing animation, or one without events, gives false. `wanted` gets the second cell of an
// event, which holds its name.
bool hasEvent(const Json& animations, const std::string& animation, bool (*wanted)(std::string_view)) {
  if (!animations.contains(animation)) return false;
  return std::ranges::any_of(animations[animation].value("events", Json::array()),
                             [&](const Json& event) { return wanted(event.at(1).get<std::string>()); });
}

// Notes what is wrong at one place.
class Proof {
 public:
  // `owners` are the rows of battle_effects that are loaded when this is played.
  Proof(Findings& findings, std::string place, std::vector<std::string> owners)
      : findings_(findings), place_(std::move(place)), owners_(std::move(owners)) {}

  // An entry is tested once for each figure under the same place, so a fault that doesn't name the
  // figure, such as a missing handler, would otherwise be listed again.
  void require(bool good, const std::string& fault) const {
    const std::string finding = place_ + ": " + fault;
    if (!good && std::ranges::count(findings_, finding) == 0) findings_.push_back(finding);
  }

  // A missing figure gives one fault only, since the second test passes when `animations` is null.
  void plays(const std::string& figure, const Json& animations, const std::string& animation) const {
    require(!animations.is_null(), "no figure " + figure);
    require(animations.is_null() || animations.contains(animation),
            figure + " has no animation " + animation);
  }

  // An empty `animation` stands for the one named like the prop itself. The fault text reads the
  // first owner, so a Proof used for this needs at least one; the one in testSetOf has none and
  // may only call require.
  void shows(const std::string& prop, const std::string& animation) const {
    plays(prop, animationsOf(prop), animation.empty() ? prop : animation);
    const auto loads = [&](const std::string& owner) {
      const auto* row = data::battle_effects().find(owner);
      return row && std::ranges::count(row->effects, prop) > 0;
    };
    require(loads("common") || std::ranges::any_of(owners_, loads),
            "battle_effects loads no " + prop + " for " + owners_.front());
  }

 private:
  Findings& findings_;
  std::string place_;
  std::vector<std::string> owners_;
};

// The handlers are gone through before the actions are tested, because a handler can shorten the
// list of actions that the figure itself must have.
void testEntry(const Proof& proof, const data::SkillEntryRow& entry, const std::string& figure) {
  std::vector<std::string> actions = entry.ActionStr;
  for (const std::string& name : {entry.startFunc, entry.frameFunc, entry.updateFunc}) {
    if (name.empty()) continue;
    const auto handler = findSkillHandler(name);
    proof.require(handler.has_value(), "no handler " + name);
    if (!handler) continue;
    for (const auto& [prop, animation] : handler->shows) {
      proof.shows(entry.word(prop), entry.word(animation));
      // With the actions {"a", "b"}, only "a" is then looked for on the figure.
      if (prop == data::SkillWord::action2) actions.resize(1);  // the others name that prop
    }
  }
  const Json animations = animationsOf(figure);
  for (const std::string& action : actions) proof.plays(figure, animations, action);
  const auto calls = [&](const std::string& action) { return hasEvent(animations, action, runsFrameFunc); };
  // One remaining action with a fitting event is enough, and an entry without a frameFunc needs
  // none.
  proof.require(entry.frameFunc.empty() || std::ranges::any_of(actions, calls),
                "no frame event of " + figure + " runs " + entry.frameFunc);
}

// The set's own figure comes first, then its aliases, leaving out those that start with
// "mercenary_".
std::vector<std::string> figuresOf(const data::SkillSetRow& set) {
  std::vector<std::string> figures{set.figure};
  if (const auto* alias = data::skill_alias().find(set.id)) {
    std::ranges::copy_if(alias->names, std::back_inserter(figures),
                         [](const std::string& name) { return !name.starts_with("mercenary_"); });
  }
  return figures;
}

void testOpening(Findings& findings, const data::BossOpeningRow& opening) {
  const Proof proof(findings, "boss_opening " + opening.id, {opening.id, "fight"});
  const Json animations = animationsOf(opening.id);
  proof.require(hasEvent(animations, "enter", [](auto name) { return name == "enterend"; }),
                "\"enter\" has no event enterend");
  // The monstereffect event is only asked for when the opening has an eventFunc to run.
  proof.require(opening.eventFunc == data::OpeningEffect::none ||
                    hasEvent(animations, "enter", [](auto name) { return name == "monstereffect"; }),
                "\"enter\" has no event monstereffect");
  if (!opening.effect.empty()) proof.shows(opening.effect, opening.effect);
}

// Slots count from 1, so three skills need the entries 1, 2 and 3; the values in `skills` are not
// read. If the set is missing, each slot gets its own fault.
void testSetOf(Findings& findings, const std::string& name, const std::vector<int>& skills) {
  const Proof proof(findings, "skill_set " + name, {});
  const data::SkillSetRow* set = data::getSkillConfig(name);
  for (int slot = 1; slot <= std::ssize(skills); ++slot)
    proof.require(set && set->entries.find(slot), zarn::format("no entry %d", slot));
}

// Everything that fights can play each of its skills.
void testFighters(Findings& findings) {
  for (const auto& monster : data::monster_base()) {
    // A dressup_base row found by changed_id takes precedence over the monster's own avatar.
    const auto* look = data::dressup_base().find(monster.changed_id);
    testSetOf(findings, look ? look->avatar : monster.avatar, monster.skills);
  }
  for (const auto& spirit : data::spirit_base()) testSetOf(findings, spirit.avatar, spirit.skills);
  for (const auto& kind : data::mercenary_all_base())
    testSetOf(findings, zarn::format("mercenary_%d", kind.id), kind.skills);
  for (const auto& building : data::defense()) {
    if (building.id == ID_BRICK) continue;  // its skill is only a text
    // The children are ids in defense_attr: each level brings its own avatar, but the skills are
    // those of the building.
    for (const int level : building.child)
      testSetOf(findings, data::defense_attr().find(level)->avatar, building.skills);
  }
}

}  // namespace

void Judge::testSkills() {
  testFighters(findings_);
  for (const data::SkillSetRow& set : data::skill_set()) {
    // For these sets the "plunder" row counts as loaded too. The others get "common", which
    // Proof::shows tries in any case.
    const bool inRaids = set.id == "magic_boom" || set.id.starts_with("rec_");
    for (const std::string& figure : figuresOf(set)) {
      for (const data::SkillEntryRow& entry : set.entries) {
        const std::string place = zarn::format("skill_set %s, entry %d", set.id, entry.id);
        testEntry({findings_, place, {set.id, figure, inRaids ? "plunder" : "common"}}, entry, figure);
      }
    }
  }
  for (const data::BossOpeningRow& opening : data::boss_opening()) testOpening(findings_, opening);
}
