#pragma once

#include "data/magic.h"
#include "valueobject/jobtimer.h"
#include "valueobject/row.h"

namespace pb::role {
class Update_Magic;
}

// A curse item of the player, made in the territory and used up in raids.
struct Vo_Zhouwu_Class {
  int id = 0;
  int level = 0;  // its stars
  int count = 0;
  JobTimer remain;  // of the star advance that runs

  void Update(const pb::role::Update_Magic& message);

  Row<data::MagicRow> row;
};
