// What screens do all the time: texts that change, windows that open and close, frames that nobody sees.
#include <benchmark/benchmark.h>

#include "../tests/engine/world.h"
#include "engine/label.h"
#include "engine/nineslice.h"

namespace {

using namespace action;

// A window as the game has them: a frame, and rows of a panel, an icon and two texts.
std::shared_ptr<Node> window(int nodes) {
  auto pane = Layer::create({600, 400});
  for (int i = 0; i < nodes / 4; ++i) {
    const Point place{100 + 250.0F * static_cast<float>(i % 2), 10.0F * static_cast<float>(i)};
    auto row = NineSlice::create("panel.png", {240, 40});
    row->setPosition(place);
    pane->addChild(row);
    row->addChild(Sprite::create("icon.png"), 1);
    for (const char* text : {"强化等级", "12345"}) {
      auto label =
          Label::create(text, {.size = 16, .box = {80, 20}, .align = Align::center, .edge = Edge::outline});
      label->setPosition(120, 20);
      row->addChild(label);
    }
  }
  return pane;
}

struct Screenful : World {
  Screenful() {
    const auto texture = std::make_shared<Texture>(Image::blank(64, 64, {200, 160, 90, 255}));
    for (const char* name : {"panel.png", "icon.png"}) {
      spriteFrames->add(name, SpriteFrame::of(texture, {0, 0, 48, 48}));
    }
  }
};

void textChanges(benchmark::State& state) {
  Screenful world;
  auto label = Label::create("", {.size = 18, .edge = Edge::outline});
  world.scene->addChild(label);
  int number = 0;
  for (auto _ : state) label->setString(std::to_string(++number) + "金币");
  state.SetItemsProcessed(state.iterations());
}

// The same with the drawing: a hundred counters, all of which change with every frame.
void drawnTextChanges(benchmark::State& state) {
  Screenful world;
  std::vector<std::shared_ptr<Label>> labels;
  for (int i = 0; i < 100; ++i) {
    labels.push_back(Label::create("", {.size = 18, .edge = Edge::outline}));
    labels.back()->setPosition(static_cast<float>(100 + (i - i % 20) * 7),
                               static_cast<float>(20 + i % 20 * 23));
    world.scene->addChild(labels.back());
  }
  int number = 0;
  for (auto _ : state) {
    for (const auto& label : labels) label->setString(std::to_string(++number) + "金币");
    screen->picture();
  }
  state.SetItemsProcessed(number);
}

void windowOf200Nodes(benchmark::State& state) {
  Screenful world;
  for (auto _ : state) {
    auto pane = window(200);
    world.scene->addChild(pane);
    pane->removeFromParent();
  }
}

// 500 nodes, a fifth of which move; a minute of it is 3600 frames.
void hiddenFrame(benchmark::State& state) {
  Screenful world;
  auto pane = window(500);
  world.scene->addChild(pane);
  for (const auto& row : pane->getChildren()) {
    row->runAction(forever(sequence({moveBy(1, {5, 0}), moveBy(1, {-5, 0})})));
  }
  for (auto _ : state) director->step();
}

void drawnFrame(benchmark::State& state) {
  Screenful world;
  world.scene->addChild(window(500));
  for (auto _ : state) screen->picture();
}

}  // namespace

BENCHMARK(textChanges);
BENCHMARK(drawnTextChanges)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
BENCHMARK(windowOf200Nodes)->Unit(benchmark::kMicrosecond);
BENCHMARK(hiddenFrame)->Unit(benchmark::kMicrosecond);
BENCHMARK(drawnFrame)->Unit(benchmark::kMillisecond)->UseRealTime();

BENCHMARK_MAIN();
