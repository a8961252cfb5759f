/*
 * Reads the hero classes, the stars and the experience of the levels. Part of a HeroRow has no
 * column but is worked out from `id` once the columns have been read.
 */
#include "data/hero.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, HeroRow& row) {
  in("id", row.id)("name", row.name)("dec", row.dec)("pic", row.pic);
  in("main_attr", row.main_attr)("damage_attr", row.damage_attr);
  in("hp", row.hp)("normal_attack", row.normal_attack)("normal_defence", row.normal_defence);
  in("skill_attack", row.skill_attack)("skill_defence", row.skill_defence);
  in("crit", row.crit, 0)("pierce", row.pierce, 0)("resist", row.resist, 0)("tenacity", row.tenacity, 0);
  // A row without `sp` gets 200, not the 0 that the field starts with.
  in("unhurt", row.unhurt, 0)("sp", row.sp, 200);
  in("equips", row.equips)("skills", row.skills)("skill_open", row.skill_open);
  // Hero 1003 gets the avatar "hero_1003", 1003 as icon and sound, and the ai_id 6000 + 3 = 6003.
  // Only the last digit of the id counts for the ai_id, so ids that differ by a multiple of ten
  // would share one.
  row.avatar = "hero_" + std::to_string(row.id);
  row.icon = row.sound = row.id;
  row.ai_id = 6000 + row.id % 10;
}

static void read(Cells& in, HeroStarRow& row) {
  in("id", row.id)("advance_institute_level", row.advance_institute_level)("silver", row.silver);
  in("time", row.time);
  in("hp", row.hp)("normal_attack", row.normal_attack)("normal_defence", row.normal_defence);
  in("skill_attack", row.skill_attack)("skill_defence", row.skill_defence);
}

static void read(Cells& in, LevelRow& row) { in("id", row.id)("exp", row.exp); }

const Table<HeroRow>& hero_base() { return tables->get<HeroRow>("hero_base"); }
const Table<HeroStarRow>& hero_star() { return tables->get<HeroStarRow>("hero_star"); }
const Table<LevelRow>& level_upgrade() { return tables->get<LevelRow>("level_upgrade"); }

}  // namespace data
