/*
 * Builds a fortress building from its kind, its level and the owner's techs. The constructor and
 * Update both set id and level first and then call load, which derives the rest anew. Research
 * ends up in the attack rate, the buff level and the odds of staying hidden.
 */
#include "valueobject/jianzhu_vo.h"

#include <common.pb.h>

#include <algorithm>

#include "config/fortress.h"

// However far the research of arrow towers goes.
constexpr double kQuickestAttack = 0.05;  // seconds

Vo_Jianzhu_Class::Vo_Jianzhu_Class(int kind, int level, const formula::MilitaryTechs& techs) {
  id = kind;
  this->level = level;
  load(techs);
}

void Vo_Jianzhu_Class::Update(const pb::Building& message, const formula::MilitaryTechs& techs) {
  if (message.has_id()) id = message.id();
  if (message.has_level()) level = message.level();
  if (message.has_monster_id()) uid = message.monster_id();
  load(techs);
}

void Vo_Jianzhu_Class::load(const formula::MilitaryTechs& techs) {
  if (!row) row = rowOf(data::defense(), id, "id %s not found in buildingvo");
  // Needs the row, whose children count the levels; there must be at least one. Clamping comes
  // before the level's row is fetched.
  level = std::clamp(level, 1, GetMaxLevel());
  attr = &data::defense_level(*row, level);
  Attributes::operator=(statsOf(*attr));
  maxsp = kMaxSp;
  takeRow(*row);
  // The level's values come after takeRow so that they win over those of the kind.
  avatar = attr->avatar;
  zoom = attr->zoom;
  attack_range = attr->attack_range;
  guard_range = attr->guard_range;
  takeBody(avatar, zoom);
  learnSkills();

  research = techs.GetMilitaryResearch(id);
  attack_rate = attr->attack_rate;
  // A rate of 0.3 less a tech of 0.28 would be 0.02 seconds, so the tower stays at 0.05.
  if (id == ID_ARROW) attack_rate = std::max(attack_rate - techs.GetMilitaryTech(id), kQuickestAttack);
}

// For a building that can hide, research level 5 gives 15, and no research gives 0.
int Vo_Jianzhu_Class::GetAntiVisibleRatio() const { return row->disvisible ? 3 * research.value_or(0) : 1; }

int Vo_Jianzhu_Class::GetBuffLevel() const {
  // What the freeze trap and the invisible balloon do takes no research.
  return buff == 1011 || buff == 1012 ? 1 : research.value_or(-1);
}
