#pragma once

#include <string>
#include <vector>

#include "data/table.h"

namespace data {

// The sounds of one character, or of all that share its voice: nth(row.skills, slot), nth(row.attack, move).
struct MusicRow {
  int id = 0;
  std::string desc;
  std::vector<int> skills, attack;
};

const Table<MusicRow>& music();

}  // namespace data
