/*
 * Checks how an arena battle between two heroes starts, ends and reports its winner. Each fight
 * runs in a fresh scene that the tests step frame by frame; they read the fighters' health from
 * the shared fight data and the outcome from the callback's list, where a second report would show
 * up as a second entry.
 */
#include <gtest/gtest.h>

#include "bot/advisedhero.h"
#include "bot/botworld.h"
#include "bot/duel.h"
#include "engine/director.h"
#include "modules/jingjichangzhandou/interface/jingjichangzhandoupane.h"
#include "modules/zhandou/shared/fightbuilders.h"

namespace {

constexpr int kSecond = 60;  // frames

struct ArenaFight : testing::Test, BotWorld {
  static auto hero(int id, double share = 1) {
    return advisedHero(id, *data::copy_config().find(data::copyId(data::kNormalCopy, 3, 12)), share);
  }

  void begin(const Vo_Juese_Class& left, const Vo_Juese_Class& right) {
    results.clear();
    fight = meta::GetArenaData();
    // The fighters are separate from the heroes passed in and have four times their health, so a
    // hero still has his own health after the fight.
    fight.role = arenaFighter(left, 4);
    fight.enemy = arenaFighter(right, 4);
    const auto stage = Scene::create();
    stage->addChild(std::make_shared<ArenaBattle>(fight, [this](bool won) { results.push_back(won); }));
    director->replaceScene(stage);
  }

  static void pass(int count) {
    while (count-- > 0) director->step();
  }

  // Watches health instead of the results, because the report comes two seconds after the death.
  // False means that both still stood after ten minutes.
  bool playToDeath() const {
    const auto bothStand = [this] { return fight.role->hp > 0 && fight.enemy->hp > 0; };
    for (int left = 600 * kSecond; left > 0 && bothStand(); --left) director->step();
    return !bothStand();
  }

  FightData fight;
  std::vector<bool> results;
};

TEST_F(ArenaFight, BeginsAfterTheCountAndEndsOnceTwoSecondsAfterTheFirstDeath) {
  const auto own = hero(1003), rival = hero(1001);
  const double health = own->maxhp;
  begin(*own, *rival);
  pass(4 * kSecond - 1);
  EXPECT_EQ(fight.role->hp, 4 * health);
  EXPECT_EQ(fight.enemy->hp, 4 * rival->maxhp);

  ASSERT_TRUE(playToDeath());
  // Three frames short of two seconds nothing is reported yet; six frames later it must be, which
  // leaves a margin of three frames on either side.
  pass(2 * kSecond - 3);
  EXPECT_TRUE(results.empty());
  pass(6);
  EXPECT_EQ(results.size(), 1);
  pass(5 * kSecond);
  EXPECT_EQ(results.size(), 1);
  EXPECT_EQ(own->hp, health);
}

TEST_F(ArenaFight, EveryPairOfClassesEndsAndTheMuchStrongerWins) {
  for (int pair = 0; pair < 16; ++pair) {
    chance->seed(pair);
    // Pair 6 is 1003 on the left against 1002 on the right.
    const int left = 1001 + pair % 4, right = 1001 + pair / 4;
    begin(*hero(left), *hero(right));
    EXPECT_TRUE(playToDeath()) << pair;

    // The doubled share changes sides with the parity of the ids, so a side that won by its place
    // alone would fail: 1003 against 1002 is odd, and the right one must win.
    const bool leftIsStronger = (left + right) % 2 == 0;
    begin(*hero(left, leftIsStronger ? 2 : 1), *hero(right, leftIsStronger ? 1 : 2));
    playToDeath();
    pass(3 * kSecond);
    EXPECT_EQ(results, std::vector{leftIsStronger}) << pair;
  }
}

TEST_F(ArenaFight, AStrongerHeroSoonEndsItAlsoWhenTheMageStandsInHisPlace) {
  for (const auto& [turn, stronger] : {std::pair{74, 1.6}, {194, 1.6}, {238, 2.0}})
    EXPECT_LT(ClassDuel(turn, 66, stronger).result.seconds, 60) << turn;
}

}  // namespace
