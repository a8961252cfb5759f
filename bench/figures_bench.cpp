// A battle of thirty: half of them strike, the others are struck and walk on.
#include <benchmark/benchmark.h>

#include "../tests/engine/world.h"
#include "native/figures.h"
#include "native/hero.h"

namespace {

struct Battle : World {
  Battle() {
    makeFigures(owner);
    const auto world = std::make_shared<PowerBoxWorld>();
    world->createWalls("{-500,0}*{9000,0}");
    scene->addChild(world);
    for (int i = 0; i < 30; ++i) {
      // The avatars hero_1001 to hero_1004 take turns, so each is shared by seven or eight of the
      // thirty.
      const std::string avatar = "hero_100" + std::to_string(1 + i % 4);
      skeletons->LoadArmatureRes("resource/character/" + avatar + "/", avatar);
      auto hero = PowerHero::createWithCharacter(avatar);
      // Neighbours stand 25 apart, which puts the last one at x = 725.
      hero->setPosition(25.0F * static_cast<float>(i), 0);
      // Even indexes are players and odd ones enemies. frame() splits them by the same parity, so
      // heroes must keep the order of this loop.
      hero->setCharacterBoneFilter(i % 2 == 0 ? StandType::player : StandType::enemy);
      hero->setMyPhysicsMoveNode(world->bindNodeWithBody(hero, BodyKind::player));
      hero->setVelFuncAttack([](PowerHero& other) {
        other.hurtWithDamage({1, 0});
        return true;
      });
      scene->addChild(hero);
      heroes.push_back(std::move(hero));
    }
  }

  void frame() {
    for (std::size_t i = 0; i < heroes.size(); ++i) {
      // Whoever is still busy is left alone. A new order goes out only from the idle state, so a
      // strike or a walk isn't restarted with every frame.
      if (heroes[i]->getActionState() != kActionStateIdle) continue;
      if (i % 2 == 0)
        heroes[i]->attack();
      else
        heroes[i]->walkWithDirection({1, 0});
    }
    director->step();
  }

  std::vector<std::shared_ptr<PowerHero>> heroes;
};

void hiddenFrame(benchmark::State& state) {
  Battle battle;
  for (auto _ : state) battle.frame();
}

// The same battle with a picture after each frame, so the difference from hiddenFrame is the cost
// of drawing.
void drawnFrame(benchmark::State& state) {
  Battle battle;
  screen->picture();  // loads the pictures
  for (auto _ : state) {
    battle.frame();
    screen->picture();
  }
}

}  // namespace

BENCHMARK(hiddenFrame)->Unit(benchmark::kMicrosecond);
BENCHMARK(drawnFrame)->Unit(benchmark::kMicrosecond)->UseRealTime();

BENCHMARK_MAIN();
