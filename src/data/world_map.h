#pragma once

#include <string>
#include <vector>

#include "data/table.h"
#include "engine/geometry.h"

namespace data {

// Where a copy lies on the world map, in points from the left edge of chapter 1, and the dots of the way that
// leads on from it.
struct WorldMapRow {
  int id = 0;
  Point position;
  std::vector<Point> pathSpot;
  int bossType = 0;  // row of bossicon(); 0 for the plain icon
};

struct BossIconRow {
  int id = 0;
  std::string copyicon, mapicon;
};

inline constexpr float kWorldMapPage = 800;  // width of a chapter

const Table<WorldMapRow>& world_map();
const Table<BossIconRow>& bossicon();

}  // namespace data
