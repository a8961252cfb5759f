#pragma once

#include <string>
#include <vector>

#include "data/table.h"

namespace data {

// What reaching a star takes at the advance institute.
struct StarCost {
  int advance_institute_level = 0;
  int silver = 0;
  int time = 0;  // seconds
};

// A curse item, made in the curse-item factory and used in raids.
struct MagicRow {
  int id = 0;
  std::string name;
  std::string desc;      // a format for the one number that `duration` gives for a star
  std::string duration;  // name of the operation that computes the effect
  int buff = 0;          // 0 = none
  int icon = 0;
  int jewel = 0, time = 0;      // price and seconds of making one
  std::vector<StarCost> child;  // of stars 1 to 5
};

const Table<MagicRow>& magic_upgrade();

}  // namespace data
