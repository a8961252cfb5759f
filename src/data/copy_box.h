#pragma once

#include <vector>

#include "data/reward.h"
#include "data/table.h"

namespace data {

// The cards that lie face down after a copy. What they show follows from the copy's kind and chapter.
struct CopyBoxRow {
  int id = 0;
  std::vector<Reward> normalCards, specialCards;
};

const Table<CopyBoxRow>& copy_box();

}  // namespace data
