#pragma once

#include <optional>
#include <string>
#include <vector>

#include "data/table.h"

namespace data {

// A prop or effect and its two animations. Some handlers read them differently; see SkillHandler::shows.
struct EffectNames {
  std::string name, start_str, end_str;
};

// One of the names that a skill entry holds.
enum class SkillWord { name, start_str, end_str, action2, action3 };

// How one skill plays. Distances are points and speeds points a second, x the way the caster faces.
struct SkillEntryRow {
  int id = 0;  // the slot, 1 to 4
  double cd = 0, activeTime = 1;
  float dx = 0, dy = 0, b2x = 0, b2y = 0, scale = 1;
  int knockout = 0;                                // its props: 1 knock out, -1 cause no reaction
  std::vector<std::string> ActionStr{"skill101"};  // the caster's animations; the first begins the skill
  EffectNames EffectStr;
  std::string startFunc, frameFunc, updateFunc;  // names of handlers, or empty

  const std::string& word(SkillWord which) const;  // empty when it has none
};

// The skills of a kind of fighter. `id` is its avatar, "mercenary_ID", or a giant's avatar with "_gaint".
struct SkillSetRow {
  std::string id;
  std::string figure;               // that plays them; the id unless the row says otherwise
  std::optional<double> sprint_cd;  // without it the set has no entry for the sprint
  Table<SkillEntryRow> entries;
};

// Further names under which a set is found.
struct SkillAliasRow {
  std::string id;
  std::vector<std::string> names;
};

const Table<SkillSetRow>& skill_set();
const Table<SkillAliasRow>& skill_alias();
const SkillSetRow* getSkillConfig(const std::string& name);  // by its id or an alias; null when there is none

}  // namespace data
