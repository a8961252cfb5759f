#pragma once

#include <string>
#include <vector>

#include "data/table.h"

namespace data {

// A piece of equipment at one quality. The growths are what a piece of average make gains with each
// strengthening.
struct EquipQuality {
  std::string name, icon, source;
  int coefficient = 0;  // quality less one
  int next_lv = 0;      // strengthening that the worn piece must have reached before this quality replaces it
  int hp_grow = 0, normal_attack_grow = 0, normal_defence_grow = 0, skill_attack_grow = 0,
      skill_defence_grow = 0;
};

// One kind of equipment.
struct EquipRow {
  int id = 0;
  int type = 0;        // slot: 1 weapon, 2 helmet, 3 armour, 4 accessory, 5 shoes
  int profession = 0;  // 0 everybody; 1 hero 1001, 2 hero 1003, 3 hero 1002, 4 hero 1004
  std::string name, desc;
  std::string hole1, hole2;        // the gems that fit
  std::vector<EquipQuality> info;  // nth(info, quality), 1 to 4
};

// What a stone of enchanting level `id` is called and looks like.
struct EnchantStoneRow {
  int id = 0;
  std::string name;
  int icon = 0;
};

// An attribute that a stone can carry: the stone's strength, divided by `attr_weight`, is added to `type`.
// Row 1000 holds the sums of the weights.
struct EnchantAttrRow {
  int id = 0;
  std::string type, name;
  int appear_weight = 0, attr_weight = 0;
};

const Table<EquipRow>& base_equip();
const Table<EnchantStoneRow>& enchanting_base();
const Table<EnchantAttrRow>& enchanting_stone_attr();

}  // namespace data
