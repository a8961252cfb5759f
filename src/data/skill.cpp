/*
 * Reads the skill table. A row that names no icon takes its id as the icon, so the id is read
 * first.
 */
#include "data/skill.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, SkillRow& row) {
  in("id", row.id)("name", row.name)("base", row.base)("par", row.par)("sp_cost", row.sp_cost, 0);
  in("input", row.input, 0)("icon", row.icon, row.id)("desc", row.desc);
}

const Table<SkillRow>& skill_base() { return tables->get<SkillRow>("skill_base"); }

}  // namespace data
