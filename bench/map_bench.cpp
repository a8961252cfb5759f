// Building a battle map with its monsters. Textures are read when they are first drawn, so none is.
#include <benchmark/benchmark.h>

#include "../tests/battle/arena.h"
#include "battle/map/mapgenerator.h"
#include "proxy/resourceproxy.h"

namespace {

// The one with the most sprites and monsters, where a monster counts as much as the parts of its figure.
FightData::Map largestMap() {
  constexpr std::size_t kPartsOfAMonster = 20;
  FightData::Map largest;
  std::size_t most = 0;
  for (const data::CopyRow& copy : data::copy_config()) {
    for (int sub = 1; sub <= std::ssize(copy.map); ++sub) {
      const MapLayout& map = mapLayout(copy.id, sub);
      const std::size_t size = kPartsOfAMonster * map.monster.size() + map.back_scene.size() +
                               map.middle_mid_scene.size() + map.middle_front_scene.size() +
                               map.middle_scene.size() + map.front_scene.size();
      if (size <= most) continue;
      most = size;
      largest = {copy.id, sub};
    }
  }
  return largest;
}

void buildLargestMap(benchmark::State& state) {
  const Arena arena;
  const FightData::Map name = largestMap();
  const int land = mapLayout(name.copy_id, name.copy_sub_id).resource;
  for (const auto* sheets : Vo_Fuben_Class(name.copy_id).GetMapResource(name.copy_sub_id, land))
    resourceProxy->LoadMapResource(sheets->name, sheets->num);

  for (auto _ : state) {
    const MapLayout map = generateMap(name.copy_id, name.copy_sub_id).value();
    FightData fight{.layout = &map, .isSchedule = true, .role = arena.fight.role};
    for (const MapMonster& monster : map.monster)
      fight.monster.push_back(
          {std::make_shared<Vo_Guaiwu_Class>(monster.monsterId, monster.attrId), monster.position});
    Battlefield::Create(fight)->Dispose();
    state.counters["monsters"] = static_cast<double>(map.monster.size());
  }
}

}  // namespace

BENCHMARK(buildLargestMap)->Unit(benchmark::kMillisecond);
BENCHMARK_MAIN();
