/*
 * Reads the battle_effects table, where one id brings a whole list of skeletons.
 */
#include "data/battle_effects.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, BattleEffectsRow& row) { in("id", row.id)("effects", row.effects); }

const Table<BattleEffectsRow>& battle_effects() { return tables->get<BattleEffectsRow>("battle_effects"); }

}  // namespace data
