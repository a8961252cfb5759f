#pragma once

#include "data/table.h"

namespace data {

// A box that arena points buy.
struct ArenaBoxRow {
  int id = 0;
  int need_point = 0;
  int drop_num = 0;  // things in it
};

// A factor on what a raid brings. `id` is the raider's castle level less the rival's, from -3 to 4.
struct PlunderFactor {
  int id = 0;
  double punish = 0;
};

// What a search for a rival costs.
struct PlunderMatchCost {
  int id = 0;
  int times = 0;  // searches at that price
  int plunder_token = 0;
};

const Table<ArenaBoxRow>& arena_box_base();
const Table<PlunderMatchCost>& plunder_match_cost();
const Table<PlunderFactor>& plunder_resource();

// The arena points that the holder of a rank gets every hour; 0 beyond the last that gets any.
int arena_rank(int rank);

int tokensPerMatch();  // plunder tokens for each search

}  // namespace data
