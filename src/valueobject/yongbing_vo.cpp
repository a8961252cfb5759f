/*
 * Keeps a companion's record up to date and recomputes its attributes and power from level, stars,
 * aptitudes and worn equipment. Every change of these has to be followed by Refresh, as Update
 * does at its end.
 */
#include "valueobject/yongbing_vo.h"

#include <common.pb.h>

#include "valueobject/update_all.h"

// The default constructor runs first to set `revise`, which Refresh then carries over.
Vo_Yongbing_Class::Vo_Yongbing_Class(int kind, int level) : Vo_Yongbing_Class() {
  id = kind;
  this->level = level;
  loadRow();
  Refresh();
}

void Vo_Yongbing_Class::Update(const pb::Companion& message) {
  if (message.has_id()) id = message.id();
  if (!row) loadRow();
  if (message.has_level()) level = message.level();
  if (message.has_exp()) exp = message.exp();
  if (message.has_star()) star = message.star();
  if (message.has_remain()) remain = message.remain();
  // Skills that the message leaves out stay as they were.
  UpdateAll(skills, message.skills());
  UpdateEquips(equips, message.equips());
  Refresh();
}

void Vo_Yongbing_Class::Refresh(const formula::Awakening& /*owner*/) {
  Attributes worn;
  for (const auto& [slot, equip] : equips) worn += equip.GetTotal() + equip.gems;  // so gems count twice
  double skill_levels = 0;
  for (const auto& [skill, learnt] : skills) skill_levels += learnt.level;

  // The table has no attributes to start from: those of a card without stars stand in.
  const Attributes start = formula::mercenary_battle_new(aptitudes, 0);
  // The assignment below replaces every attribute, so `revise` is put aside and set again after
  // it.
  const double steady = revise;
  Attributes::operator=(formula::mercenary_battle(start, aptitudes, level, star, worn));
  revise = steady;
  sp = maxsp = kMaxSp;
  power = formula::mercenary_power(*this, skill_levels);
}

void Vo_Yongbing_Class::RestoreHpSp() {
  Mercenary::RestoreHpSp();
  // Later calls of Refresh keep this 50, since they carry over whatever value they find.
  revise = 50;
  weightScale = 1;
}
