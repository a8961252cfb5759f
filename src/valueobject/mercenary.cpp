#include "valueobject/mercenary.h"

#include "formula/hero.h"
#include "formula/price.h"

// The material cards share one picture.
static int pictureOf(int kind) { return kind >= 1037 && kind <= 1040 ? 1036 : kind; }

double Mercenary::GetDeployCost() const {
  return formula::mercenary_battle_fee(row->battle_factor, level, star);
}

int Mercenary::GetMaxExp() const { return formula::level_exp(level); }

std::string Mercenary::GetIconHeadName() const { return zarn::format("ui_smallhead_mercenary_%s.png", id); }
std::string Mercenary::GetNormalIconHeadName() const {
  return zarn::format("ui_head_mercenary_%s.png", pictureOf(id));
}
std::string Mercenary::GetBigHeadIcon() const {
  return zarn::format("ui_head_mercenary_big_%s.png", pictureOf(id));
}

void Mercenary::standOnRow() {
  row = rowOf(data::mercenary_all_base(), id, "id %s not found in mercenaryvo");
  aptitudes = {row->hp_aptitude, row->attack_aptitude, row->defence_aptitude, row->defence_aptitude};
  takeRow(*row);
  takeBody(avatar);
  learnSkills();
}
