#pragma once

#include <string>
#include <vector>

#include "data/table.h"

namespace data {

// A kind of guard beast. Its aptitudes multiply the stats of a card's level.
struct BeastRow {
  int id = 0;
  std::string name, desc, icon;
  std::string avatar;
  int quality = 0;  // 0 gray, which only serves as material, to 5 red
  int type = 0;
  double hp_aptitude = 0, attack_aptitude = 0, defence_aptitude = 0, resist_aptitude = 0;
  int base_exp = 0;  // as material, while it has no experience of its own
  int ai_id = 0;
  int attack_range = 0, guard_range = 0;
  int attack_range_type = 0;
  bool canfly = false;
  int changed_id = 0;  // dress-up; 0 = none
  std::vector<int> skills;
};

struct BeastLevel {
  int id = 0;  // the card's level
  int hp = 0, normal_attack = 0, skill_attack = 0, normal_defence = 0, skill_defence = 0, resist = 0;
  int crit = 0, pierce = 0, tenacity = 0, unhurt = 0;
};

const Table<BeastRow>& defense_beast_base_info();
const Table<BeastLevel>& defense_beast_attribute_info();

}  // namespace data
