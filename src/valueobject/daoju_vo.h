#pragma once

#include "data/prop.h"
#include "valueobject/row.h"

// So many of a prop.
struct Vo_Daoju_Class {
  int id = 0;
  int num = 0;

  explicit Vo_Daoju_Class(int id, int num = 0);

  const data::PropReward& get_reward() const;  // what using one piece gives

  Row<data::PropRow> row;
};
