/*
 * Keeps a spirit in step with the server and derives its shot damage, effect odds, fee and size
 * from its stars. The table row is missing until the first Update, so the getters that read it
 * must wait for that.
 */
#include "valueobject/jingling_vo.h"

#include <role.pb.h>

#include "formula/effect.h"
#include "formula/price.h"
#include "zarn/say.h"

Vo_Jingling_Class::Vo_Jingling_Class() {
  id = 1001;
  level = 0;
  avatarInfo = {10, 10, 10};
}

void Vo_Jingling_Class::Update(const pb::role::Update::Spirit& message) {
  if (message.has_id()) id = message.id();
  if (message.has_level()) level = message.level();
  remain = message.remain();  // none when the message names none
  // Name, look and skills come from the row and don't depend on the stars, so they are taken once.
  if (!row) {
    row = rowOf(data::spirit_base(), id, "id %s not found in spiritvo");
    takeRow(*row);
    learnSkills();
  }
  // Size and attack grow with the stars and are reckoned again with each message: proportion 60
  // and growth 5 give a zoom of 80 at level 4.
  zoom = row->proportion + row->growth * level;
  skill_attack = GetAttackValue();
}

double Vo_Jingling_Class::GetAttackValue() const { return formula::effect(row->barrage_hurt, level); }
double Vo_Jingling_Class::GetFireBuffOdds() const { return formula::effect(row->fire_odds, level); }
double Vo_Jingling_Class::GetDeployCost() const {
  return formula::spirit_battle_fee(row->battle_factor, level);
}

std::string Vo_Jingling_Class::GetDescAll() const {
  return say(row->desc, GetAttackValue(), GetFireBuffOdds() * 100);
}

std::string Vo_Jingling_Class::GetIconName() const {
  return zarn::format("ui_icon_territory_elves_%d.png", row->icon);
}
