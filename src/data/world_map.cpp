#include "data/world_map.h"

#include <cmath>

#include "data/point.h"
#include "data/tables.h"

namespace data {

static constexpr float kIconRadius = 44;  // no dots below an icon
static constexpr float kDotStep = 21;
static constexpr float kBend = 0.16f;  // how far a way swings out, as a share of its length

// The icons of one chapter, from its own left edge.
struct MapPage {
  int id = 0;
  std::vector<Point> normal, elite;  // `elite` ends with the devil's and the reward copy
  std::vector<int> boss;             // boss icon of each normal copy, 0 for none
};

static void read(Cells& in, MapPage& row) {
  in("id", row.id)("normal", row.normal)("elite", row.elite)("boss", row.boss);
  if (row.normal.size() != 12 || row.boss.size() != 12 || row.elite.size() != 5)
    in.fail("has not every icon");
}

// Dots on an arc between two icons. Ways bend left and right in turn.
static std::vector<Point> way(Point from, Point to, bool left) {
  const Point along = to - from;
  const float length = along.length();
  const Point aside = Point{-along.y, along.x} * (left ? kBend : -kBend);
  const int steps = static_cast<int>(std::lround((length - 2 * kIconRadius) / kDotStep));
  std::vector<Point> dots;
  for (int i = 0; i <= steps; ++i) {
    const float t = (kIconRadius + i * (length - 2 * kIconRadius) / std::max(steps, 1)) / length;
    dots.push_back(from + along * t + aside * (4 * t * (1 - t)));
  }
  return dots;
}

static std::vector<WorldMapRow> wholeMap() {
  std::vector<WorldMapRow> normal, elite;
  for (const MapPage& page : tables->get<MapPage>("world_map_page")) {
    const Point edge{(page.id - 1) * kWorldMapPage, 0};
    for (int i = 0; i < 12; ++i)
      normal.push_back({1001 + 12 * (page.id - 1) + i, edge + page.normal[i], {}, page.boss[i]});
    const int ids[] = {1998 + 3 * page.id, 1999 + 3 * page.id, 2000 + 3 * page.id, 3000 + page.id,
                       4000 + page.id};
    for (int i = 0; i < 5; ++i) {
      elite.push_back({ids[i], edge + page.elite[i], {}, 0});
      if (i) (&elite.back())[-1].pathSpot = way(page.elite[i - 1] + edge, page.elite[i] + edge, i % 2);
    }
  }
  for (std::size_t i = 1; i < normal.size(); ++i)
    normal[i - 1].pathSpot = way(normal[i - 1].position, normal[i].position, i % 2);
  normal.insert(normal.end(), elite.begin(), elite.end());
  return normal;
}

static void read(Cells& in, BossIconRow& row) {
  in("id", row.id)("copyicon", row.copyicon)("mapicon", row.mapicon);
}

const Table<WorldMapRow>& world_map() { return tables->made("world_map", wholeMap); }
const Table<BossIconRow>& bossicon() { return tables->get<BossIconRow>("bossicon"); }

}  // namespace data
