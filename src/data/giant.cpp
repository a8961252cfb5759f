/*
 * Reads the tables behind the giants: their forms, awakening stars, appraisals, passive skills and
 * shards. Structs nested in a row, such as GiantLook, GiantPar and GiantNeed, have a read() of
 * their own, so the row can name them like plain columns.
 */
#include "data/giant.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, GiantLook& look) { in("changed_id", look.changed_id)("zoom", look.zoom); }

static void read(Cells& in, GiantFormRow& row) {
  in("id", row.id)("avatar", row.avatar)("name", row.name)("sound", row.sound);
  in("skills", row.skills)("level_change", row.level_change);
}

static void read(Cells& in, GiantShards& shards) {
  in("id", shards.id)("num", shards.num)("quality", shards.quality);
}

// A star lists only what it changes. A factor of 1 and a base of 0 leave an attribute as it is,
// but `crit_base` falls back to 1. With a `skill_par` of 1.5 and a `skill_base` of 20, an
// attribute of 100 becomes 170.
static void read(Cells& in, GiantPar& par) {
  in("crit_base", par.crit_base, 1)("hp_par", par.hp_par, 1);
  in("skill_base", par.skill_base, 0)("skill_par", par.skill_par, 1);
  in("normal_base", par.normal_base, 0)("normad_par", par.normad_par, 1);
}

static void read(Cells& in, GiantRow& row) {
  // A star without conditions or material gets an empty list and shards whose id and number are 0.
  in("id", row.id)("name", row.name)("duration_time", row.duration_time)("condition", row.condition, {});
  in("material", row.material, {})("par", row.par)("passive_skill", row.passive_skill, {})("pic", row.pic);
}

// `num` may be left out because "mercenary" is measured by `value` alone.
static void read(Cells& in, GiantNeed& need) {
  in("kind", need.kind)("value", need.value)("num", need.num, 0);
}

static void read(Cells& in, GiantCondRow& row) {
  in("id", row.id)("name", row.name)("condition", row.condition)("add", row.add, {});
}

static void read(Cells& in, GiantPassiveRow& row) {
  in("id", row.id)("name", row.name)("icon", row.icon)("effect", row.effect)("desc", row.desc);
}

static void read(Cells& in, GiantShredRow& row) {
  in("id", row.id)("name", row.name)("quality", row.quality)("desc", row.desc);
  // The icon has no column of its own and goes by the id, so this must follow the reading of `id`.
  row.icon = row.id;
}

const Table<GiantFormRow>& gaint_config_base() { return tables->get<GiantFormRow>("gaint_config_base"); }
const Table<GiantRow>& giant_base() { return tables->get<GiantRow>("giant_base"); }
const Table<GiantCondRow>& giant_cond() { return tables->get<GiantCondRow>("giant_cond"); }
const Table<GiantPassiveRow>& giant_passive_skills() {
  return tables->get<GiantPassiveRow>("giant_passive_skills");
}
const Table<GiantShredRow>& giant_shred() { return tables->get<GiantShredRow>("giant_shred"); }

}  // namespace data
