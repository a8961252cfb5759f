#pragma once

#include "data/giant.h"
#include "formula/awakening.h"
#include "valueobject/row.h"

// An awakening grade and how far the player is with it.
struct Vo_Pingjia_Class {
  int id = 0;
  int count = 0;     // things that the player has of what it counts
  double power = 0;  // of the player's strongest mercenary, for the grades that ask for that

  explicit Vo_Pingjia_Class(int id);

  bool IsTop() const { return formula::giant_parse_appraisal(id) >= 5; }
  bool Achieved(int line) const { return line <= count; }  // the first `line` of row->condition.num
  bool AchievedValue() const { return row->condition.value <= power; }

  Row<data::GiantCondRow> row;
};
