#pragma once

#include <optional>

#include "battle/map/maplayout.h"

// Makes a map from its written parts (map_part), its land's recipe (map_land) and its copy's line-up
// (map_lineup). Chance is seeded by the map's name, so a map is the same in every run. Nothing when the game
// has no such map.
std::optional<MapLayout> generateMap(int folder, int sub);
