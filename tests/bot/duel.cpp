/*
 * Runs an arena battle frame by frame until a hero falls or 600 s of game time are over. ClassDuel
 * derives both classes and the random seed from the turn number, so a duel can be repeated.
 */
#include "bot/duel.h"

#include <algorithm>

#include "bot/advisedhero.h"
#include "engine/director.h"
#include "engine/random.h"
#include "modules/jingjichangzhandou/interface/jingjichangzhandoupane.h"
#include "modules/zhandou/shared/fightbuilders.h"

DuelResult playDuel(const Vo_Juese_Class& own, const Vo_Juese_Class& rival) {
  constexpr double kHpFactor = 4, kLongest = 600;
  FightData fight = meta::GetArenaData();
  fight.role = arenaFighter(own, kHpFactor);
  fight.enemy = arenaFighter(rival, kHpFactor);
  const auto scene = Scene::create();
  scene->addChild(std::make_shared<ArenaBattle>(fight, nullptr));
  director->replaceScene(scene);

  DuelResult result;
  while (!result.ended && result.seconds < kLongest) {
    director->step();
    result.seconds += Director::frameTime;
    result.ended = fight.role->hp <= 0 || fight.enemy->hp <= 0;
  }
  // If both fall in the same frame, this counts as won.
  result.won = fight.enemy->hp <= 0;
  result.health = std::max(0.0, fight.role->hp / fight.role->maxhp);
  return result;
}

// Turn 12 gives level 20, and turn 72 is back at 10.
ClassDuel::ClassDuel(int turn) : ClassDuel(turn, 10 * (1 + turn / kPairs % 6), 1) {}

// The offset of 1 to 3 keeps a class from meeting itself: turn 5 gives own 1 and rival (1 + 1 + 1)
// % 4 = 3.
ClassDuel::ClassDuel(int turn, int level, double stronger)
    : own(turn % kClasses), rival((own + 1 + turn / kClasses % (kClasses - 1)) % kClasses) {
  constexpr int kFirstHero = 1001;
  const double power = heroWith(regularHero(kFirstHero, level))->power;
  chance->seed(turn);
  result = playDuel(*regularHeroOfPower(kFirstHero + own, power),
                    *regularHeroOfPower(kFirstHero + rival, stronger * power));
}
