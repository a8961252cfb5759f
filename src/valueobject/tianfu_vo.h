#pragma once

#include <string>

#include "data/mercenary.h"
#include "valueobject/row.h"

// A talent of a mercenary card. What it gives grows with the stars of the card.
struct Vo_Tianfu_Class {
  int id = 0;

  explicit Vo_Tianfu_Class(int id);

  int GetFactor(int star) const;  // added to the attribute that `row->type` numbers, see RefreshTalent
  std::string GetFullDesc(int star) const;
  std::string GetIcon() const;
  std::string GetNameIcon() const;

  Row<data::TalentRow> row;
};
