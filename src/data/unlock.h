#pragma once

#include <string>
#include <vector>

#include "data/table.h"

namespace data {

// Functions of the game that open together, and how the player is told. A group without icons opens silently.
struct FunctionOpenRow {
  int id = 0;
  std::string title, desc;
  int way = 0;  // 1 a window with all icons, 0 one with the first
  std::vector<int> func;
  std::vector<std::string> icon, word;  // pictures and their captions, without ".png"
  std::vector<std::string> timing;      // where the window waits to be shown: "territory" or "worldmap"
  int manor_level = 0, finish_copy = 0, role_min_level = 0;  // what opens the group; 0 for what doesn't count
  int guide_step = 0;
};

const Table<FunctionOpenRow>& function_open();

}  // namespace data
