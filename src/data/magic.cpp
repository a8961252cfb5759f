/*
 * Reads the curse items, with a nested StarCost for each star in `child`.
 */
#include "data/magic.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, StarCost& cost) {
  in("advance_institute_level", cost.advance_institute_level)("silver", cost.silver)("time", cost.time);
}

static void read(Cells& in, MagicRow& row) {
  // The text in `duration` is stored as it stands, and nothing here checks that it names an
  // operation.
  in("id", row.id)("name", row.name)("desc", row.desc)("duration", row.duration)("buff", row.buff, 0);
  in("icon", row.icon)("jewel", row.jewel)("time", row.time)("child", row.child);
}

const Table<MagicRow>& magic_upgrade() { return tables->get<MagicRow>("magic_upgrade"); }

}  // namespace data
