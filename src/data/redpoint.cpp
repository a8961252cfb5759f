/*
 * Reads the red dots and finds one by its name. The search walks the rows in order, so the first
 * of equal names wins.
 */
#include "data/redpoint.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, RedpointRow& row) { in("id", row.id)("name", row.name)("desc", row.desc); }

const Table<RedpointRow>& redpoint() { return tables->get<RedpointRow>("redpoint"); }

const RedpointRow* redpoint_named(std::string_view name) {
  for (const auto& row : redpoint()) {
    if (row.name == name) return &row;
  }
  return nullptr;
}

}  // namespace data
