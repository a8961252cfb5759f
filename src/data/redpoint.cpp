#include "data/redpoint.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, RedpointRow& row) { in("id", row.id)("name", row.name)("desc", row.desc); }

const Table<RedpointRow>& redpoint() { return tables->get<RedpointRow>("redpoint"); }

}  // namespace data
