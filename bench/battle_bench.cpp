// A hero and two mercenaries against a crowd that never dies, a third of it archers and bomb throwers.
#include <benchmark/benchmark.h>

#include "../tests/battle/arena.h"
#include "engine/log.h"
#include "modules/beibao/beibao_m.h"
#include "modules/juexing/juexing_m.h"
#include "modules/zhandou/interface/battleview.h"
#include "valueobject/yongbing_xin_vo.h"

namespace {

// The constructor brings the fight to a steady state and the benchmarks then only step the
// director. The listener keeps a pointer to this object and adds to hits while frames run.
struct Crowd : Arena {
  Crowd(std::int64_t monsters, bool hasHud) {
    constexpr int kKinds[] = {1002, 1003, 1007, 1006, 1008, 1004};
    constexpr int kArenaAi = 6001;
    constexpr double kEndless = 1e12;
    setLogSink([](std::string_view) {});
    fight = {.map = {1001, 1}, .isSchedule = true, .role = heroRecord(), .rolePosition = Point{700, 300}};
    for (const int kind : {1001, 1005})
      fight.mercenarys.push_back(std::make_shared<Vo_YongbingXin_Class>(kind, 10, 1));
    // Places run evenly from x = 400 up to, but not including, 1000, so 30 monsters stand 20
    // apart. The kinds repeat every six.
    for (int i = 0; i < monsters; ++i) {
      const Point place{400 + 600 * static_cast<float>(i) / static_cast<float>(monsters), 300};
      fight.monster.push_back(
          {std::make_shared<Vo_Guaiwu_Class>(kKinds[i % std::size(kKinds)], 1006), place});
    }
    if (hasHud) {
      startDungeon();
    } else {
      start();
    }
    field->chars().AddAI(hero(), kArenaAi);
    // Done after the start, because the characters are taken from the running field. With nobody
    // dying, the load stays the same from the first frame to the last.
    for (const Character* one : field->chars().GetSceneCharacters())
      one->userdata->hp = one->userdata->maxhp = kEndless;
    field->AddListener(this, Event::EVENT_CHARACTER_HURT, [this] { ++hits; });
    // The fight gets going before the timing. Hits of this lead-in are dropped, or they would
    // raise the rate.
    pass(3);
    hits = 0;
  }

  // The whole scene, as the player sees it.
  void startDungeon() {
    owner.make<FightModel>();
    owner.make<GiantModel>();
    owner.make<BagModel>();
    fight.copyvo = Vo_Fuben_Class(fight.map.copy_id);
    const auto view = std::make_shared<BattleView>(fight);
    scene->addChild(view);
    // The view hands out a reference, so shared ownership is taken from the object itself. The
    // cast is unchecked and relies on the field being a Battlefield.
    field = std::static_pointer_cast<Battlefield>(view->field().shared_from_this());
  }

  double hits = 0;
};

void hiddenFrame(benchmark::State& state) {
  Crowd crowd(state.range(0), state.range(1) != 0);
  for (auto _ : state) director->step();
  // Takes 60 frames as a second: 3000 hits in 6000 iterations give 30.
  state.counters["hits_per_second"] = 60 * crowd.hits / static_cast<double>(state.iterations());
}

void drawnFrame(benchmark::State& state) {
  const Crowd crowd(state.range(0), state.range(1) != 0);
  screen->picture();  // loads the pictures
  double calls = 0, most = 0;
  for (auto _ : state) {
    director->step();
    screen->picture();
    calls += screen->renderer().drawCalls();
    // Read after each picture, so the peak shows a single heavy frame that the average would hide.
    most = std::max<double>(most, screen->renderer().drawCalls());
  }
  state.counters["draw_calls"] = calls / static_cast<double>(state.iterations());
  state.counters["most_draw_calls"] = most;
}

}  // namespace

// A fixed count makes each run cover the same stretch of the fight, instead of one that depends on
// the machine's speed.
BENCHMARK(hiddenFrame)
    ->ArgNames({"monsters", "hud"})
    ->Args({30, 0})
    ->Args({60, 0})
    ->Args({120, 0})
    ->Args({30, 1})
    ->Iterations(6000)
    ->Unit(benchmark::kMicrosecond);
BENCHMARK(drawnFrame)
    ->ArgNames({"monsters", "hud"})
    ->Args({30, 0})
    ->Args({30, 1})
    ->Iterations(600)
    ->Unit(benchmark::kMicrosecond)
    ->UseRealTime();

BENCHMARK_MAIN();
