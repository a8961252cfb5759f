#pragma once

#include "data/giant.h"
#include "valueobject/juese_vo.h"

// The giant that a hero turns into for a while. It starts with the hero's attributes, though not with its
// level; the battle applies what the awakening adds.
struct Vo_Korrin_Class : BattleUnit {
  double base_skill_attack = 0;  // the hero's own

  explicit Vo_Korrin_Class(const Vo_Juese_Class& hero, int awakening_star = 1);

  double GetSkillAttack(const BattleUnit& target) const override {
    return target.isboss ? base_skill_attack : skill_attack;
  }
  bool IsMale() const override { return id != 1003; }

  Row<data::GiantFormRow> row;
};
