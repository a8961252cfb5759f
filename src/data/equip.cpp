/*
 * Reads equipment and the stones and attributes for enchanting it. An equipment row gives its icon
 * and source once, and its reader spreads them over the entries of info, one for each quality.
 */
#include "data/equip.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, EquipQuality& row) {
  // A quality lists just the attributes that it raises; growth that is left out becomes 0.
  in("name", row.name)("next_lv", row.next_lv)("hp_grow", row.hp_grow, 0);
  in("normal_attack_grow", row.normal_attack_grow, 0)("normal_defence_grow", row.normal_defence_grow, 0);
  in("skill_attack_grow", row.skill_attack_grow, 0)("skill_defence_grow", row.skill_defence_grow, 0);
}

static void read(Cells& in, EquipRow& row) {
  std::string icon, source;
  in("id", row.id)("type", row.type)("profession", row.profession)("name", row.name)("desc", row.desc);
  in("hole1", row.hole1)("hole2", row.hole2)("icon", icon)("source", source, "普通副本")("info", row.info);
  // Qualities count from 1 in the order of the list: the first entry gets an icon ending in "_1"
  // and coefficient 0, the second "_2" and 1. The count goes up in the last statement, so the icon
  // must be set before it.
  for (int quality = 1; auto& piece : row.info) {
    piece.icon = icon + "_" + std::to_string(quality);
    piece.source = source;
    piece.coefficient = quality++ - 1;
  }
}

static void read(Cells& in, EnchantStoneRow& row) { in("id", row.id)("name", row.name)("icon", row.icon); }

static void read(Cells& in, EnchantAttrRow& row) {
  in("id", row.id)("type", row.type)("name", row.name);
  in("appear_weight", row.appear_weight)("attr_weight", row.attr_weight);
}

const Table<EquipRow>& base_equip() { return tables->get<EquipRow>("base_equip"); }
const Table<EnchantStoneRow>& enchanting_base() { return tables->get<EnchantStoneRow>("enchanting_base"); }
const Table<EnchantAttrRow>& enchanting_stone_attr() {
  return tables->get<EnchantAttrRow>("enchanting_stone_attr");
}

}  // namespace data
