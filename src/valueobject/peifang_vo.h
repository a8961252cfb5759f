#pragma once

#include "data/gem.h"
#include "valueobject/row.h"

namespace pb {
class Stack;
}

// So many runes of a level: the recipes that composing gems uses up.
struct Vo_Peifang_Class {
  int id = 1;
  int count = 0;

  void Update(const pb::Stack& message);

  Row<data::RuneRow> row;
};
