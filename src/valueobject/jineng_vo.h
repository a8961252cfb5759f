#pragma once

#include <string>

#include "data/skill.h"
#include "valueobject/row.h"

namespace pb {
class Skill;
}

// A skill that a fighter has.
struct Vo_Jineng_Class {
  int id = 1, level = 1;
  bool enable = true;  // the player may use it

  Vo_Jineng_Class() = default;
  explicit Vo_Jineng_Class(int id, int level = 1);
  void Update(const pb::Skill& message);

  double GetFactor() const;  // of the skill attack
  double GetNextFactor() const;
  double GetExploits() const;  // military exploit that training it takes
  double GetPower() const;
  std::string GetFullDesc() const;
  std::string GetIcon() const;

  Row<data::SkillRow> row;
};
