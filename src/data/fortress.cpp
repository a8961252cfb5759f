/*
 * Reads the fortress tables and finds the figures of a building at a given level. A row of
 * `defense` holds what stays the same for a kind, while its `child` lists the ids of the rows in
 * `defense_attr` with the figures, in the order of the levels. defense_level() follows that list
 * from one table to the other.
 */
#include "data/fortress.h"

#include <algorithm>

#include "data/tables.h"

namespace data {

static void read(Cells& in, GridSize& size) { in("width", size.width)("height", size.height); }

static void read(Cells& in, DefenseRow& row) {
  in("id", row.id)("name", row.name)("desc", row.desc)("icon", row.icon)("blood_icon", row.blood_icon, "");
  in("ai_id", row.ai_id, 0)("attack_range_type", row.attack_range_type, 0)("buff", row.buff, 0);
  in("disvisible", row.disvisible, false)("anti_disvisible", row.anti_disvisible, false);
  // The column is called "float", which is a keyword in C++, hence the field `floats`.
  in("float", row.floats, false)("screen_num", row.screen_num)("occupy_space", row.occupy_space);
  in("exclude_space", row.exclude_space, {})("skills", row.skills, {})("child", row.child);
  // defense_level() clamps to the range from 1 to the size of `child`. An empty list would put the
  // upper bound below the lower one, which std::clamp does not allow.
  if (row.child.empty()) in.fail("has no level");
}

static void read(Cells& in, DefenseLevel& row) {
  in("id", row.id)("hp", row.hp)("normal_attack", row.normal_attack)("skill_attack", row.skill_attack);
  in("normal_defence", row.normal_defence)("skill_defence", row.skill_defence);
  in("attack_range", row.attack_range)("guard_range", row.guard_range)("attack_rate", row.attack_rate);
  in("statue_effect", row.statue_effect)("avatar", row.avatar)("pic_name", row.pic_name);
  in("jewel", row.jewel)("time", row.time)("town_level", row.town_level)("zoom", row.zoom, 100);
  in("crit", row.crit, 0)("pierce", row.pierce, 0)("resist", row.resist, 0);
  in("tenacity", row.tenacity, 0)("unhurt", row.unhurt, 0);
}

static void read(Cells& in, DefenseCell& row) { in("id", row.id)("kind", row.kind); }
// The castle level serves as the key, so find() takes the level itself.
static void read(Cells& in, DefenseScreens& row) { in("level", row.id)("screen_num", row.screen_num); }
static void read(Cells& in, DefenseAllowance& row) { in("id", row.id)("num", row.num); }

const Table<DefenseRow>& defense() { return tables->get<DefenseRow>("defense"); }
const Table<DefenseLevel>& defense_attr() { return tables->get<DefenseLevel>("defense_attr"); }
const Table<DefenseCell>& defense_build_list() { return tables->get<DefenseCell>("defense_build_list"); }
const Table<DefenseScreens>& defense_screen() { return tables->get<DefenseScreens>("defense_screen"); }
const Table<DefenseAllowance>& defense_unlock() { return tables->get<DefenseAllowance>("defense_unlock"); }

const DefenseLevel& defense_level(const DefenseRow& kind, int level) {
  // With three levels, level 0 becomes 1 and takes child[0], while level 5 becomes 3 and takes
  // child[2].
  const int place = std::clamp(level, 1, static_cast<int>(kind.child.size()));
  const DefenseLevel* row = defense_attr().find(kind.child[place - 1]);
  // Reading a kind does not look up the ids in its `child`, so one without a row shows only here,
  // as an exception.
  if (!row) throw BadCell("no row " + std::to_string(kind.child[place - 1]) + " in defense_attr");
  return *row;
}

}  // namespace data
