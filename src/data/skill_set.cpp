/*
 * Reads the skill sets and their aliases and finds a set by name. getSkillConfig leads from a
 * fighter's name to its set, the set's entries are keyed by slot, and word() picks one of the
 * names that an entry holds.
 */
#include "data/skill_set.h"

#include <algorithm>

#include "data/tables.h"

namespace data {

static void read(Cells& in, EffectNames& names) {
  in("name", names.name, "")("start_str", names.start_str, "")("end_str", names.end_str, "");
}

static void read(Cells& in, SkillEntryRow& row) {
  in("id", row.id).maybe("cd", row.cd).maybe("activeTime", row.activeTime).maybe("knockout", row.knockout);
  in.maybe("dx", row.dx).maybe("dy", row.dy).maybe("b2x", row.b2x).maybe("b2y", row.b2y);
  in.maybe("scale", row.scale).maybe("ActionStr", row.ActionStr).maybe("EffectStr", row.EffectStr);
  in("startFunc", row.startFunc, "")("frameFunc", row.frameFunc, "")("updateFunc", row.updateFunc, "");
  // The slot is the key of the entries.
  if (row.id < 1 || row.id > 4) in.fail("id is no slot from 1 to 4");
}

static void read(Cells& in, SkillSetRow& row) {
  in("id", row.id);
  // The figure falls back on the id, which therefore has to be read before it.
  in("figure", row.figure, row.id).maybe("sprint_cd", row.sprint_cd)("entries", row.entries);
}

static void read(Cells& in, SkillAliasRow& row) { in("id", row.id)("names", row.names); }

const std::string& SkillEntryRow::word(SkillWord which) const {
  static const std::string none;
  if (which == SkillWord::name) return EffectStr.name;
  if (which == SkillWord::start_str) return EffectStr.start_str;
  if (which == SkillWord::end_str) return EffectStr.end_str;
  // Places count from 1, so action2 is ActionStr[1]. A list that is too short gives null and so
  // the static empty string, which outlives the call and keeps the returned reference valid.
  const std::string* action = nth(ActionStr, which == SkillWord::action2 ? 2 : 3);
  return action ? *action : none;
}

const Table<SkillSetRow>& skill_set() { return tables->get<SkillSetRow>("skill_set"); }
const Table<SkillAliasRow>& skill_alias() { return tables->get<SkillAliasRow>("skill_alias"); }

const SkillSetRow* getSkillConfig(const std::string& name) {
  for (const SkillAliasRow& alias : skill_alias()) {
    // Aliases go before ids, and the first alias row with the name decides. If its id has no set,
    // the result is null and the name itself isn't tried.
    if (std::ranges::count(alias.names, name) > 0) return skill_set().find(alias.id);
  }
  return skill_set().find(name);
}

}  // namespace data
