#pragma once

#include <string>

#include "data/table.h"

namespace data {

// An active skill of a hero, giant, mercenary, monster, tower or spirit. It strikes with base + par * level
// percent of the skill attack; `desc` may hold one placeholder for that figure.
struct SkillRow {
  int id = 0;
  std::string name, desc;
  int icon = 0;
  double base = 0, par = 0;
  int sp_cost = 0;
  int input = 0;  // what fires a giant's skill: 1 attack button, 2 dash, 3 up, 4 down; 0 for the others
};

const Table<SkillRow>& skill_base();

}  // namespace data
