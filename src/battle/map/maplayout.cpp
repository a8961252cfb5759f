/*
 * Reads map layouts from table cells and hands out the layout of a folder and sub-map. A lookup
 * goes through data::tables, which calls generateMap for a map that it has to make. findMapLayout
 * answers null for a map that does not exist, and mapLayout turns that into an error.
 */
#include "battle/map/maplayout.h"

#include <algorithm>

#include "battle/map/mapcells.h"
#include "battle/map/mapgenerator.h"
#include "data/tables.h"
#include "zarn/error.h"
#include "zarn/format.h"

// Scale falls back to 1, and flips and rotation to none; name and position are given no default.
static void read(data::Cells& in, MapSprite& sprite) {
  in("name", sprite.name)("position", sprite.position)("scaleX", sprite.scaleX, 1)("scaleY", sprite.scaleY,
                                                                                   1);
  in("isFlipX", sprite.isFlipX, false)("isFlipY", sprite.isFlipY, false)("rotation", sprite.rotation, 0);
}

static void read(data::Cells& in, MapMonster& monster) {
  in("monsterId", monster.monsterId)("attrId", monster.attrId)("position", monster.position);
}

static void read(data::Cells& in, MapLoot& loot) {
  in("resourceId", loot.resourceId)("position", loot.position);
}

void readMapContent(data::Cells& in, MapLayout& map) {
  in.maybe("monster", map.monster).maybe("monsterenter", map.monsterenter).maybe("loot", map.loot);
  in.maybe("startpoint", map.startpoint).maybe("transport", map.transport).maybe("region", map.region);
  in.maybe("wall", map.wall).maybe("platform", map.platform).maybe("halfwall", map.halfwall);
  // Puts the lower x first, whichever way it was written: 2600, 650 becomes 650, 2600.
  std::ranges::sort(map.region);
}

static void read(data::Cells& in, MapLayout& map) {
  in("width", map.width)("height", map.height).maybe("resource", map.resource);
  in.maybe("back_scene", map.back_scene).maybe("middle_mid_scene", map.middle_mid_scene);
  in.maybe("middle_front_scene", map.middle_front_scene).maybe("middle_scene", map.middle_scene);
  in.maybe("front_scene", map.front_scene);
  readMapContent(in, map);
}

const MapLayout* findMapLayout(int folder, int sub) {
  // Each map is a table of one row, so that only the maps that are played are made.
  const auto& table = data::tables->made(zarn::format("map/%d_%d", folder, sub), [folder, sub] {
    std::vector<MapLayout> rows;
    // Without a map the table stays empty, and the lookup of row 1 below gives null.
    if (auto map = generateMap(folder, sub)) rows.push_back(std::move(*map));
    return rows;
  });
  // Rows count from 1. The pointer leads into the table, so it must not outlive it.
  return data::nth(table.rows(), 1);
}

const MapLayout& mapLayout(int folder, int sub) {
  const MapLayout* map = findMapLayout(folder, sub);
  if (!map) throw zarn::Error(zarn::format("there is no map %d_%d", folder, sub));
  return *map;
}
