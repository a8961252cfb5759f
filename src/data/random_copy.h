#pragma once

#include <string>
#include <vector>

#include "data/table.h"

namespace data {

// What lies about in a random copy.
struct RandomResource {
  std::string type;  // "silver", "jewel" or "element"
  int one_cnt = 0, total_cnt = 0;
};

struct RandCopyRow {
  int id = 0, chapter_id = 0, number = 0;
  RandomResource resource;
};

struct ResourceCopies {
  std::string type;
  std::vector<int> copies;
};

// How much richer finds are for heroes of these levels; the last band has no end.
struct RandomStrategyRow {
  int id = 0, factor = 0;
  std::vector<int> level;
  std::vector<ResourceCopies> copy_info;  // unused: any copy of the chapters that the player knows is drawn
};

const Table<RandCopyRow>& rand_copy_base();
const Table<RandomStrategyRow>& random_strategy();

int worthOfOne(const RandomResource& lying, int heroLevel);  // what a hero of that level gets for each find

}  // namespace data
