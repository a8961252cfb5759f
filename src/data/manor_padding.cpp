/*
 * Reads how far the parts around each building stand from it; any offset but the `id` may be left
 * out.
 */
#include "data/manor_padding.h"

#include "data/point.h"
#include "data/tables.h"

namespace data {

static void read(Cells& in, ManorPaddingRow& row) {
  in("id", row.id)("ani", row.ani, {})("promint_ani", row.promint_ani, {})("levelword", row.levelword, {});
  in("loading", row.loading, {})("pane", row.pane, {});
}

const Table<ManorPaddingRow>& manor_padding() { return tables->get<ManorPaddingRow>("manor_padding"); }

}  // namespace data
