#pragma once

#include <string>
#include <vector>

#include "data/table.h"

namespace data {

// Whom the mercenary card of a tavern stage can be. The `pro` of a stage's pools, in percent, add up to 100.
struct PumpPoolRow {
  int id = 0, stage = 0, pro = 0;
  std::vector<int> mer_id;
};

// A card of the tavern's draw. nth(row.pro, index), index 1 to 9, is its weight; 0 is never drawn.
struct PumpCardRow {
  int id = 0;
  std::string type, desc;
  int item = 0;  // mercenary, equipment or prop; 0 where the type needs none
  int cnt = 0;   // percent of the coins for "silver", otherwise pieces
  int quality = 0, prefix = 0;
  std::vector<int> pro;
};

const Table<PumpPoolRow>& pump_mer();
const Table<PumpCardRow>& pump_stage1();
const Table<PumpCardRow>& pump_stage2();
const Table<PumpCardRow>& pump_stage3();

}  // namespace data
