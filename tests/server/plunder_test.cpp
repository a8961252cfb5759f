/*
 * Plays raids between the player and a prepared rival, bob, or the server's own inhabitants. A
 * raid goes from a search or a revenge, which is paid for, through `plunder.begin` to
 * `plunder.over`, and a login or a reopened window settles one that was left open. The tests
 * follow what both sides hold on the way: tokens, stones, silver, score, shield and reports. Time
 * moves through the shared clock, so shields, cooldowns and raids of both players run on together.
 */
#include "plunder.h"

#include <copy_state.pb.h>

#include "data/rival.h"
#include "defence.h"
#include "mail.h"
#include "mercenary.h"
#include "rules.h"
#include "states.h"

namespace {

using namespace plunder;

constexpr int kHour = 3600;

class PlunderRules : public Rules {
 protected:
  // Both sides start from the same state and the same score of 500, so that changes in points can
  // be checked as plain numbers.
  PlunderRules() : bob(makeHero(*game->servers[0], "bob", "Bob", 1002)) {
    for (Player* each : {player, &bob}) {
      applyState(*each, "midgame");
      each->role().set_guide(0);
      each->role().set_gold(1000);
      plunderOf(*each).set_score(500);
    }
    setFortress(bob, designFortress(4, 1));
  }

  int findBob() { return ask("plunder.match", "is_first=1 account=bob"); }
  // Keeps a copy of the terms before the raid begins, because tests compare against them after the
  // match has been settled. A failed assertion here leaves this helper but not the test that
  // called it.
  void beginOnBob() {
    ASSERT_EQ(findBob(), status::SUCCESS);
    terms = player->get<Match>();
    ASSERT_EQ(ask("plunder.begin", ""), status::SUCCESS);
  }
  // Asks the server, which overwrites `reply`; read what you need from an earlier answer before
  // calling this or `purse`.
  int tokens() {
    ask("plunder.getPlunderToken", "");
    return reply.at("plunder_token");
  }
  void search() { ASSERT_EQ(ask("plunder.match", "is_first=1"), status::SUCCESS); }
  // Adds a report only if no unrevenged one is there, so that repeated calls go on with the same
  // revenge. Reason 1 means that it may begin.
  void avenge(Player& raider) {
    if (!unrevengedRaidBy(*player, raider.id)) addDefenceReport(*player, reportAbout(raider));
    ask("plunder.revenge", "rival_id=" + std::to_string(raider.id));
    ASSERT_EQ(reply["reason"], 1);
  }
  std::pair<int, std::int64_t> purse() { return {tokens(), wealth(*player, "jewel")}; }
  // Position 1 is the newest report. With none there the exception ends the test with a message
  // instead of a null dereference.
  static const RaidReport& reportTo(Player& owner) {  // his latest
    const RaidReport* report = defenceReportAt(owner, 1);
    if (!report) throw std::runtime_error("nobody has raided " + owner.role().nick());
    return *report;
  }
  // Advances the clock for everybody, and the empty change lets the game act on the new time.
  static void pass(int seconds) {
    gameClock->advance(seconds);
    game->change([] {});
  }

