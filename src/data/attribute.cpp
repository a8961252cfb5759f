/*
 * Reads how attributes are shown; percent falls back to false, so plain numbers need no entry.
 */
#include "data/attribute.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, AttributeRow& row) {
  in("id", row.id)("name", row.name)("icon", row.icon)("percent", row.percent, false);
}

const Table<AttributeRow>& attribute() { return tables->get<AttributeRow>("attribute"); }

}  // namespace data
