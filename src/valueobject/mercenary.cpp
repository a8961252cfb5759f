/*
 * Holds what both kinds of mercenary share: the price of a battle, the picture names and the
 * loading of the static row.
 */
#include "valueobject/mercenary.h"

#include "config/kinds.h"
#include "formula/hero.h"
#include "formula/price.h"

double Mercenary::GetDeployCost() const {
  return formula::mercenary_battle_fee(row->battle_factor, level, star);
}

int Mercenary::GetMaxExp() const { return formula::level_exp(level); }

// The small head is named by the id itself, the two larger ones by what mercenaryPicture makes of
// it.
std::string Mercenary::GetIconHeadName() const { return zarn::format("ui_smallhead_mercenary_%s.png", id); }
std::string Mercenary::GetNormalIconHeadName() const {
  return zarn::format("ui_head_mercenary_%s.png", mercenaryPicture(id));
}
std::string Mercenary::GetBigHeadIcon() const {
  return zarn::format("ui_head_mercenary_big_%s.png", mercenaryPicture(id));
}

// Needs `id` to be set, and throws when it has no row. The table's single defence aptitude fills
// the last two places.
void Mercenary::loadRow() {
  row = rowOf(data::mercenary_all_base(), id, "id %s not found in mercenaryvo");
  aptitudes = {row->hp_aptitude, row->attack_aptitude, row->defence_aptitude, row->defence_aptitude};
  takeRow(*row);
  takeBody(avatar);
  learnSkills();
}
