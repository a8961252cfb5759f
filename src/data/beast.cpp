/*
 * Reads the two tables behind guard beasts: one row for each kind, and one row of stats for each
 * card level. They are kept apart because the stats of a level are shared by the kinds, whose
 * aptitudes then scale them.
 */
#include "data/beast.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, BeastRow& row) {
  in("id", row.id)("name", row.name)("desc", row.desc)("icon", row.icon)("avatar", row.avatar);
  in("quality", row.quality)("type", row.type)("hp_aptitude", row.hp_aptitude);
  in("attack_aptitude", row.attack_aptitude)("defence_aptitude", row.defence_aptitude);
  in("resist_aptitude", row.resist_aptitude)("base_exp", row.base_exp)("ai_id", row.ai_id);
  in("attack_range", row.attack_range)("guard_range", row.guard_range);
  in("attack_range_type", row.attack_range_type)("canfly", row.canfly, false);
  // The fallback 0 is the value that means no dress-up.
  in("changed_id", row.changed_id, 0)("skills", row.skills);
}

static void read(Cells& in, BeastLevel& row) {
  // The column is called "level" but fills id, so a row is identified by the card's level.
  in("level", row.id)("hp", row.hp)("normal_attack", row.normal_attack)("skill_attack", row.skill_attack);
  in("normal_defence", row.normal_defence)("skill_defence", row.skill_defence)("resist", row.resist);
  // These four fall back to 0, while the stats above have no fallback.
  in("crit", row.crit, 0)("pierce", row.pierce, 0)("tenacity", row.tenacity, 0)("unhurt", row.unhurt, 0);
}

const Table<BeastRow>& defense_beast_base_info() { return tables->get<BeastRow>("defense_beast_base_info"); }

const Table<BeastLevel>& defense_beast_attribute_info() {
  return tables->get<BeastLevel>("defense_beast_attribute_info");
}

}  // namespace data
