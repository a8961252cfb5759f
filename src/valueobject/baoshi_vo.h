#pragma once

#include <string>

#include "data/gem.h"
#include "formula/attributes.h"
#include "valueobject/row.h"

namespace pb {
class Stack;
}

// A gem, set in a piece of equipment or as many as the bag holds.
struct Vo_Baoshi_Class {
  int id = 1;
  int count = 0;  // in the bag

  Vo_Baoshi_Class() = default;
  explicit Vo_Baoshi_Class(int id, int count = 0);
  void Update(const pb::Stack& message);

  Attributes GetAdd() const;
  double GetPower() const;
  Row<data::GemLevelRow> GetUpgradeInfo() const;  // what raising it one level takes
  Row<data::GemRow> GetNextGem() const;           // none for a gem of the highest level
  bool CanInsertPos(int type, int hole) const;    // from the bag into an empty hole of a piece of that type
  std::string GetIconFileName() const;

  Row<data::GemRow> row;
};
