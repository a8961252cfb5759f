// A tab of the bag opens at a tap, however much it holds.
#include <benchmark/benchmark.h>

#include "../tests/proxy/world.h"
#include "modules/baoguo/interface/itemgrid.h"
#include "modules/juese/juese_m.h"
#include "modules/zhuangbei/zhuangbei_m.h"

// The bag is filled once before the loop, so the timing covers making the grid, collecting the
// items, filling it and removing it.
static void equipmentTab(benchmark::State& state) {
  GameWorld world;
  world.owner.make<RoleModel>();
  pb::equip::OnOpenEquipList list;
  // Ids are unique, while the other values cycle with periods of 8, 5 and 3, so a combination
  // comes back only after 120 pieces. Id 8 gives equip id 101, prefix 4 and quality 3.
  for (int id = 1; id <= state.range(); ++id) {
    auto& piece = *list.add_all_bag_equip();
    piece.set_id(id);
    piece.set_equip_id(101 + id % 8);
    piece.set_prefix(1 + id % 5);
    piece.set_quality(1 + id % 3);
  }
  world.owner.make<EquipModel>().SetEquipList(list);
  for (auto _ : state) {
    const auto grid = std::make_shared<ItemGrid>(Size{780, 396}, BagTab::equipment, ItemGrid::Use::browse);
    world.scene->addChild(grid);
    grid->setItems(bagItems(BagTab::equipment));
    grid->removeFromParent();
  }
}
BENCHMARK(equipmentTab)->Arg(300)->Arg(3000)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
