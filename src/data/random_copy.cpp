#include "data/random_copy.h"

#include <algorithm>

#include "data/tables.h"

namespace data {

static void read(Cells& in, RandomResource& resource) {
  in("type", resource.type)("one_cnt", resource.one_cnt, 50)("total_cnt", resource.total_cnt, 100);
}

static void read(Cells& in, RandCopyRow& row) {
  in("id", row.id)("chapter_id", row.chapter_id)("number", row.number)("resource", row.resource);
}

static void read(Cells& in, ResourceCopies& row) { in("type", row.type)("copies", row.copies); }

static void read(Cells& in, RandomStrategyRow& row) {
  in("id", row.id)("level", row.level)("factor", row.factor)("copy_info", row.copy_info);
}

const Table<RandCopyRow>& rand_copy_base() { return tables->get<RandCopyRow>("rand_copy_base"); }
const Table<RandomStrategyRow>& random_strategy() {
  return tables->get<RandomStrategyRow>("random_strategy");
}

// All the coins of a random copy are worth some hours of the gold mine. Prices in essence hardly grow with
// the hero, so neither do its finds.
int worthOfOne(const RandomResource& lying, int heroLevel) {
  int factor = 0;
  for (const RandomStrategyRow& band : random_strategy())
    if (band.level.front() <= heroLevel) factor = band.factor;
  const int growth = lying.type == "silver" ? 10 : lying.type == "jewel" ? 2 : 0;
  return std::max(lying.one_cnt, growth * factor);
}

}  // namespace data
