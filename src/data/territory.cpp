/*
 * Reads the buildings, their techs and their levels, and works out what a tech takes. Techs lie
 * inside the building that offers them, so a search by tech id first looks for that institute.
 * Price and time then come from the institute's level table, and the tech itself adds only the
 * castle level that unlocks it.
 */
#include "data/territory.h"

#include <algorithm>

#include "data/tables.h"

namespace data {

static void read(Cells& in, TechRow& row) {
  in("id", row.id)("name", row.name)("desc", row.desc)("formula", row.formula);
  in("icon", row.icon)("unlock", row.unlock);
}

static void read(Cells& in, ManorRow& row) {
  in("id", row.id)("name", row.name)("desc", row.desc)("town_level", row.town_level)("child", row.child, {});
}

static void read(Cells& in, CastleUnlock& unlock) {
  in("kind", unlock.kind)("num", unlock.num)("id", unlock.id, 0);
}

static void read(Cells& in, ManorLevel& row) {
  in("level", row.id)("silver", row.silver, 0)("jewel", row.jewel, 0)("time", row.time, 0);
  in("town_level", row.town_level, 0)("icon", row.icon, 1)("desc", row.desc, "");
  in("capacity", row.capacity, 0)("prod_rate", row.prod_rate, 0)("upper_limit", row.upper_limit, 0);
  in("unlock", row.unlock, 0)("role_level", row.role_level, 0)("silver_limit", row.silver_limit, 0);
  in("jewel_limit", row.jewel_limit, 0)("monster_limit", row.monster_limit, 0);
  in("unlock_list", row.unlock_list, {});
}

const Table<ManorRow>& manor_base() { return tables->get<ManorRow>("manor_base"); }

// Each building has a file of its own, "town" for one resource/data/manor/town.json, loaded at
// first use. A name without a good file raises BadCell, not an empty table.
const Table<ManorLevel>& manor_levels(const std::string& building) {
  return tables->get<ManorLevel>("manor/" + building);
}

// The first building that has the tech wins, so tech ids have to differ across all institutes.
static const ManorRow* instituteOf(int tech) {
  const auto& all = manor_base();
  const auto found =
      std::find_if(all.begin(), all.end(), [=](const ManorRow& row) { return row.child.find(tech); });
  return found == all.end() ? nullptr : &*found;
}

const TechRow* tech(int id) {
  const ManorRow* institute = instituteOf(id);
  return institute ? institute->child.find(id) : nullptr;
}

std::optional<TechCost> tech_cost(int id, int level) {
  const ManorRow* institute = instituteOf(id);
  const ManorLevel* row = institute ? manor_levels(institute->id).find(level) : nullptr;
  if (!row) return std::nullopt;
  // The stricter castle level counts: 5 from the level and 8 from the tech give 8. The tech is
  // surely found here, since instituteOf chose the building for having it.
  return TechCost{row->jewel, row->time, std::max(row->town_level, institute->child.find(id)->unlock)};
}

}  // namespace data
