#pragma once

#include <string>
#include <vector>

#include "data/table.h"

namespace data {

// The kinds from here on are made for bosses. One of the others may be a copy's boss too, among his like.
inline constexpr int kFirstBossKind = 2001;

// A kind of monster. How strong it is depends on the copy: see MonsterAttrRow.
struct MonsterRow {
  int id = 0;
  std::string name, avatar, blood_icon;
  int ai_id = 0;
  int attack_range = 0, guard_range = 0;  // points at natural size
  int attack_range_type = 0;              // 1 for who fights from afar
  bool canfly = false;
  int revise = 0;  // percent of hits that don't shake it
  int sound = 0;
  std::vector<int> skills;
  int changed_id = 0;       // dress-up; 0 for none
  std::string create_func;  // special class of the battle's characters
};

// How strong a monster is. Every copy has a set of its own for each role: 1000 * (copy - 1000) + role, so
// 22010 is an archer of copy 1022 and 1001015 the leader in elite copy 2001. The roles stand in
// monster_role.json.
struct MonsterAttrRow {
  int id = 0, level = 0;
  int hp = 0, normal_attack = 0, normal_defence = 0, skill_attack = 0, skill_defence = 0;
  int crit = 0, pierce = 0, resist = 0, tenacity = 0, unhurt = 0;
  bool isboss = false;
  int type = 0;  // body type, 1 to 6
  int zoom = 0;  // percent
};

// Monsters of which one, chosen at random, stands where a map names `id`.
struct RandomMonsterRow {
  int id = 0;
  std::vector<int> random_monster_id;
};

const Table<MonsterRow>& monster_base();
const Table<MonsterAttrRow>& monster_attr_config();
const Table<RandomMonsterRow>& random_monster();

}  // namespace data
