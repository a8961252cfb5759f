// Scrolling a table of 1,000 rows, without the drawing. It must stay far below 200 microseconds a frame.
#include <benchmark/benchmark.h>

#include "../tests/engine/world.h"
#include "engine/label.h"
#include "engine/tableview.h"

namespace {

constexpr float kRow = 48;

std::shared_ptr<TableView> table(Node& parent) {
  auto table = TableView::create({400, 400}, {400, kRow});
  table->onCount = [] { return 1000; };
  table->onCell = [](const TableView::Filling& filling) {
    const auto& cell = filling.cell;
    for (int i = 0; filling.created && i < 4; ++i) cell->addChild(Label::create("", {.size = 16}), 0, i);
    for (const auto& child : cell->getChildren()) {
      static_cast<Label&>(*child).setString("第" + std::to_string(filling.index) + "行");
    }
  };
  parent.addChild(table);
  table->reload();
  return table;
}

// `range(0)` points a frame: a slow drag, a quick flight, and a jump of a whole view.
void scrolledFrame(benchmark::State& state) {
  World world;
  const auto view = table(*world.scene);
  const float top = view->getContentOffset().y, way = static_cast<float>(state.range(0));
  float passed = 0;
  for (auto _ : state) {
    passed = passed + way > 900 * kRow ? 0 : passed + way;
    view->setContentOffset({0, top + passed});
    director->step();
  }
}

}  // namespace

BENCHMARK(scrolledFrame)->Arg(2)->Arg(30)->Arg(400)->Unit(benchmark::kMicrosecond);
BENCHMARK_MAIN();
