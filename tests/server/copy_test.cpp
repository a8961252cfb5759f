/*
 * Checks the course of a copy from its paid start to its stars and cards, then sweeps, bought
 * challenges, star rewards and the placing of a team. The CopyRun in the player's state joins the
 * steps: copy.start fills it, copy.startSubCopy begins the fight and copy.updateResult reports the
 * outcome. Until the fight begins, a start can be repeated or given back without loss. Tests that
 * need only the outcome call win, which goes past these requests.
 */
#include "copy.h"

#include "rules.h"
#include "states.h"

namespace {

using namespace status;

class CopyRules : public Rules {
 protected:
  CopyRules() { applyState(*player, "midgame"); }

  // Credits a win directly, without a start, energy or a run, and puts the outcome in reply as if
  // it had been asked for. The conditions are the stars that were earned.
  void win(int copy, const std::set<int>& conditions, int cards = 0, int specialCards = 0) {
    reply = toJson(winCopy(*player, *data::copy_config().find(copy), {conditions, cards, specialCards}));
  }
  Json selected(int copy) {
    EXPECT_EQ(ask("copy.select", "copy_id=" + std::to_string(copy)), SUCCESS);
    return reply;
  }
};

TEST_F(CopyRules, OnlyWhatIsOnTheMapCanBeStartedAndItCostsEnergy) {
  set("role.energy=9");
  const std::pair<int, int> starts[] = {{1023, FAIL},
                                        {3001, FAIL},
                                        {2006, FAIL},
                                        {5001, FAIL},
                                        {1999, NOT_EXIST_SUBID},
                                        {2001, NOT_ENOUGH_ENERGY},
                                        {1012, SUCCESS},
                                        {1011, SUCCESS}};
  for (const auto& [copy, code] : starts)
    EXPECT_EQ(ask("copy.start", "copy_id=" + std::to_string(copy)), code) << copy;
  // Each of the two starts costs 5. The first takes 9 down to 4, and the second gives those 5 back
  // before it takes its own, so 4 are left again.
  EXPECT_EQ(player->role().energy(), 4);
  EXPECT_EQ(player->get<pb::state::CopyRun>().copy_id(), 1011);
}

TEST_F(CopyRules, AStartWhoseReplyGotLostIsRepeatedWithoutPayingTwice) {
  const auto start = [&] {
    EXPECT_EQ(ask("copy.start", "copy_id=1012"), SUCCESS);
    return std::pair{reply, player->role().energy()};
  };
  const auto first = start();
  for (int again = 10; again > 0; --again) EXPECT_EQ(start(), first);
  // Once the fight has begun the start is used, so the next one is new and has to be paid.
  ask("copy.startSubCopy", "copy_id=1012");
  EXPECT_LT(start().second, first.second);
}

TEST_F(CopyRules, AStartThatWasNeverFoughtIsGivenBackWhenAnotherCopyBegins) {
  set("role.energy=20 role.hero.level=15");
  for (const int copy : {1012, 2001, 1011})
    ASSERT_EQ(ask("copy.start", "copy_id=" + std::to_string(copy)), SUCCESS);
  // Each start gave back the energy of the one before, so only the last is still paid: 20 - 5 =
  // 15.
  EXPECT_EQ(player->role().energy(), 15);
  ask("copy.ReqRandomCopyId", "{}");
  EXPECT_EQ(player->role().energy(), 20);
  ask("copy.start", "copy_id=1011");
  ask("copy.startSubCopy", "copy_id=1011");
  ask("copy.QueryRandomCopy", "{}");
  EXPECT_EQ(reply["used_times"], 0);
  // The fight in 1011 has begun, so its 5 are not given back and the energy goes from 20 to 15 and
  // then to 10.
  ask("copy.start", "copy_id=1012");
  EXPECT_EQ(player->role().energy(), 10);
}

TEST_F(CopyRules, ACopyThatNoLongerExistsDoesntKeepThePlayerOut) {
  player->get<pb::state::CopyRun>().set_copy_id(1999);
  logIn();
  EXPECT_FALSE(player->get<pb::state::CopyRun>().has_copy_id());
  // Set again after the login has cleared it, now with a fight under way, to show that a result
  // for the missing copy is refused as well.
  player->get<pb::state::CopyRun>().set_copy_id(1999);
  player->get<pb::state::CopyRun>().set_fought(5);
  EXPECT_EQ(ask("copy.updateResult", "copy_id=1999"), FAIL);
}

TEST_F(CopyRules, AWinPaysAndKeepsTheBestStars) {
  set("role.hero.level=1 role.hero.exp=0");
  win(1022, {1, 2, 3}, 3);
  EXPECT_EQ(reply["normalCards"].size(), 3);
  EXPECT_GT(player->role().hero().level(), 1);
  // A worse win later must not take stars away.
  win(1022, {1});
  EXPECT_EQ(starsOf(*player, 1022), 3);
  EXPECT_EQ(selected(1022)["difficult"], "1,2,3");
}

TEST_F(CopyRules, TheFirstWinBringsASpecialCardAndNoCardComesTwice) {
  // Counts the special cards that twenty starts promise. Quitting after each start matters,
  // because an open start would only be repeated with the same reply.
  const auto specialCards = [&] {
    int granted = 0;
    for (int starts = 20; starts > 0; --starts) {
      set("role.energy=100");
      EXPECT_EQ(ask("copy.start", "copy_id=1022"), SUCCESS);
      granted += player->get<pb::state::CopyRun>().special_cards();
      ask("copy.quitCopy", "{}");
    }
    return granted;
  };
  EXPECT_EQ(specialCards(), 20);
  win(1022, {1}, 4);
  // A set drops equal cards, so a size of 4 means that all four differ.
  std::set<std::string> cards;
  for (const Json& card : reply["normalCards"]) cards.insert(card.dump());
  EXPECT_EQ(cards.size(), 4);
  // After the first win the special card is no longer certain, so twenty starts promise fewer than
  // twenty.
  EXPECT_LT(specialCards(), 20);
}

TEST_F(CopyRules, EveryKindOfCopyDealsAllCardsThatWerePickedUp) {
  for (const int copy : {1022, 2001, 3001, 4001}) {
    win(copy, {1}, 4, 1);
    EXPECT_EQ(reply["normalCards"].size(), 4) << copy;
    EXPECT_EQ(reply["specialCards"].size(), 1) << copy;
  }
}

TEST_F(CopyRules, ChallengesRunOutCanBeBoughtAndComeBackTheNextDay) {
  for (int i = 0; i < 8; ++i) win(2001, {1});
  EXPECT_EQ(ask("copy.start", "copy_id=2002"), CHALLENGE_TIMES_NOT_ENOUGH);
  set("role.gold=280");
  for (int i = 0; i < 10; ++i) ASSERT_EQ(ask("copy.buyChallengeTimes", "copy_type=2"), SUCCESS);
  // Ten purchases cost 275 together, so the price is not the same each time.
  EXPECT_EQ(player->role().gold(), 5);
  EXPECT_EQ(ask("copy.buyChallengeTimes", "copy_type=2"), BUY_CHALLENGE_TIMES_MAX);
  EXPECT_EQ(selected(2002)["challenge_times"], 10);
  gameClock->advance(24 * 3600);
  // The next day brings back the usual 8, and the 10 that were bought do not carry over.
  EXPECT_EQ(selected(2002)["challenge_times"], 8);
}

TEST_F(CopyRules, ASweepDuringTheFightLeavesNoChallengeForItsResult) {
  // Leaves one challenge of the day's 8, and with all three stars, which the sweep below needs.
  for (int i = 0; i < 7; ++i) win(2001, {1, 2, 3});
  ASSERT_EQ(ask("copy.start", "copy_id=2001"), SUCCESS);
  ASSERT_EQ(ask("copy.hangUp", "copy_id=2001 times=1"), SUCCESS);
  EXPECT_EQ(ask("copy.updateResult", "copy_id=2001"), CHALLENGE_TIMES_NOT_ENOUGH);
}

TEST_F(CopyRules, ARewardCopyCoolsDownAfterAWin) {
  win(4001, {1});
  EXPECT_EQ(ask("copy.start", "copy_id=4001"), BEFORE_TIME);
  // Reads the waiting time from the refused start just above, so no other request may come between
  // them.
  gameClock->advance(reply["reward_cd_time"]);
  EXPECT_EQ(ask("copy.start", "copy_id=4001"), SUCCESS);
}

TEST_F(CopyRules, SweepsNeedStarsAndThenCoolDown) {
  // Two stars only, so the sweep of 2004 below is refused.
  win(2004, {1, 2});
  const std::pair<const char*, int> sweeps[] = {
      {"copy_id=1022 times=1", FAIL},    {"copy_id=2004 times=1", FAIL},
      {"copy_id=1001 times=-1", FAIL},   {"copy_id=1001 times=6", HANG_UP_TIMES_NOT_ENOUGH},
      {"copy_id=1007 times=5", SUCCESS}, {"copy_id=1007 times=1", BEFORE_TIME}};
  for (const auto& [fields, code] : sweeps) EXPECT_EQ(ask("copy.hangUp", fields), code) << fields;
  EXPECT_EQ(player->role().energy(), 225);
  EXPECT_EQ(ask("copy.resetHangUpTimes", "{}"), BEFORE_TIME);
  set("role.gold=15");
  // The free reset is refused during the wait, while this one ends it for 15 gold.
  EXPECT_EQ(ask("copy.costResetHangUpTimes", "{}"), SUCCESS);
  EXPECT_EQ(player->role().gold(), 0);
  EXPECT_EQ(selected(1001)["hang_up_times"], 5);
}

TEST_F(CopyRules, AStarRewardIsGivenOnceAndOnlyForEnoughStars) {
  set("role.gold=0");
  // The answers differ: 3 stands for too few stars, and 2 for a reward already taken.
  EXPECT_EQ(ask("copy.GetStarReward", "id=1023"), 3);
  EXPECT_EQ(ask("copy.GetStarReward", "id=1011"), SUCCESS);
  EXPECT_EQ(ask("copy.GetStarReward", "id=1011"), 2);
  EXPECT_EQ(player->role().gold(), 20);
}

TEST_F(CopyRules, PlacesOfATeamOpenWithTheCastleAndARaidCostsCoins) {
  EXPECT_EQ(ask("deploy.deployMercenary", "id=3 to=3 type=1"), TOWN_LEVEL_LOW);
  EXPECT_EQ(ask("deploy.deployMercenary", "id=999 to=2 type=1"), UNLOCK_MERCENARY_ID);
  EXPECT_EQ(ask("deploy.deploySprite", "id=1001 to=4 type=1"), FAIL);
  const auto coins = wealth(*player, "silver");
  EXPECT_EQ(ask("deploy.deployMercenary", "id=2 to=2 type=1"), SUCCESS);
  EXPECT_EQ(std::pair(player->role().mercenary_first_id(), player->role().mercenary_second_id()),
            std::pair(2, 0));
  // Placing with type 1 is free, while type 2 below fills the raid team and costs silver.
  EXPECT_EQ(wealth(*player, "silver"), coins);
  EXPECT_EQ(ask("deploy.deployMercenary", "id=3 to=2 type=2"), SUCCESS);
  const auto paid = wealth(*player, "silver");
  EXPECT_LT(paid, coins);
  // The same mercenary in the same place is not paid for again.
  EXPECT_EQ(ask("deploy.deployMercenary", "id=3 to=2 type=2"), SUCCESS);
  EXPECT_EQ(wealth(*player, "silver"), paid);
  EXPECT_EQ(player->get<pb::state::RaidTeam>().places().at(2), 3);
  give(*player, "silver", coins);
  set("manor.town.level=7");
  EXPECT_EQ(ask("deploy.deployMercenary", "id=3 to=3 type=2"), SUCCESS);
  // With 1000 coins and a price of 100, paid is 900. The gift makes it 1900, and the second place
  // takes another 100, which leaves 1800, twice 900.
  EXPECT_EQ(wealth(*player, "silver"), 2 * paid) << "he has his price in each place";
  logIn();
  // The login gives both prices back, which makes 2000 in that example.
  EXPECT_EQ(wealth(*player, "silver"), 2 * coins);
}

}  // namespace
