// Windows open at a tap: building and dropping one has to fit easily into a frame.
#include <benchmark/benchmark.h>

#include "../tests/ui/world.h"
#include "engine/nineslice.h"
#include "ui/customtableview.h"
#include "ui/liteframe.h"

namespace {

// Both callers add "bench" to the search paths before they ask for this layout.
std::shared_ptr<LiteFrame> window() { return layouts->create<LiteFrame>("bench", "window"); }

void buildAndDrop(benchmark::State& state) {
  const UiWorld world;
  files->addSearchPath("bench");
  // This window is closed without ever having been in a scene, so the difference from openAndClose
  // is the cost of adding and removing it.
  for (auto _ : state) window()->CloseFrame();
}
BENCHMARK(buildAndDrop)->Unit(benchmark::kMicrosecond);

void openAndClose(benchmark::State& state) {
  const UiWorld world;
  files->addSearchPath("bench");
  for (auto _ : state) {
    // The pointer keeps the window alive until the end of the iteration, even when closing takes
    // it out of the scene.
    const auto opened = window();
    world.scene->addChild(opened, 10001);
    opened->CloseFrame();
  }
}
BENCHMARK(openAndClose)->Unit(benchmark::kMicrosecond);

// A thousand rows, of which a few are seen: a finger moves them, drawing comes on top.
void scroll(benchmark::State& state) {
  const UiWorld world;
  const auto list = CustomTableView::create({700, 400}, {});
  world.scene->addChild(list);
  // Cells of 350 fit twice into the width of 700, so 2000 of them make 1000 rows of 80, or 80,000
  // points.
  list->AddCell({.total = 2000,
                 .size = {350, 80},
                 .make =
                     [](const auto&) {
                       const auto item = Layer::create({350, 80});
                       item->addChild(NineSlice::create("ui_bg026.png", {340, 74}));
                       for (const char* name : {"name", "power"}) {
                         const auto label = Label::create("", {.size = 16, .edge = Edge::outline});
                         // The update below finds the labels by these names, so both places have
                         // to change together.
                         label->setName(name);
                         item->addChild(label);
                       }
                       return item;
                     },
                 .update =
                     [](Node& item, int index, auto&) {
                       item.get<Label>("name")->setString("风暴骑士" + std::to_string(index));
                       item.get<Label>("power")->setString(std::to_string(index * 37));
                     }});
  float way = 12;  // points a frame
  for (auto _ : state) {
    const Point offset = list->getContentOffset() + Point{0, way};
    // The lower end is the height of 80,000 less the 400 in view. Turning round at both ends keeps
    // the list moving, however many iterations are run.
    if (offset.y > 0 || offset.y < -79'600) way = -way;
    list->setContentOffset(offset);
    director->step();
  }
}
BENCHMARK(scroll)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
