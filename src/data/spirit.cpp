/*
 * Reads the spirits and the steps that unlock and raise them. A step is found by its star, not by
 * the spirit, so all spirits share the same steps.
 */
#include "data/spirit.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, SpiritRow& row) {
  in("id", row.id)("name", row.name)("desc", row.desc)("icon", row.icon)("avatar", row.avatar);
  in("ai_id", row.ai_id)("attack_rate", row.attack_rate)("barrage_hurt", row.barrage_hurt);
  in("fire_odds", row.fire_odds)("battle_factor", row.battle_factor)("buff", row.buff, 0);
  in("proportion", row.proportion)("growth", row.growth)("skills", row.skills)("prop", row.prop);
  in("spirit_temple_level", row.spirit_temple_level);
}

static void read(Cells& in, SpiritStar& row) {
  // The column "star" fills `id` because Table finds rows by that member; spirit_child().find(0)
  // is thus the step for unlocking.
  in("star", row.id)("num", row.num)("advance_institute_level", row.advance_institute_level, 0);
  in("time", row.time, 0);
}

const Table<SpiritRow>& spirit_base() { return tables->get<SpiritRow>("spirit_base"); }
const Table<SpiritStar>& spirit_child() { return tables->get<SpiritStar>("spirit_child"); }

}  // namespace data
