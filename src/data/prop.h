#pragma once

#include <string>
#include <vector>

#include "data/table.h"

namespace data {

struct PropReward {
  std::string name, type;
  int num = 0;
};

// A thing in the bag that is used up. `reward` is what one piece gives; readers take the first entry.
struct PropRow {
  int id = 0;
  std::string name, alias, describe, icon, small_icon, source;
  int quality = 0;
  bool used_direct = false;  // from the bag
  std::vector<PropReward> reward;
};

const Table<PropRow>& prop();

}  // namespace data
