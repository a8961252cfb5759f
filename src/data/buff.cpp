/*
 * Reads buffs together with the nested effect that shows them; chance, both intervals and effect
 * may be absent, but a given effect must have all four columns.
 */
#include "data/buff.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, BuffEffect& effect) {
  in("align", effect.align)("dx", effect.dx)("dy", effect.dy)("name", effect.name);
}

static void read(Cells& in, BuffRow& row) {
  in("id", row.id)("name", row.name)("type", row.type)("fire_odds", row.fire_odds, "")("param", row.param);
  in("interval", row.interval, 0)("tick_interval", row.tick_interval, 0)("effect", row.effect, {});
}

const Table<BuffRow>& buff_base() { return tables->get<BuffRow>("buff_base"); }

}  // namespace data
