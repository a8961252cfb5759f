/*
 * Reads the speeds and body types of fighters from two tables, where a column given a third
 * argument falls back to that value when a row leaves it out.
 */
#include "data/fighter.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, CharacterSpeedRow& row) {
  in("id", row.id)("walk", row.walk, 0)("attack", row.attack, {});
}

// No column has a fallback here, so a row spells out even the flags that BodyTypeRow initialises.
static void read(Cells& in, BodyTypeRow& row) {
  in("id", row.id)("attack", row.attack)("knock", row.knock)("hurt", row.hurt)("big", row.big);
  in("hurt_effect_zoom", row.hurt_effect_zoom);
}

const Table<CharacterSpeedRow>& character_speed() {
  return tables->get<CharacterSpeedRow>("character_speed");
}
const Table<BodyTypeRow>& body_type() { return tables->get<BodyTypeRow>("body_type"); }

}  // namespace data
