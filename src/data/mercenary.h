#pragma once

#include <string>
#include <vector>

#include "data/table.h"

namespace data {

struct TalentChance {
  int id = 0, rate = 0;
};

// One kind of mercenary card.
struct MercenaryRow {
  int id = 0;
  std::string name, desc;
  int quality = 0;     // 1 green to 4 gold, also the number of talents
  int type = 0;        // body type
  std::string avatar;  // skeleton
  int changed_id = 0;  // dress-up; 0 for none
  int zoom = 100;      // percent
  int icon = 0;
  std::string blood_icon;
  int ai_id = 0, ai_beast_id = 0;
  int attack_range = 0, guard_range = 0;
  int attack_range_type = 0;  // 1 for who fights from afar
  bool canfly = false;
  int base_exp = 0;       // that the card gives as material
  int battle_factor = 0;  // of its price in coins for one battle
  int revise = 0;
  double hp_aptitude = 0, attack_aptitude = 0, defence_aptitude = 0;
  bool is_material = false;  // a card that only helps others to a star
  std::vector<int> skills;   // by slot
  std::vector<TalentChance> talent_random;
  int sound = 0;  // 0 for none
};

// One talent at one level. It adds coefficient_a + coefficient_b * star to the attribute `type`.
struct TalentRow {
  int id = 0;
  std::string talent_name;
  int talent_level = 0;
  int type = 0;
  int coefficient_a = 0, coefficient_b = 0;
  std::string detail, icon;
  int power = 0;
};

const Table<MercenaryRow>& mercenary_all_base();
const Table<TalentRow>& mercenary_talent();

}  // namespace data
