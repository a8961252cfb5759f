/*
 * Makes the giant's form out of a hero's attributes and the look that belongs to the awakening
 * star.
 */
#include "valueobject/korrin_vo.h"

#include <algorithm>

Vo_Korrin_Class::Vo_Korrin_Class(const Vo_Juese_Class& hero, int awakening_star)
    : row(rowOf(data::gaint_config_base(), hero.id, "id %s not found in gaintvo")) {
  Attributes::operator=(hero);
  base_skill_attack = hero.skill_attack;
  revise = 100;
  recover_hp = 0;
  id = hero.id;
  takeRow(*row);
  // A star of 0 takes the look of star 1.
  if (const data::GiantLook* look = data::nth(row->level_change, std::max(awakening_star, 1))) {
    zoom = look->zoom;
    takeLook(look->changed_id);
  }
  takeBody(GetAvatarName());
  learnSkills();
}
