/*
 * Fills a mercenary card from the server's message and computes its strength from stars, aptitudes
 * and its owner's awakening. Update takes the fields first, then checks the talents, then calls
 * Refresh, which reads the rest. Talents stay out of `power`; GetTotalPower adds them.
 */
#include "valueobject/yongbing_xin_vo.h"

#include <common.pb.h>

#include "engine/geometry.h"
#include "valueobject/tianfu_vo.h"
#include "zarn/log.h"

// A talent that the tables don't know is logged, and its position stays empty.
static int known(int talent) {
  // 0 passes unchecked, as it marks an empty position.
  if (talent == 0 || data::mercenary_talent().find(talent)) return talent;
  vellog("id %s not found in talentvo", talent);
  return 0;
}

Vo_YongbingXin_Class::Vo_YongbingXin_Class(int kind, int level, int star) {
  id = kind;
  this->level = level;
  this->star = star;
  loadRow();
  Refresh({});
}

void Vo_YongbingXin_Class::Update(const pb::Mercenary& message, int level, const formula::Awakening& owner) {
  if (message.has_mercenary_id()) id = message.mercenary_id();
  if (!row) loadRow();
  // The level comes from the caller, not from the message.
  this->level = level;
  if (message.has_star()) star = message.star();
  if (message.has_exp()) exp = message.exp();
  // Aptitudes are sent in hundredths: 125 becomes 1.25. One that is not sent keeps its value, at
  // first that of the row.
  if (message.has_hp_aptitude()) aptitudes.hp = message.hp_aptitude() / 100.0;
  if (message.has_attack_aptitude()) aptitudes.attack = message.attack_aptitude() / 100.0;
  if (message.has_defence_aptitude()) aptitudes.defence = message.defence_aptitude() / 100.0;
  // Ensures four positions for the indices below; talents already there are kept.
  talents.resize(4);
  if (message.has_talent_one()) talents[0] = message.talent_one();
  if (message.has_talent_two()) talents[1] = message.talent_two();
  if (message.has_talent_three()) talents[2] = message.talent_three();
  if (message.has_talent_four()) talents[3] = message.talent_four();
  for (int& talent : talents) talent = known(talent);
  Refresh(owner);
}

void Vo_YongbingXin_Class::Refresh(const formula::Awakening& owner) {
  // Cards that are mere material get no attributes or power here, only their skill points.
  if (!row->is_material) {
    Attributes::operator=(formula::mercenary_battle_new(aptitudes, star));
    // Must come before the owner's bonus to hit points, which would otherwise raise the power.
    power = formula::mercenary_power_new(*this, row->revise);
    hp = maxhp = roundHalfUp(maxhp * owner.mercenary_hp_add);
    add_attack_rate = owner.mercenary_hurt;
  }
  sp = maxsp = kMaxSp;
}

double Vo_YongbingXin_Class::GetTotalPower() const {
  double total = power;
  // Update leaves only 0 or talents with a row, so the constructor, which throws for an unknown
  // id, finds each of them.
  for (const int talent : talents)
    if (talent > 0) total += Vo_Tianfu_Class(talent).row->power;
  return total;
}

// Multiplies what is there, so it belongs once after a Refresh: 1000 becomes 6000, and a second
// call would make 36000.
void Vo_YongbingXin_Class::PlunderScaleHp() { hp = maxhp *= 6; }
