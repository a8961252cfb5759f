// Windows open at a tap: building and dropping one has to fit easily into a frame.
#include <benchmark/benchmark.h>

#include "../tests/ui/world.h"
#include "ui/customtableview.h"
#include "ui/liteframe.h"
#include "ui/loadingbar.h"
#include "ui/textbutton.h"
#include "ui/timeshow.h"

namespace {

// 60 elements, mixed as screens have them: mostly pictures and texts.
std::shared_ptr<LiteFrame> window() {
  auto window = LiteFrame::create({.width = 800, .height = 480});
  window->SetTitleText("强化");
  int place = 0;
  const auto add = [&](const std::shared_ptr<Node>& element) {
    element->setPosition(60.0F + 70 * static_cast<float>(place % 10),
                         60.0F + 60 * static_cast<float>(place / 10));
    window->containLayer->addChild(element);
    ++place;
  };
  for (int i = 0; i < 20; ++i) {
    add(i % 3 ? Sprite::create("ui_role_icon_attack.png") : NineSlice::create("ui_bg026.png", {200, 60}));
  }
  for (int i = 0; i < 18; ++i) {
    add(Label::create("普通攻击+12", {.size = 16, .box = {120, 20}, .edge = Edge::outline}));
  }
  for (int i = 0; i < 5; ++i) add(ui_label("territory", "0"));
  for (int i = 0; i < 5; ++i)
    add(textButtonRow({{.text = "确定", .skin = "textButton7", .width = 100, .height = 40}}));
  for (int i = 0; i < 5; ++i) add(buttonRow({.width = 50, .height = 50, .skin = "btnjia"}));
  for (int i = 0; i < 3; ++i) add(LoadingBar::create({.skin = "defenceBuildBar01"}));
  add(ResourceCount::create(1, {.skin = "rescount9"}));
  add(ResourceCount::create(1, {.skin = "rescount1"}));
  add(TimeShow::create(1, "timer2", "territory04"));
  add(CustomTableView::create({400, 200}, {400, 50}));
  return window;
}

void buildAndDrop(benchmark::State& state) {
  const UiWorld world;
  for (auto _ : state) window()->CloseFrame();
}
BENCHMARK(buildAndDrop)->Unit(benchmark::kMicrosecond);

void openAndClose(benchmark::State& state) {
  const UiWorld world;
  for (auto _ : state) {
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
  list->AddCell({.total = 2000,
                 .size = {350, 80},
                 .make =
                     [](const auto&) {
                       const auto item = Layer::create({350, 80});
                       item->addChild(NineSlice::create("ui_bg026.png", {340, 74}));
                       for (const char* name : {"name", "power"}) {
                         const auto label = Label::create("", {.size = 16, .edge = Edge::outline});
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
    if (offset.y > 0 || offset.y < -79'600) way = -way;
    list->setContentOffset(offset);
    director->step();
  }
}
BENCHMARK(scroll)->Unit(benchmark::kMicrosecond);

}  // namespace

BENCHMARK_MAIN();
