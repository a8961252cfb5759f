#include "data/random_copy.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, RandomResource& resource) {
  in("type", resource.type)("one_cnt", resource.one_cnt, 50)("total_cnt", resource.total_cnt, 100);
}

static void read(Cells& in, RandCopyRow& row) {
  in("id", row.id)("chapter_id", row.chapter_id)("number", row.number)("resource", row.resource);
}

static void read(Cells& in, RandResourceRow& row) {
  in("id", row.id)("amount", row.amount)("type", row.type);
}

static void read(Cells& in, RandomStrategyCopies& row) { in("id", row.id)("copies", row.copies); }

static void read(Cells& in, RandomStrategyRow& row) {
  in("id", row.id)("level", row.level)("factor", row.factor)("copy_info", row.copy_info);
}

const Table<RandCopyRow>& rand_copy_base() { return tables->get<RandCopyRow>("rand_copy_base"); }
const Table<RandResourceRow>& rand_resource_config() {
  return tables->get<RandResourceRow>("rand_resource_config");
}
const Table<RandomStrategyRow>& random_strategy() {
  return tables->get<RandomStrategyRow>("random_strategy");
}

}  // namespace data
