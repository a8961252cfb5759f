#pragma once

#include <string>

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

const Table<RandCopyRow>& rand_copy_base();

}  // namespace data
