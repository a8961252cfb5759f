/*
 * Reads the building sites and the landscape's layers. A layer takes in its sprites as a nested
 * list, and the Points in both kinds of row need the reader from data/point.h.
 */
#include "data/manor_field.h"

#include "data/point.h"
#include "data/tables.h"

namespace data {

static void read(Cells& in, ManorSiteRow& row) {
  in("id", row.id)("figure", row.figure)("at", row.at)("name", row.name);
}

static void read(Cells& in, ManorSprite& sprite) {
  in("frame", sprite.frame)("at", sprite.at)("scale", sprite.scale, 1);
  // A sprite that leaves these out has no motions and 0 seconds.
  in("moves", sprite.moves, {})("way", sprite.way, {})("seconds", sprite.seconds, 0);
}

static void read(Cells& in, ManorLayerRow& row) {
  in("id", row.id)("speed", row.speed, 1)("sprites", row.sprites);
}

const Table<ManorSiteRow>& manor_site() { return tables->get<ManorSiteRow>("manor_site"); }
const Table<ManorLayerRow>& manor_landscape() { return tables->get<ManorLayerRow>("manor_landscape"); }

}  // namespace data
