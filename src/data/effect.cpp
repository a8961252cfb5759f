/*
 * Reads effects, each with its own table of lines; base and growth are required, an absent ratio
 * becomes 0.
 */
#include "data/effect.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, EffectLine& line) {
  in("id", line.id)("base", line.base)("growth", line.growth)("ratio", line.ratio, 0);
}

static void read(Cells& in, EffectRow& row) { in("id", row.id)("lines", row.lines); }

const Table<EffectRow>& effect() { return tables->get<EffectRow>("effect"); }

}  // namespace data
