#include "battle/map/encounter.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "battle/map/maprecipes.h"
#include "battle/map/terrain.h"
#include "config/kinds.h"
#include "data/monster.h"
#include "data/random_copy.h"
#include "engine/random.h"
#include "zarn/error.h"
#include "zarn/format.h"

namespace {

// Rows of monster_role.
constexpr int kLeaderRole = 15, kBossRole = 16, kDevilRole = 17, kStatueRole = 18, kGreatStatueRole = 19;
constexpr int kStatueKind = 9001;

constexpr float kFirstPack = 850;                 // out of sight of the start
constexpr float kShoulder = 75;                   // between two monsters of a group
constexpr float kDrop = 20, kFlightHeight = 110;  // above the ground, where a walker and a flyer appear
constexpr float kBossField = 1300;                // the level stretch at the end of a boss's map
constexpr float kBossFromEnd = 600;
constexpr float kLedgeReach = 270;  // how far a marksman goes for a ledge

template <class Row>
const Row& rowOf(const data::Table<Row>& table, int id, const char* lacking) {
  const Row* row = table.find(id);
  if (!row) throw zarn::Error(zarn::format("%s %d", lacking, id));
  return *row;
}

// Places the monsters of one map.
class Muster {
 public:
  Muster(MapLayout& map, const data::CopyRow& copy, int sub, const Terrain& terrain, Random& random)
      : map_(map),
        copy_(copy),
        terrain_(terrain),
        random_(random),
        kinds_(rowOf(map_lineup(), copy.id, "map_lineup: no row for copy").kinds),
        apart_(rowOf(map_lineup(), copy.id, "map_lineup: no row for copy").apart),
        ledges_(terrain.ledges()),
        turn_(sub - 1) {}

  // Groups between two places. Each is a pack of the commonest kind or the second, and one of the others.
  void groups(float from, float to) {
    const int count = static_cast<int>(std::ceil((to - from) / apart_)) + 1;
    for (int i = 0; i < count; ++i, ++turn_) {
      float x = std::lerp(from, to, count > 1 ? static_cast<float>(i) / static_cast<float>(count - 1) : 0);
      x = pack(kinds_[turn_ % 3 == 2 && kinds_.size() > 2 ? 1 : 0], x + static_cast<float>(random_(-40, 40)));
      if (kinds_.size() > 1) pack(kinds_[kinds_.size() - 1 - turn_ % (kinds_.size() - 1)], x);
    }
  }

  // Waves repeat what stands on the map, so where there are portals only the first two kinds do.
  void nest(float from, float to, int portals) {
    for (int i = 0; i < 3; ++i)
      pack(kinds_[i % 2 % kinds_.size()], std::lerp(from, to, static_cast<float>(i) / 2));
    for (int i = 0; i < portals; ++i) {
      const float x = std::lerp(to, from, static_cast<float>(i) / static_cast<float>(portals));
      map_.monsterenter.push_back({x, terrain_.heightAt(x) + kDrop});
    }
  }

  void boss() {
    const bool great = copy_.boss_type >= data::kFirstBossKind;
    const int role = !great ? kLeaderRole : copy_.copy_type == data::kDevilCopy ? kDevilRole : kBossRole;
    place(copy_.boss_type, role, {map_.width - kBossFromEnd, terrain_.floor()});
  }

  // The last one is the boss, whose bar a reward copy shows from the start.
  void statues() {
    for (const auto& [part, role] :
         {std::pair{0.3F, kStatueRole}, {0.56F, kStatueRole}, {0.82F, kGreatStatueRole}})
      place(kStatueKind, role, {part * map_.width, terrain_.heightAt(part * map_.width)});
  }

 private:
  // Returns where the next pack may begin.
  float pack(int kind, float x) {
    const PackRow& pack = rowOf(map_pack(), kind, "map_pack: no row for monster");
    const bool ranged =
        rowOf(data::monster_base(), kind, "monster_base: no row for monster").attack_range_type != 0;
    for (int i = 0; i < pack.count; ++i, x += kShoulder) {
      const auto ledge = ranged ? takeLedge(x) : std::nullopt;
      place(kind, pack.role, ledge.value_or(Point{x, terrain_.heightAt(x)}));
    }
    return x;
  }

