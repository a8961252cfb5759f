/*
 * Reads what the tavern can draw: pools of mercenaries and the cards of three stages. The stages
 * share one row type and one reader and differ only in the name of their table.
 */
#include "data/pump.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, PumpPoolRow& row) {
  in("id", row.id)("stage", row.stage)("pro", row.pro)("mer_id", row.mer_id);
}

static void read(Cells& in, PumpCardRow& row) {
  // Cards that need no `item`, `quality` or `prefix` may leave them out and get 0.
  in("id", row.id)("type", row.type)("item", row.item, 0)("cnt", row.cnt)("quality", row.quality, 0);
  in("prefix", row.prefix, 0)("desc", row.desc)("pro", row.pro);
}

const Table<PumpPoolRow>& pump_mer() { return tables->get<PumpPoolRow>("pump_mer"); }
const Table<PumpCardRow>& pump_stage1() { return tables->get<PumpCardRow>("pump_stage1"); }
const Table<PumpCardRow>& pump_stage2() { return tables->get<PumpCardRow>("pump_stage2"); }
const Table<PumpCardRow>& pump_stage3() { return tables->get<PumpCardRow>("pump_stage3"); }

}  // namespace data
