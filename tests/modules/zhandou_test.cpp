/*
 * Checks the rules of a dungeon run with the models alone or with a window in the Arena: the
 * report of a run, the handing out of cards, the small helpers for shakes, arrows and times, and
 * the result window with its level-up. The fixture makes the three models that these share, and
 * the tests named DungeonTables need none of them. Most rules are tables of input and expected
 * outcome, with values chosen on both sides of a limit.
 */
#include <gmock/gmock.h>

#include "../battle/arena.h"
#include "modules/jiesuan/interface/resultwindow.h"
#include "modules/jiesuan/jiesuan_m.h"
#include "modules/juese/juese_m.h"
#include "modules/zhandou/rules.h"
#include "modules/zhandou/shared/gosign.h"
#include "modules/zhandou/shared/hpline.h"
#include "modules/zhandou/shared/shakecounter.h"

namespace {

using testing::ElementsAre;

struct DungeonRules : testing::Test, Arena {
  DungeonRules() {
    owner.make<RoleModel>();
    owner.make<FightModel>();
    owner.make<SettlementModel>();
  }
};

TEST_F(DungeonRules, TheReportSaysExactlyWhatHappened) {
  fightModel->SetCurrentCopy(Vo_Fuben_Class(1003), 3);
  fightModel->SetNormalLooted(3);
  // The second count does not replace the first: the report below still says 3.
  fightModel->SetNormalLooted(6);
  fightModel->SetSpecialLooted(1);
  fightModel->SetResources({{"jewel", {200, 0}}, {"jewel", {201, 0}}});
  // From 1 the jewels are 199 and 200 away and the first alone is met; from 400 they are 200 and
  // 199 away and it is the second. So the reach ends just short of 200.
  EXPECT_THAT(fightModel->GetContactList(1), ElementsAre(0));
  EXPECT_THAT(fightModel->GetContactList(400), ElementsAre(1));
  // One of two jewels is taken, and the report counts that one, not what was lying about.
  fightModel->TakeResource(1);
  BattleUnit hero;
  hero.maxhp = 1000;
  hero.hp = 500;
  EXPECT_EQ(resultReport(hero, 45).ShortDebugString(),
            "copy_id: 1003 difficult: 1 giant: 45 normalCardCnt: 3 specialCardCnt: 1 "
            "rand_copy_reward { reward_type: \"jewel\" cnt: 1 }");
  // The half of maxhp is 500. One point above it, and with the giant at 0, difficulty 3 joins the
  // report.
  hero.hp = 501;
  EXPECT_THAT(resultReport(hero, 0).difficult(), ElementsAre(1, 3));
}

TEST_F(DungeonRules, ANewStartForgetsTheCardsOfTheLast) {
  // More than the most allowed is cut down, here from 9 to 5.
  fightModel->SetNormalCard(9);
  fightModel->SetSpecialCard(3);
  EXPECT_EQ(fightModel->GetNormalCard(), 5);
  fightModel->SetNormalCard(2);
  fightModel->SetSpecialCard(1);
  fightModel->SetRandomLoot(1001, 1);
  // LootCards names the special cards first, then the normal ones.
  EXPECT_EQ(fightModel->GetRandomLoot(1001), (LootCards{1, 2}));
  // The normal count alone is set back here, yet the special card of the last start must be gone
  // too.
  fightModel->SetNormalCard(0);
  fightModel->SetRandomLoot(1001, 3);
  EXPECT_EQ(fightModel->GetRandomLoot(1001), LootCards{});
}

TEST_F(DungeonRules, CardsGoToTheBossFirstAndOnlyWhereTheyFit) {
  // The boss is the last entry of what placeCards returns. A lone normal card therefore lands at
  // the back, four cards for two monsters leave two over, and a count of -1 is taken as 0.
  const struct {
    LootCards cards;
    int monsters;
    bool hasBoss;
    LootCards placed;
    CardKind last;
  } cases[] = {{{2, 3}, 5, true, {2, 3}, CardKind::special},
               {{0, 1}, 5, true, {0, 1}, CardKind::normal},
               {{0, 4}, 2, false, {0, 2}, CardKind::normal},
               {{-1, 1}, 1, false, {0, 1}, CardKind::normal}};
  for (const auto& test : cases) {
    const auto carried = placeCards(test.cards, test.monsters, test.hasBoss);
    EXPECT_EQ(std::ranges::count(carried, CardKind::special), test.placed.specialCards);
    EXPECT_EQ(std::ranges::count(carried, CardKind::normal), test.placed.normalCards);
    EXPECT_EQ(carried.back(), test.last);
  }
}

TEST(DungeonTables, ARewardCopyEarnsItsCardByTime) {
  // The special card comes at 60 and the normal one from 61 on, with nothing between them; 120 is
  // already too late.
  const std::pair<double, CardKind> cases[] = {{0, CardKind::none},
                                               {60, CardKind::special},
                                               {60.5, CardKind::none},
                                               {61, CardKind::normal},
                                               {120, CardKind::none}};
  for (const auto& [seconds, kind] : cases) EXPECT_EQ(cardByTime(seconds), kind) << seconds;
}

TEST(DungeonTables, FourQuickShakesAskForTheGiant) {
  const auto asks = [](std::initializer_list<int> times) {
    // The 1000 limits the gap between neighbouring shakes, not the whole run: 0 to 2700 counts. In
    // the second row the gap from 900 to 2000 is 1100, so the count begins again and reaches two.
    ShakeCounter counter(4, 1000);
    return std::ranges::count_if(times, [&](int time) { return counter.shake(5000 + time); });
  };
  EXPECT_EQ(asks({0, 900, 1800, 2700}), 1);
  EXPECT_EQ(asks({0, 900, 2000, 2700}), 0);
}

TEST(DungeonTables, TheArrowPointsAtThePortal) {
  using Way = GoSign::Way;
  // Behind goes before above, as (-10, 200) shows. Ahead, the larger of the two distances decides,
  // an equal pair gives the normal sign, and an x of 0 isn't behind.
  const std::pair<Point, Way> cases[] = {{{100, 200}, Way::up},    {{-10, 200}, Way::back},
                                         {{100, -100}, Way::down}, {{100, 100}, Way::normal},
                                         {{0, 5}, Way::up},        {{0, -5}, Way::down}};
  for (const auto& [goal, way] : cases) EXPECT_EQ(GoSign::wayTo(goal, {}), way) << goal.x << " " << goal.y;
}

TEST_F(DungeonRules, TimesAreToldInTheirTwoLargestUnits) {
  // 3725 seconds are 1 hour, 2 minutes and 5 seconds, of which the seconds are dropped. A second
  // unit of zero is left out, as for 60.
  const std::pair<int, const char*> cases[] = {
      {59, "59秒"}, {60, "1分"}, {125, "2分5秒"}, {3600, "1时"}, {3725, "1时2分"}};
  for (const auto& [seconds, text] : cases)
    EXPECT_EQ(ResultWindow::passTimeText(seconds), std::string("通关时间: ") + text);
  EXPECT_EQ(ResultWindow::timeConditionText(45), "通关时间少于45");
}

TEST_F(DungeonRules, TheResultCanBeClosedWhateverItsStars) {
  // The first two stars take 42 frames each and the third 12 more; five stars wait no longer than
  // three.
  const std::pair<int, int> cases[] = {{0, 0}, {1, 42}, {2, 84}, {3, 96}, {5, 96}};  // stars, frames
  for (const auto& [stars, due] : cases) {
    pb::copy::onUpdateResult result;
    result.set_copy_id(1001);
    for (int star = 1; star <= stars; ++star) result.add_difficult(star);
    const auto window = std::make_shared<ResultWindow>(result, [] {});
    scene->addChild(window);
    int waited = 0;
    // The bound of 200 turns a button that doesn't appear into a failed check instead of an
    // endless loop.
    for (; waited < 200 && !window->find("jieguo01.anniu01")->isVisible(); ++waited) frames(1);
    EXPECT_NEAR(waited, due, 3) << stars;
  }
}

TEST_F(DungeonRules, ALevelUpNeedsASnapshotAndANewLevel) {
  // A reference into the model, so that the changes below are changes to the current role.
  Vo_Juese_Class& role = roleModel->GetCurrentRole() = *heroRecord(1001, 10);
  EXPECT_FALSE(settlementModel->chackUpgradeItem());
  settlementModel->remarkData();
  role.normal_attack += 12;
  EXPECT_FALSE(settlementModel->chackUpgradeItem());
  role.level = 11;
  // The life is now below that of the snapshot, and the gain is told as 0, not as a loss.
  role.hp = 1;
  const LevelUp gains = settlementModel->chackUpgradeItem().value();
  EXPECT_EQ(std::tuple(gains.oldLevel, gains.newLevel, gains.hp), std::tuple(10, 11, 0));
  EXPECT_NEAR(gains.normal_attack, 12, 1e-6);
}

TEST_F(DungeonRules, TheGaugeShowsTheGiantButtonOnlyWhenFullAllowedAndIdle) {
  const auto hud = HpLine::create(fight);
  scene->addChild(hud);
  const auto isOffered = [&] { return hud->find("giant")->getParent()->isVisible(); };
  hud->SetPower(3.3);
  EXPECT_TRUE(isOffered());
  hud->SetPowerEndTime(2);
  frames(30);
  hud->SetPower(1);
  EXPECT_FALSE(isOffered());
  EXPECT_EQ(hud->get<Label>("hero.shuzi01")->getString(), "1");
  // Together with the 30 frames before, this passes the 2 seconds of the giant at 60 frames a
  // second, so the number goes away.
  frames(100);
  EXPECT_FALSE(hud->find("hero.shuzi01")->isVisible());
  hud->SetShowShake(false);
  hud->SetPower(1);
  EXPECT_FALSE(isOffered());
}

}  // namespace
