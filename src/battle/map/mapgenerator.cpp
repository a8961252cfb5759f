#include "battle/map/mapgenerator.h"

#include <algorithm>
#include <array>

#include "battle/map/encounter.h"
#include "battle/map/scenery.h"
#include "battle/map/terrain.h"
#include "config/fortress.h"
#include "data/map_sheets.h"
#include "engine/random.h"
#include "zarn/error.h"
#include "zarn/format.h"

namespace {

constexpr float kFloor = 164;
constexpr float kShortMap = 2400, kUsualMap = 3200, kLongMap = 4000, kWayToAmbush = 200;
constexpr Point kStart{Terrain::kRoomAtEnds + 40, 30};    // from the left end of the floor
constexpr Point kPortal{-Terrain::kRoomAtEnds - 60, 20};  // from its right end

constexpr int kFortressLand = 1008;
constexpr int kMostFortressScreens = 6;  // one more than fortresses have, for the view of their owners
constexpr float kFortressFloor = 110;    // where a raid lays its own ground
constexpr Point kFortressStart{296, kFortressFloor + 30};
// The buildings begin at 335, and the guard beast stands at the other end.
constexpr Terrain::Room kFortressRoom{280, 40};
// A screen of buildings at its size in a raid; the way in and the guard beast's field together.
constexpr float kFortressScreen = 1005, kFortressEnds = 1340;

constexpr std::array kAllLayers = {&MapLayout::back_scene, &MapLayout::middle_mid_scene,
                                   &MapLayout::middle_front_scene, &MapLayout::middle_scene,
                                   &MapLayout::front_scene};

// A map, and what was written of it by hand.
struct Draft {
  MapLayout map;
  bool complete = false;
  std::vector<MapLayer> generated{kAllLayers.begin(), kAllLayers.end()};

  void add(const MapPartRow& part) {
    complete |= part.complete;
    const auto take = [&]<class T>(T MapLayout::*field) {
      if constexpr (requires(T list) { list.empty(); }) {
        if (!(part.layout.*field).empty()) map.*field = part.layout.*field;
      } else {
        if (part.layout.*field) map.*field = part.layout.*field;
      }
    };
    std::apply(
        [&](auto... field) { (take(field), ...); },
        std::tuple(&MapLayout::width, &MapLayout::height, &MapLayout::resource, &MapLayout::monster,
                   &MapLayout::startpoint, &MapLayout::transport, &MapLayout::monsterenter, &MapLayout::wall,
                   &MapLayout::platform, &MapLayout::halfwall, &MapLayout::region, &MapLayout::loot));

    const std::vector<SpriteRun>* runs[] = {&part.back_scene, &part.middle_mid_scene,
                                            &part.middle_front_scene, &part.middle_scene, &part.front_scene};
    for (std::size_t i = 0; i < kAllLayers.size(); ++i) {
      for (const SpriteRun& run : *runs[i]) addRun(map.*kAllLayers[i], run);
      if (!runs[i]->empty() && !part.continued) std::erase(generated, kAllLayers[i]);
    }
  }
};

Draft draftOf(const std::string& name) {
  Draft draft;
  for (const MapPartRow& part : map_part())
    if (std::ranges::find(part.maps, name) != part.maps.end()) draft.add(part);
  return draft;
}

const LandRow& landOf(int resource) {
  const LandRow* land = map_land().find(resource);
  if (!land || !data::copy_map_base().find(resource)) throw zarn::Error(zarn::format("no land %d", resource));
  return *land;
}

// Bare ground: the buildings come with the raid. Nothing stands in front of them.
MapLayout fortressMap(int screens) {
  const LandRow& land = landOf(kFortressLand);
  MapLayout map{.width = kFortressEnds + kFortressScreen * static_cast<float>(screens),
                .height = land.height,
                .resource = land.id,
                .startpoint = kFortressStart};
  const Terrain terrain(map.width, kFortressFloor, kFortressRoom);
  terrain.addOutlines(map);
  Random random(DEFENCE_MAP_FOLDER);
  addScenery(map, {&MapLayout::back_scene, &MapLayout::middle_mid_scene, &MapLayout::middle_front_scene},
             land, terrain, random);
  addScenery(map, {&MapLayout::middle_scene}, {.id = land.id}, terrain, random);
  return map;
}

// Waves need little room. A copy of few maps has long ones.
float widthOf(const data::CopyRow& copy, Encounter encounter) {
  if (encounter == Encounter::siege) return kShortMap;
  if (encounter == Encounter::nest) return kShortMap + kWayToAmbush;
  return (copy.map.size() < 3 ? kLongMap : kUsualMap) + (encounter == Encounter::ambush ? kWayToAmbush : 0);
}

MapLayout copyMap(const data::CopyRow& copy, int sub) {
  const data::SubCopy& part = copy.map[sub - 1];
  auto [map, complete, generated] = draftOf(part.name);
  if (complete) return map;

  Random random(100ULL * copy.id + sub);
  const bool scripted = copy.chapter_id == 0;  // the first battle, whose monsters are all written
  Encounter encounter = scripted ? Encounter::boss : chooseEncounter(copy, sub, random);
  if (encounter == Encounter::ambush && map.width == kShortMap) encounter = Encounter::packs;  // too short
  const LandRow& land = landOf(map.resource ? map.resource : part.res_id);
  map.resource = land.id;
  if (map.width == 0) map.width = widthOf(copy, encounter);
  if (map.height == 0) map.height = land.height;

  Terrain terrain(map.width, kFloor, {});
  terrain.shape(land, levelFrom(encounter, map.width), random);
  terrain.addOutlines(map);
  if (!map.startpoint) map.startpoint = kStart + Point{0, kFloor};
  if (!map.transport && (sub < std::ssize(copy.map) || encounter == Encounter::loot))
    map.transport = kPortal + Point{map.width, kFloor};
  if (!scripted && map.monster.empty()) addEncounter(map, encounter, copy, sub, terrain, random);
  addScenery(map, generated, land, terrain, random);
  return map;
}

}  // namespace

std::optional<MapLayout> generateMap(int folder, int sub) {
  if (folder == DEFENCE_MAP_FOLDER && sub >= 1 && sub <= kMostFortressScreens) return fortressMap(sub);
  const data::CopyRow* copy = data::copy_config().find(folder);
  if (!copy || !data::nth(copy->map, sub)) return std::nullopt;
  return copyMap(*copy, sub);
}
