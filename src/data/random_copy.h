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

struct RandResourceRow {
  int id = 0, amount = 0;
  std::string type;
};

struct RandomStrategyCopies {
  std::string id;  // the resource
  std::vector<int> copies;
};

// Which random copies heroes of some levels meet; the last band has no upper end.
struct RandomStrategyRow {
  int id = 0, factor = 0;
  std::vector<int> level;
  std::vector<RandomStrategyCopies> copy_info;
};

const Table<RandCopyRow>& rand_copy_base();
const Table<RandResourceRow>& rand_resource_config();
const Table<RandomStrategyRow>& random_strategy();

}  // namespace data
