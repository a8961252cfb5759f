/*
 * Reads the kinds of monsters and computes how strong they are in each copy. The strength is not
 * stored per copy: everyCopysMonsters() takes an average monster from the level curve, scales it
 * by the copy's kind and toughness and then by each role. A change to the curve, a role or a
 * factor therefore reaches every copy that uses it.
 */
#include "data/monster.h"

#include <cmath>

#include "data/copy.h"
#include "data/tables.h"

namespace data {

static void read(Cells& in, MonsterRow& row) {
  in("id", row.id)("name", row.name);
  // The id has to be read first, as the fallback for `avatar` and the name of the small head are
  // made from it: monster 2001 gets "monster_2001".
  const std::string id = std::to_string(row.id);
  in("avatar", row.avatar, "monster_" + id)("ai_id", row.ai_id);
  in("attack_range", row.attack_range)("attack_range_type", row.attack_range_type, 0);
  in("guard_range", row.guard_range)("canfly", row.canfly, false)("revise", row.revise, 10);
  in("sound", row.sound)("skills", row.skills, {})("changed_id", row.changed_id, 0);
  in("create_func", row.create_func, "");
  row.blood_icon = "ui_smallhead_monster_" + id + ".png";
}

static void read(Cells& in, MonsterAttrRow& row) {
  in("id", row.id)("level", row.level)("hp", row.hp)("normal_attack", row.normal_attack);
  in("normal_defence", row.normal_defence)("skill_attack", row.skill_attack);
  in("skill_defence", row.skill_defence)("crit", row.crit, 0)("pierce", row.pierce, 0);
  in("resist", row.resist, 0)("tenacity", row.tenacity, 0)("unhurt", row.unhurt, 0);
  in("isboss", row.isboss, false)("type", row.type, 1)("zoom", row.zoom, 100);
}

// An average monster of level `id`; the levels between two rows are interpolated.
struct MonsterLevel {
  int id = 0;
  double hp = 0, attack = 0, defence = 0, pierce = 0, crit = 0, unhurt = 0;
};

static void read(Cells& in, MonsterLevel& row) {
  in("id", row.id)("hp", row.hp)("attack", row.attack)("defence", row.defence);
  in("pierce", row.pierce)("crit", row.crit)("unhurt", row.unhurt);
}

// What a role multiplies the average monster's attributes by.
struct MonsterRole {
  int id = 0;
  std::string name;
  double hp = 0, normal_attack = 0, skill_attack = 0, normal_defence = 0, skill_defence = 0, pierce = 0;
  bool isboss = false;
  int type = 0, zoom = 0;
};

static void read(Cells& in, MonsterRole& row) {
  in("id", row.id)("name", row.name)("hp", row.hp)("normal_attack", row.normal_attack);
  in("skill_attack", row.skill_attack)("normal_defence", row.normal_defence);
  in("skill_defence", row.skill_defence)("pierce", row.pierce);
  in("isboss", row.isboss, false)("type", row.type, 1)("zoom", row.zoom, 100);
}

// Factors on the hit points of all monsters in copy `id` and on what they strike with, and one more on its
// boss's hit points.
struct MonsterToughness {
  int id = 0;
  double hp = 1, attack = 1, boss = 1;
};

static void read(Cells& in, MonsterToughness& row) {
  in("id", row.id)("hp", row.hp, 1)("attack", row.attack, 1)("boss", row.boss, 1);
}

// A copy without a row gets factors of 1, so the table need list only copies that differ from the
// average.
static MonsterToughness toughnessIn(int copy) {
  const MonsterToughness* row = tables->get<MonsterToughness>("monster_toughness").find(copy);
  return row ? *row : MonsterToughness{};
}

// Finds the two rows around `level` and blends them in proportion. The curve needs at least two
// rows, in ascending order of level and without duplicates.
static MonsterLevel strengthAt(int level) {
  const std::vector<MonsterLevel>& curve = tables->get<MonsterLevel>("monster_level").rows();
  // Starting at 1 leaves a row before `next`. The search stops at the last row at the latest, so a
  // level beyond the curve continues the line through its last two rows, and one below it the line
  // through the first two.
  std::size_t next = 1;
  while (next + 1 < curve.size() && curve[next].id < level) ++next;
  const MonsterLevel &a = curve.at(next - 1), &b = curve.at(next);
  // Between rows of level 10 and 20, level 13 gives 0.3, so hit points of 100 and 200 blend to
  // 130. Without the cast the division would be one of integers and give 0.
  const double t = double(level - a.id) / (b.id - a.id);
  return {level,
          std::lerp(a.hp, b.hp, t),
          std::lerp(a.attack, b.attack, t),
          std::lerp(a.defence, b.defence, t),
          std::lerp(a.pierce, b.pierce, t),
          std::lerp(a.crit, b.crit, t),
          std::lerp(a.unhurt, b.unhurt, t)};
}

// Makes one row for each pair of copy and role. Role ids must stay below 1000, or they would run
// into the ids of the next copy.
static std::vector<MonsterAttrRow> everyCopysMonsters() {
  std::vector<MonsterAttrRow> rows;
  for (const CopyRow& copy : copy_config()) {
    // The monsters stand one level above the one that opens the copy: an `open_level` of 12 gives
    // monsters of level 13.
    const MonsterLevel its = strengthAt(copy.open_level + 1);
    // Each `copy_type` in use must have its row in copy_kind.
    const CopyKindRow& kind = *copy_kind().find(copy.copy_type);
    const MonsterToughness toughness = toughnessIn(copy.id);
    // With 1000 from the curve and factors of 1.5 and 2 this is 3000. A boss role of 4 with a
    // `boss` factor of 1.5 then ends at 18000.
    const double hp = its.hp * kind.monster_hp * toughness.hp;
    // Goes into both attacks and pierce only; defence, crit and unhurt follow the curve without
    // it.
    const double strength = kind.monster_attack * toughness.attack;
    // Rounds to the nearest number, where a plain cast would turn 2.9 into 2. It is applied last,
    // so the factors multiply unrounded values.
    const auto whole = [](double value) { return static_cast<int>(std::lround(value)); };
    // `tenacity` is given the same value as `crit`, and `resist` stays 0 because no row sets it.
    for (const MonsterRole& role : tables->get<MonsterRole>("monster_role"))
      rows.push_back({.id = 1000 * (copy.id - 1000) + role.id,
                      .level = its.id,
                      .hp = whole(hp * role.hp * (role.isboss ? toughness.boss : 1)),
                      .normal_attack = whole(its.attack * strength * role.normal_attack),
                      .normal_defence = whole(its.defence * role.normal_defence),
                      .skill_attack = whole(its.attack * strength * role.skill_attack),
                      .skill_defence = whole(its.defence * role.skill_defence),
                      .crit = whole(its.crit),
                      .pierce = whole(its.pierce * strength * role.pierce),
                      .tenacity = whole(its.crit),
                      .unhurt = whole(its.unhurt),
                      .isboss = role.isboss,
                      .type = role.type,
                      .zoom = role.zoom});
  }
  return rows;
}

static void read(Cells& in, RandomMonsterRow& row) {
  in("id", row.id)("random_monster_id", row.random_monster_id);
}

const Table<MonsterRow>& monster_base() { return tables->get<MonsterRow>("monster_base"); }
const Table<MonsterAttrRow>& monster_attr_config() {
  return tables->made("monster_attr_config", everyCopysMonsters);
}
const Table<RandomMonsterRow>& random_monster() { return tables->get<RandomMonsterRow>("random_monster"); }

}  // namespace data