  const int price = data::tokensPerMatch();
  Player& bob;
  Match terms;
};

TEST_F(PlunderRules, TheBootyOfAnInhabitantPaysForAMercenary) {
  // Below level 15 the repositories are so small that it pays only for the simplest one.
  const struct {
    int level, castle, kind, star;
  } cases[] = {{5, 2, 1012, 0},  {20, 3, 1029, 0}, {30, 4, 1002, 1},  {40, 5, 1029, 3},
               {50, 7, 1029, 4}, {60, 9, 1029, 5}, {70, 10, 1020, 7}, {80, 10, 1020, 8}};
  // Keeps bob out of the search, so that the rivals found are inhabitants.
  bob.role().mutable_protected_()->set_remain(kHour);
  for (const auto& c : cases) {
    SCOPED_TRACE(c.level);
    player->role().mutable_hero()->set_level(c.level);
    player->manor().mutable_town()->set_level(c.castle);
    give(*player, "jewel", 100000);
    // Refills the tokens for each row, since the searches would otherwise use them up.
    player->get<pb::state::Plunder>().set_tokens(20);
    ASSERT_EQ(ask("plunder.match", "is_first=0"), status::SUCCESS);

    pb::Mercenary card = drawCard(c.kind);
    card.set_star(c.star);
    const int uid = giveCard(*player, card).id();
    give(*player, "silver", 10'000'000);
    const auto coins = wealth(*player, "silver");
    ASSERT_EQ(ask("deploy.deployMercenary", "type=2 to=2 id=" + std::to_string(uid)), status::SUCCESS);
    EXPECT_GT(player->get<Match>().loot().silver(), coins - wealth(*player, "silver"));
  }
}

TEST_F(PlunderRules, ASearchCostsTokensStonesAndDuringTheCooldownDiamonds) {
  const auto stones = wealth(*player, "jewel");
  plunderOf(*player).set_cd_time(3000);
  ASSERT_EQ(ask("plunder.match", "is_first=1"), status::SUCCESS);
  const int first = player->get<Match>().rival_id();
  ASSERT_EQ(ask("plunder.match", "is_first=0"), status::SUCCESS);
  EXPECT_NE(player->get<Match>().rival_id(), first);
  EXPECT_EQ(tokens(), 20 - 2 * price);
  EXPECT_EQ(wealth(*player, "jewel"), stones - 3200);
  // The cooldown of 3000 seconds costs 50 gold, one a minute, and the second search adds nothing
  // to it.
  EXPECT_EQ(wealth(*player, "gold"), 950);

  player->get<pb::state::Plunder>().set_tokens(price - 1);
  EXPECT_EQ(findBob(), status::PLUNDER_MATCH);
  give(*player, data::Reward{.type = "plunder_token", .cnt = 3});
  pass(kHour);
  // Three tokens come from the reward and two from the hour. The refused search before took none.
  EXPECT_EQ(tokens(), price - 1 + 3 + 2);
  set("role.protected.remain=600");
  EXPECT_EQ(findBob(), status::IN_PROTECT);
  ask("plunder.cancelProtected", "");
  EXPECT_EQ(findBob(), status::SUCCESS);
}

TEST_F(PlunderRules, ARivalWhoIsPaidForIsFoundAgainWhateverHappensBetween) {
  search();
  const int rival = player->get<Match>().rival_id();
  const auto paid = purse();
  // The events run one after another on the same player without a reset, so a rival who is paid
  // for has to outlast all of them.
  const std::pair<const char*, std::function<void()>> between[] = {
      {"a quick second search", [] {}},
      {"the window is reopened", [this] { ask("plunder.getInfo", ""); }},
      {"he is left", [this] { ask("plunder.leaveMatch", ""); }},
      {"a new login", [this] { logIn(); }},
      {"a revenge on somebody else", [this] { avenge(bob); }},
      {"a file of an earlier version",
       [this] {
         // Without this field the login has to restore the paid rival from the rest of the state.
         player->get<pb::state::Plunder>().clear_found();
         logIn();
       }},
      {"a search under a shield of his own",
       [this] {
         set("role.protected.remain=60");
         EXPECT_EQ(ask("plunder.match", "is_first=1"), status::IN_PROTECT);
         set("role.protected.remain=0");
       }},
  };
  for (const auto& [event, happens] : between) {
    happens();
    // Taken after the event, because a revenge has its own price in tokens; the search that
    // follows must be free.
    const auto before = purse();
    search();
    EXPECT_EQ(player->get<Match>().rival_id(), rival) << event;
    EXPECT_EQ(purse(), before) << event;
    ask("plunder.getInfo", "");
    EXPECT_EQ(reply["is_paid"], true) << event;
  }
  EXPECT_EQ(wealth(*player, "jewel"), paid.second);
}

TEST_F(PlunderRules, WhoCantBeRaidedAnyMoreIsReplacedForFreeAndTheNextOneForTheFullPrice) {
  search();
  const int first = player->get<Match>().rival_id();
  const auto paid = purse();
  // A shield that rises after the search makes the paid rival unavailable, so the start is refused
  // and the next search owes the player a replacement.
  player->server.withId(first)->role().mutable_protected_()->set_remain(kHour);
  EXPECT_EQ(ask("plunder.begin", ""), status::PLUNDER_MATCH);
  search();
  const int second = player->get<Match>().rival_id();
  EXPECT_NE(second, first);
  EXPECT_EQ(purse(), paid);

  ask("plunder.leaveMatch", "");
  ASSERT_EQ(ask("plunder.match", "is_first=0"), status::SUCCESS);
  EXPECT_NE(player->get<Match>().rival_id(), second);
  // Asking for the next rival with is_first=0 gives up the free one and costs a full price again:
  // the tokens of one match and 1600 stones.
  EXPECT_EQ(purse(), std::pair(paid.first - price, paid.second - 1600));

  // Once his raid has begun, the player pays again.
  ask("plunder.begin", "");
  search();
  EXPECT_EQ(purse(), std::pair(paid.first - 2 * price, paid.second - 3200));
}

TEST_F(PlunderRules, ARivalWhoComesAfterThePlayerHasLeftHimCanBeRaided) {
  search();
  ask("plunder.leaveMatch", "");
  ask("plunder.getInfo", "");
  // No new search is needed: leaving the rival keeps the match, and the raid on him still brings
  // in loot.
  ASSERT_EQ(ask("plunder.begin", ""), status::SUCCESS);
  ASSERT_EQ(ask("plunder.over", "star=3 winner=1 beastDead=1"), status::SUCCESS);
  EXPECT_NE(reply["silver"], "0");
}

TEST_F(PlunderRules, EachRevengeIsPaidOnceUntilItIsTaken) {
  Player& carl = makeHero(player->server, "carl", "Carl", 1003);
  carl.role().set_guide(0);
  for (Player* raider : {&bob, &carl}) addDefenceReport(*player, reportAbout(*raider));
  // Alternates between the two raiders, with a departure and a login each time. Six starts cost
  // two prices, so a paid revenge is remembered per raider and not just for the latest one.
  for (int again = 3; again > 0; --again) {
    for (Player* raider : {&bob, &carl}) {
      avenge(*raider);
      ask("plunder.leaveMatch", "");
      logIn();
    }
  }
  EXPECT_EQ(tokens(), 20 - 2 * price);
  avenge(bob);
  ASSERT_EQ(ask("plunder.begin", "is_revenge=1"), status::SUCCESS);
  // Only bob's entry is used up by the start; carl's revenge stays paid.
  EXPECT_EQ(player->get<pb::state::Plunder>().avenging_size(), 1);
}

TEST_F(PlunderRules, WhoeverHasNotFoughtGivesHisPriceBackOnce) {
  give(*player, "silver", 1'000'000);
  const auto coins = wealth(*player, "silver");
  // Returns the net cost since the beginning of the test, not that of this one request. A full
  // refund therefore shows as 0, and a refund given twice would show as a negative number.
  const auto spentAfter = [&](const char* request, const std::string& fields) {
    EXPECT_EQ(ask(request, fields), status::SUCCESS) << request;
    return coins - wealth(*player, "silver");
  };
  const auto spentOn = [&](int uid) {
    return spentAfter("deploy.deployMercenary", "type=2 to=2 id=" + std::to_string(uid));
  };
  const int cheap = giveCard(*player, drawCard(1012)).id(), dear = giveCard(*player, drawCard(1002)).id();
  search();
  const auto fee = spentOn(dear);
  // Putting the cheap card in the same place refunds the dear one, so that only the cheap fee
  // remains.
  EXPECT_LT(spentOn(cheap), fee);
  for (int again = 2; again > 0; --again) EXPECT_EQ(spentOn(dear), fee);
  for (int again = 2; again > 0; --again) EXPECT_EQ(spentAfter("deploy.delDeployInfo", "type=2 pos=2"), 0);
  EXPECT_EQ(spentOn(dear), fee);
  for (int again = 2; again > 0; --again) EXPECT_EQ(spentAfter("plunder.leaveMatch", ""), 0);

  // Nothing was paid for this entry, so the login's refund lifts the silver above `coins`; the
  // payment afterwards brings it back to the baseline that `spentAfter` uses.
  player->get<pb::state::RaidTeam>().set_price(fee);  // as a file of an earlier version has it
  logIn();
  EXPECT_EQ(wealth(*player, "silver"), coins + fee);
  pay(*player, "silver", fee);

  spentOn(dear);
  ASSERT_EQ(ask("plunder.begin", ""), status::SUCCESS);
  // Once the raid has begun the fee is gone, whichever way the mercenary or the match is left.
  EXPECT_EQ(spentAfter("deploy.delDeployInfo", "type=2 pos=2"), fee);
  EXPECT_EQ(spentAfter("plunder.leaveMatch", ""), fee);
}

TEST_F(PlunderRules, AClockThatIsSetBackTakesNoTokens) {
  // Puts the last sighting eight hours into the future, so the elapsed time is negative and must
  // not be taken off the tokens.
  player->seen += 8 * kHour;
  pass(0);
  EXPECT_EQ(tokens(), 20);
}

TEST_F(PlunderRules, TheLootGoesFromOneToTheOtherAndOverkillDoesNotCount) {
  const auto own = wealth(*player, "silver"), his = wealth(bob, "silver");
  beginOnBob();
  EXPECT_GT(plunderOf(bob).remain(), 120);
  EXPECT_EQ(terms.loot().silver(), his / 4);
  // The refusal must leave the raid open, because the next report of its outcome is accepted.
  EXPECT_EQ(ask("plunder.over", "star=1 winner=1 beastDead=1"), status::PARAM_WRONG);
  const char* outcome =
      R"({"star": 2, "winner": 1, "box": [{"screen": 1, "hurt": 99999999}, {"screen": 1, "hurt": 5}]})";
  ASSERT_EQ(ask("plunder.over", outcome), status::SUCCESS);
  EXPECT_EQ(ask("plunder.over", outcome), status::PLUNDER_MATCH);

  // This outcome brings 0.6 of the loot, which is itself a quarter of his silver: of 40000, 10000
  // are at stake and 6000 change hands. The huge damage does not raise the share.
  const auto taken = std::llround(0.6 * static_cast<double>(terms.loot().silver()));
  EXPECT_EQ(wealth(*player, "silver"), own + taken);
  EXPECT_EQ(wealth(bob, "silver"), his - taken);
  EXPECT_EQ(plunderOf(*player).score(), 516);
  EXPECT_EQ(plunderOf(bob).score(), 484);
  EXPECT_EQ(plunderOf(bob).remain(), 0);
  EXPECT_EQ(reportTo(bob).silver(), taken);
  EXPECT_EQ(player->get<pb::state::Reports>().attacks(0).nick(), "Bob");
  EXPECT_EQ(findBob(), status::PLUNDER_MATCH) << "he has a shield now";
}

TEST_F(PlunderRules, TrapsAndMagicsAreUsedUpOnlyInARaid) {
  // A copy, so that `trap` stays valid after the trap has been removed from bob's own fortress.
  const fortress::Grid grid = fortressOf(bob);
  const auto trap = std::ranges::find_if(grid.buildings(),
                                         [](const auto& entry) { return entry.second.kind == ID_BOOM_TRAP; });
  ASSERT_NE(trap, grid.buildings().end());
  const std::string which = "monster_id=" + std::to_string(static_cast<int>(trap->first));
  set(R"({"role": {"magics": [{"id": 101, "count": 1}]}})");
  EXPECT_EQ(ask("plunder.begin", ""), status::PLUNDER_MATCH);
  findBob();
  // A rival has been found but the raid has not begun, so neither the trap nor the single magic
  // may be used up yet.
  EXPECT_EQ(ask("plunder.deleteMonster", which), status::PLUNDER_MATCH);
  EXPECT_EQ(ask("plunder.UseMagic", "id=101"), status::PLUNDER_MATCH);
  ask("plunder.begin", "");
  ask("plunder.deleteMonster", which);
  EXPECT_FALSE(fortressOf(bob).find(trap->first));
  EXPECT_EQ(ask("plunder.UseMagic", "id=101"), status::SUCCESS);
  EXPECT_EQ(ask("plunder.UseMagic", "id=101"), status::PARAM_WRONG);
}

TEST_F(PlunderRules, ARaidThatIsNeverFinishedIsLost) {
  beginOnBob();
  // Opening the window settles the unfinished raid as a defeat: the points are lost, and bob gets
  // a report without stars and no shield.
  ask("plunder.getInfo", "");
  EXPECT_EQ(reply.at("score"), 500 - terms.lose_score());
  EXPECT_GT(reply.at("remain"), 0);
  EXPECT_EQ(reportTo(bob).star(), 0);
  EXPECT_EQ(shieldOf(bob), 0);

  beginOnBob();
  const auto begun = gameClock->seconds();
  pass(20 * kHour);
  plunderOf(bob).set_remain(60);  // of the next raid on him
  logIn();
  // The raid is dated to its own end, 120 seconds after it began, and not to the login 20 hours
  // later. The settlement must also leave the 60 seconds of the newer raid alone.
  EXPECT_EQ(reportTo(bob).over(), begun + 120);
  EXPECT_EQ(plunderOf(bob).remain(), 60);
  pass(60);

  beginOnBob();
  // A rival who cannot be found must not keep the raid open for good.
  player->get<Match>().set_rival_id(5);  // who is no more
  logIn();
  EXPECT_FALSE(player->get<Match>().has_begun_at());
}

TEST_F(PlunderRules, TheReportOfARaidThatIsSettledLateStandsBehindNewerOnes) {
  Player& carl = makeHero(player->server, "carl", "Carl", 1003);
  beginOnBob();
  pass(kHour);
  // Carl's raid is entered first but ended almost an hour after Anna's, which the login then dates
  // back. Reports are thus ordered by the end of the raid, not by their arrival.
  settle(carl, bob, termsOf(carl, bob), {.at = gameClock->seconds()});
  logIn();
  EXPECT_EQ(reportTo(bob).nick(), "Carl");
  EXPECT_EQ(defenceReportAt(bob, 2)->nick(), "Anna");
  EXPECT_EQ(bob.get<pb::state::Plunder>().unseen(0).nick(), "Carl");
}

TEST_F(PlunderRules, NobodyLosesPointsThatHeDoesNotHave) {
  plunderOf(*player).set_score(2);
  ASSERT_EQ(findBob(), status::SUCCESS);
  EXPECT_EQ(reply.at("loseScore"), 2);
  ASSERT_EQ(ask("plunder.begin", ""), status::SUCCESS);
  ASSERT_EQ(ask("plunder.over", "star=0 winner=0"), status::SUCCESS);
  EXPECT_EQ(reply.at("score"), -2);
  EXPECT_EQ(plunderOf(*player).score(), 0);
  // Bob gains more than the 2 points that the player could lose, so the sum of both scores is not
  // constant.
  EXPECT_GT(plunderOf(bob).score(), 502);
}

TEST_F(PlunderRules, ARevengeIsTakenOnceAndOnlyOnARaiderWhoIsFree) {
  // The codes met below are 7 for no open revenge, 2 for a shield, 3 for a raid in progress, 6 for
  // too few tokens and 1 for permission.
  const auto reason = [this] {
    ask("plunder.revenge", "rival_id=" + std::to_string(bob.id));
    return reply.at("reason").get<int>();
  };
  EXPECT_EQ(reason(), 7) << "he has done nothing";
  addDefenceReport(*player, reportAbout(bob));
  bob.role().mutable_protected_()->set_remain(60);
  EXPECT_EQ(reason(), 2);
  pass(60);
  plunderOf(bob).set_remain(60);
  EXPECT_EQ(reason(), 3);
  pass(60);
  player->get<pb::state::Plunder>().set_tokens(price - 1);
  EXPECT_EQ(reason(), 6);
  player->get<pb::state::Plunder>().set_tokens(price);
  EXPECT_EQ(reason(), 1);
  EXPECT_EQ(ask("plunder.begin", ""), status::PLUNDER_MATCH);
  EXPECT_EQ(ask("plunder.begin", "is_revenge=1 mail_index=1"), status::SUCCESS);
  ask("plunder.over", "star=0");
  // Even a lost raid uses up the revenge, and bob's report of it gives him no right to one in
  // return.
  EXPECT_EQ(reportTo(*player).revenge_status(), kRevenged);
  EXPECT_EQ(reportTo(bob).revenge_status(), kNoRevenge);
  EXPECT_EQ(reason(), 7);
}

TEST_F(PlunderRules, AShieldEndsOnlyForARivalWhoCanBeRaided) {
  set("role.protected.remain=600");
  player->get<pb::state::Plunder>().set_tokens(price - 1);
  // The request alone does not end the shield: the search after it fails for want of a token, and
  // the 600 seconds are still there.
  ask("plunder.cancelProtected", "");
  EXPECT_EQ(findBob(), status::PLUNDER_MATCH);
  EXPECT_EQ(shieldOf(*player), 600);

  player->get<pb::state::Plunder>().set_tokens(price);
  addDefenceReport(*player, reportAbout(bob));
  bob.role().mutable_protected_()->set_remain(60);
  // In the first round bob's shield prevents the revenge and the player keeps his own. It is
  // lifted at the end of that round, so the second one succeeds and costs the player his shield.
  for (const int shield : {600, 0}) {
    ask("plunder.cancelProtectedForRevenge", "");
    ask("plunder.revenge", "rival_id=" + std::to_string(bob.id));
    EXPECT_EQ(shieldOf(*player), shield);
    bob.role().mutable_protected_()->set_remain(0);
  }
}

TEST_F(PlunderRules, InhabitantsRaidAnAbsentPlayerOnceHisShieldHasEnded) {
  const auto& state = player->get<pb::state::Plunder>();
  set("role.protected.remain=86400");
  pass(1);
  // The shield ends after 24 hours, yet a further day goes by without a raid; the first one falls
  // into the two hours after that.
  pass(48 * kHour);
  EXPECT_EQ(state.unseen_size(), 0);
  pass(2 * kHour);
  ASSERT_EQ(state.unseen_size(), 1);
  EXPECT_TRUE(player->server.withId(reportTo(*player).role_id())->isInhabitant());
  pass(1000 * kHour);
  // However long the absence, the unseen raids stop at three.
  EXPECT_EQ(state.unseen_size(), 3);
}

TEST_F(PlunderRules, BuildingsResearchAndAGuardEachSaveStars) {
  const auto starsLost = [this] {
    // The same seed for each count makes the results comparable, so that a difference comes from
    // the improvement.
    chance->seed(1);
    int stars = 0;
    for (int raids = 0; raids < 100; ++raids) {
      auto& state = player->get<pb::state::Plunder>();
      // Three unseen raids would stop further ones, and the quiet time has to start anew, so both
      // are reset before the 25 hours that bring the next raid.
      state.clear_unseen();
      state.set_safe_until(gameClock->seconds());
      pass(25 * kHour);
      stars += reportTo(*player).star();
    }
    return stars;
  };
  const std::function<void()> improvements[] = {
      [this] { setFortress(*player, designFortress(4, 1)); },
      [this] { set(R"({"manor": {"military_institute": [{"id": 1001, "level": 3}]}})"); },
      [this] { player->role().set_mercenary_dispatch_id(giveCard(*player, drawCard(1012)).id()); },
  };
  setFortress(*player, fortress::Grid());
  int lost = starsLost();
  EXPECT_GT(lost, 250);
  for (const auto& improve : improvements) {
    improve();
    // The improvements add up, and each is measured against the count before it: `exchange` stores
    // the new one and returns the old.
    const int before = std::exchange(lost, starsLost());
    EXPECT_LT(lost, before);
  }
  EXPECT_LT(lost, 100);
}

TEST_F(PlunderRules, ABeatenInhabitantStrikesBackSoonOrIsKeptOffByAShield) {
  const auto beat = [this](const char* rival) {
    player->get<pb::state::Plunder>().set_safe_until(gameClock->seconds());
    ask("plunder.match", std::string("is_first=1 account=") + rival);
    ask("plunder.begin", "");
    ask("plunder.over", "star=1 winner=1");
  };
  beat("小满");
  pass(kHour);
  EXPECT_EQ(reportTo(*player).nick(), "小满");

  ask("plunder.cancelProtected", "");
  beat("烤红薯");
  ASSERT_EQ(ask("shop.BuyPeriodProtect", "goods_id=201"), status::SUCCESS);
  const int shield = shieldOf(*player), raids = player->get<pb::state::Plunder>().unseen_size();
  // Waits out the shield and one more day, the time in which no ordinary raid is due either, so a
  // new entry could only be the delayed revenge.
  pass(shield + 24 * kHour);
  EXPECT_EQ(player->get<pb::state::Plunder>().unseen_size(), raids);
}

}  // namespace
