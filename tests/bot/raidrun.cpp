/*
 * Puts the hero into one plunder fight on a new scene, then lets the bot move and the director
 * step in turn until the fight reports its result. That comes as an event, whose listener fills in
 * the stars and ends the loop.
 */
#include "bot/raidrun.h"

#include "battle/battlefield.h"
#include "bot/bot.h"
#include "engine/director.h"
#include "modules/lueduo/events.h"
#include "modules/lueduo/interface/raidbattle.h"
#include "modules/zhandou/shared/fightbuilders.h"

RaidRun playRaid(const PlunderTarget& target, const std::shared_ptr<Vo_Juese_Class>& hero,
                 const std::function<void(Battlefield&)>& watch) {
  FightData fight = meta::GetPlunderData(target);
  fight.role = hero;
  const auto raid = std::make_shared<RaidBattle>(fight, 0);
  RaidRun run;
  bool isOver = false;
  raid->AddListener(&run, Event::EVENT_PLUNDER_FIGHT_OVER, [&](const pb::plunder::over& end) {
    run.stars = end.star();
    isOver = true;
  });
  const auto scene = Scene::create();
  scene->addChild(raid);
  director->replaceScene(scene);
  director->step();

  Battlefield& field = raid->GetBattle();
  Bot bot;
  while (!isOver) {
    bot.play(field, Point{field.GetMapSize().width, 0});
    director->step();
    // The loop runs on until the result even when the hero is dead, and those frames add no time.
    if (field.isStarted() && hero->hp > 0) run.seconds += Director::frameTime;
    if (watch) watch(field);
  }
  run.health = std::max(0.0, hero->hp / hero->maxhp);
  return run;
}
