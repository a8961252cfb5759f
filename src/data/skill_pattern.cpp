/*
 * Turns the rows of skill_pattern into SkillPatternRow. Optional columns leave the initial values
 * of the header in place, and names in text columns become flags or enum values during reading. A
 * name that isn't known here raises an error, which makes the loader pass over the whole file.
 */
#include "data/skill_pattern.h"

#include <map>

#include "data/point.h"
#include "data/tables.h"

namespace data {

static void read(Cells& in, Spread& spread) { in("least", spread.least)("most", spread.most); }

static void read(Cells& in, PatternProp& prop) {
  in.maybe("ahead", prop.ahead).maybe("up", prop.up).maybe("right", prop.right).maybe("behind", prop.behind);
  in.maybe("mirrored", prop.mirrored).maybe("delay", prop.delay);
  in.maybe("scale", prop.scale).maybe("grow", prop.grow).maybe("percent", prop.percent);
}

// Turns on the flag of each name that the column lists and leaves the others as they are. With
// ["dx", "scale"] under "uses", uses.dx and uses.scale become true and the rest stay false.
static void readFields(Cells& in, const char* column, EntryFields& fields) {
  // The pointers lead into the `fields` of this call, so the map has to be built anew each time
  // and can't be static.
  const std::map<std::string, bool*> known = {{"dx", &fields.dx},
                                              {"dy", &fields.dy},
                                              {"b2x", &fields.b2x},
                                              {"b2y", &fields.b2y},
                                              {"scale", &fields.scale},
                                              {"activeTime", &fields.activeTime},
                                              {"knockout", &fields.knockout}};
  std::vector<std::string> names;
  in.maybe(column, names);
  for (const std::string& name : names) {
    if (!known.contains(name)) in.fail("a skill entry has no " + name);
    *known.at(name) = true;
  }
}

static void readWord(Cells& in, const char* column, SkillWord& word) {
  // Only the names within EffectStr can be chosen; action2 and action3 of SkillWord are refused
  // here.
  const std::map<std::string, SkillWord> known = {
      {"name", SkillWord::name}, {"start_str", SkillWord::start_str}, {"end_str", SkillWord::end_str}};
  // Without the column the word keeps its initial value: start_str for `start`, end_str for
  // `over`.
  if (!in.has(column)) return;
  std::string name;
  in(column, name);
  if (!known.contains(name)) in.fail("an EffectStr has no " + name);
  word = known.at(name);
}

static void read(Cells& in, SkillPatternRow& row) {
  in("id", row.id);
  readWord(in, "start", row.start);
  readWord(in, "over", row.over);
  readFields(in, "uses", row.uses);
  readFields(in, "sized", row.sized);
  in.maybe("flyType", row.flyType).maybe("life", row.life).maybe("speed", row.speed);
  in.maybe("aheadBy", row.aheadBy).maybe("upBy", row.upBy).maybe("climbBy", row.climbBy);
  in.maybe("delay_hurt_time", row.delay_hurt_time).maybe("ends", row.ends).maybe("falls", row.falls);
  in.maybe("isEndOnGround", row.isEndOnGround).maybe("passesWalls", row.passesWalls);
  in.maybe("turns", row.turns).maybe("inTurn", row.inTurn).maybe("props", row.props);
  // A new row begins with one default prop, so leaving the column out is fine; this refuses a list
  // that is given but empty.
  if (row.props.empty()) in.fail("has no props");
}

const Table<SkillPatternRow>& skill_pattern() { return tables->get<SkillPatternRow>("skill_pattern"); }

}  // namespace data