  // The nearby ledge of the lower tier, unless somebody stands on it already.
  std::optional<Point> takeLedge(float x) {
    const auto ledge = std::ranges::find_if(
        ledges_, [&](Point at) { return at.x > kFirstPack && std::abs(at.x - x) < kLedgeReach; });
    if (ledge == ledges_.end() || ledge->y > terrain_.ledges().front().y) return std::nullopt;
    const Point taken = *ledge;
    ledges_.erase(ledge);
    return taken;
  }

  void place(int kind, int role, Point ground) {
    const bool flies = rowOf(data::monster_base(), kind, "monster_base: no row for monster").canfly;
    map_.monster.push_back(
        {kind, 1000 * (copy_.id - 1000) + role, ground + Point{0, flies ? kFlightHeight : kDrop}});
  }

  MapLayout& map_;
  const data::CopyRow& copy_;
  const Terrain& terrain_;
  Random& random_;
  const std::vector<int>& kinds_;
  const float apart_;
  std::vector<Point> ledges_;  // that are still free
  std::size_t turn_;           // counts the groups, so that each has other kinds
};

// Rows along the ground and arcs to jump through, in turn, and a row on each ledge.
void addLoot(MapLayout& map, const data::RandomResource& resource, const Terrain& terrain) {
  constexpr float kChestHeight = 45, kArcHeight = 120, kLedgeSpacing = 60, kFirst = 450, kLastFromEnd = 450;
  constexpr int kRow = 7;
  for (const Point ledge : terrain.ledges())
    for (const float side : {-1.0F, 0.0F, 1.0F})
      map.loot.push_back({resource.type, ledge + Point{side * kLedgeSpacing, kChestHeight}});

  const int rest = resource.one_cnt - static_cast<int>(map.loot.size());
  for (int i = 0; i < rest; ++i) {
    const float x =
        std::lerp(kFirst, map.width - kLastFromEnd, static_cast<float>(i) / static_cast<float>(rest));
    const float arc = std::sin(std::numbers::pi_v<float> * static_cast<float>(i % kRow) / (kRow - 1));
    const float lift = i / kRow % 2 ? arc * kArcHeight : 0;
    map.loot.push_back({resource.type, {x, terrain.heightAt(x) + kChestHeight + lift}});
  }
}

}  // namespace

Encounter chooseEncounter(const data::CopyRow& copy, int sub, Random& random) {
  if (copy.copy_type == data::kRandomCopy) return Encounter::loot;
  if (copy.copy_type == data::kRewardCopy) return Encounter::treasury;
  if (copy.map.at(sub - 1).pass_mode == TYPE_COPY_CLEAR_LIVE) return Encounter::siege;
  if (copy.boss_type && sub == std::ssize(copy.map)) return Encounter::boss;
  if (rowOf(map_lineup(), copy.id, "map_lineup: no row for copy").plain) return Encounter::packs;
  const int draw = random(100);
  return draw <= 55 ? Encounter::packs : draw <= 85 || sub == 1 ? Encounter::ambush : Encounter::nest;
}

float levelFrom(Encounter encounter, float width) {
  constexpr float kPortalField = 400;
  return width - (encounter == Encounter::boss ? kBossField : kPortalField);
}

void addEncounter(MapLayout& map, Encounter encounter, const data::CopyRow& copy, int sub,
                  const Terrain& terrain, Random& random) {
  if (encounter == Encounter::loot)
    return addLoot(map, rowOf(data::rand_copy_base(), copy.id, "rand_copy_base: no row for copy").resource,
                   terrain);

  constexpr float kGroupWidth = 455;
  constexpr float kAmbush = 650, kFirstAmbusher = 1200;  // out of sight when the way back closes
  const float lastGroup = map.width - Terrain::kRoomAtEnds - kGroupWidth;
  Muster muster(map, copy, sub, terrain, random);
  if (encounter == Encounter::ambush || encounter == Encounter::nest) map.region = {kAmbush, map.width};
  switch (encounter) {
    case Encounter::ambush:
      return muster.groups(kFirstAmbusher, lastGroup);
    case Encounter::nest:
      return muster.nest(kFirstAmbusher, lastGroup, 1);
    case Encounter::siege:
      return muster.nest(kFirstPack, lastGroup, 2);
    case Encounter::boss:
      muster.groups(kFirstPack, std::max(kFirstPack, map.width - kBossField - kGroupWidth - 50));
      return muster.boss();
    case Encounter::treasury:
      muster.groups(kFirstPack, lastGroup);
      return muster.statues();
    default:
      return muster.groups(kFirstPack, lastGroup + 20);
  }
}
