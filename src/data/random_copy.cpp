#include "data/random_copy.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, RandomResource& resource) {
  in("type", resource.type)("one_cnt", resource.one_cnt, 50)("total_cnt", resource.total_cnt, 100);
}

static void read(Cells& in, RandCopyRow& row) {
  in("id", row.id)("chapter_id", row.chapter_id)("number", row.number)("resource", row.resource);
}

const Table<RandCopyRow>& rand_copy_base() { return tables->get<RandCopyRow>("rand_copy_base"); }

}  // namespace data
