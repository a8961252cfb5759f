#include "data/world_map.h"

#include <cmath>

#include "data/copy.h"
#include "data/point.h"
#include "data/tables.h"

namespace data {

static constexpr float kIconRadius = 38;  // no dots below an icon
static constexpr float kDotStep = 15;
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

static void read(Cells& in, WorldMapRow& row) {
  in("id", row.id)("position", row.position)("pathSpot", row.pathSpot, {})("bossType", row.bossType, 0);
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

// Lays the dots from each icon to the next, in chains of that many icons.
static void join(std::vector<WorldMapRow>& icons, std::size_t chain) {
  for (std::size_t i = 1; i < icons.size(); ++i)
    if (i % chain) icons[i - 1].pathSpot = way(icons[i - 1].position, icons[i].position, i % 2);
}

static std::vector<WorldMapRow> wholeMap() {
  std::vector<WorldMapRow> normal, elite;
  for (const MapPage& page : tables->get<MapPage>("world_map_page")) {
    const Point edge{(page.id - 1) * kWorldMapPage, 0};
    for (int i = 0; i < 12; ++i)
      normal.push_back({copyId(kNormalCopy, page.id, i + 1), edge + page.normal[i], {}, page.boss[i]});
    const int ids[] = {copyId(kEliteCopy, page.id, 1), copyId(kEliteCopy, page.id, 2),
                       copyId(kEliteCopy, page.id, 3), copyId(kDevilCopy, page.id),
                       copyId(kRewardCopy, page.id)};
    for (int i = 0; i < 5; ++i) elite.push_back({ids[i], edge + page.elite[i], {}, 0});
  }
  join(normal, normal.size());
  join(elite, 5);
  normal.insert(normal.end(), elite.begin(), elite.end());
  return normal;
}

static void read(Cells& in, BossIconRow& row) {
  in("id", row.id)("copyicon", row.copyicon)("mapicon", row.mapicon);
}

const Table<WorldMapRow>& world_map() { return tables->made("world_map", wholeMap); }
const Table<BossIconRow>& bossicon() { return tables->get<BossIconRow>("bossicon"); }

}  // namespace data
