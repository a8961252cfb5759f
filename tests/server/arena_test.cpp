/*
 * Checks the arena ladder: challenges, the points, boxes and badges that a rank brings, and the
 * ranking lists. A challenge takes two requests joined by a key, which start leaves in the
 * player's arena state and end has to send back. Many tests ignore the status of start and read
 * key instead, which is 0 when no challenge is running. The player begins at rank 30 unless a test
 * sets another rank.
 */
#include <arena_state.pb.h>

#include <set>

#include "arena.h"
#include "config/codes.h"
#include "ladder.h"
#include "rules.h"
#include "states.h"

namespace {

class ArenaRules : public Rules {
 protected:
  ArenaRules() { applyState(*player, "veteran"); }

  int rank() const { return player->role().arena_rank(); }
  // Builds the ladder anew on each call, so the answer follows the ranks as they are now.
  int holderOf(int rank) const { return Ladder(player->server).top(rank).back().holder->id; }
  int start(int rank) {
    return ask("arena.startChallenge", "other_roleid=" + std::to_string(holderOf(rank)));
  }
  std::int64_t key() const { return player->get<pb::state::Arena>().running().key(); }
  int end(int status, std::int64_t key) {
    return ask("arena.endChallenge", "status=" + std::to_string(status) + " key=" + std::to_string(key));
  }
  // Opens the window for fresh figures and leaves the whole answer in reply, so that a test can
  // read further fields without asking again.
  int shown(const char* field) {
    ask("arena.openMainWindow", "");
    return reply.at(field);
  }
  // Moves the player's seen time back instead of moving the clock on. The empty change then gives
  // the game occasion to reckon up the time since.
  void pass(int seconds) {
    player->seen -= seconds;
    game->change([] {});
  }
};

TEST_F(ArenaRules, AnEndCountsOnceAndOnlyWithTheKeyOfItsStart) {
  // With no challenge running the stored key is 0 too, so a plain comparison of keys would let
  // this through.
  EXPECT_EQ(end(1, 0), status::PARAM_WRONG);
  const int loser = holderOf(25);
  ASSERT_EQ(start(25), status::SUCCESS);
  const std::int64_t given = key();
  EXPECT_EQ(end(1, given + 1), status::PARAM_WRONG);
  EXPECT_EQ(rank(), 30);
  EXPECT_EQ(end(1, given), status::SUCCESS);
  EXPECT_EQ(rank(), 25);
  // The loser goes down one place, from 25 to 26, and does not get the winner's old rank 30.
  EXPECT_EQ(holderOf(26), loser);
  EXPECT_EQ(end(1, given), status::PARAM_WRONG);
  EXPECT_EQ(shown("challenge_remain_time"), 0);
  EXPECT_EQ(reply["log_list"][0]["result"], 3);
}

TEST_F(ArenaRules, ADefeatKeepsTheRankAndBlocksTheNextChallengeUntilItIsPaidFor) {
  start(25);
  end(0, key());
  EXPECT_EQ(rank(), 30);
  start(25);
  EXPECT_EQ(key(), 0);
  EXPECT_EQ(shown("remain_challenge_times"), 9);

  set("role.gold=9");
  // The price is 10: with 9 gold the request is refused, and with 10 nothing is left.
  ask("arena.cancelCooldown", "");
  EXPECT_EQ(reply["code"], static_cast<int>(ArenaCode::noGold));
  set("role.gold=10");
  ask("arena.cancelCooldown", "");
  EXPECT_EQ(player->role().gold(), 0);
  start(25);
  EXPECT_NE(key(), 0);
}

TEST_F(ArenaRules, AfterTheDaysLastChallengeNobodyWaitsForOneThatHeBuys) {
  // Leaves exactly one challenge: if 10 are shown, 9 are marked as used.
  player->get<pb::state::Arena>().mutable_challenges()->set_used(shown("remain_challenge_times") - 1);
  start(25);
  end(0, key());
  EXPECT_EQ(shown("remain_challenge_times"), 0);
  EXPECT_EQ(reply["challenge_remain_time"], 0);
  start(25);
  EXPECT_EQ(key(), 0);
  ask("arena.buyChallengeTimes", "");
  start(25);
  EXPECT_NE(key(), 0);
}

TEST_F(ArenaRules, AChallengeThatWasNotFoughtIsStartedAgainForFree) {
  const int left = shown("remain_challenge_times");
  start(25);
  const std::int64_t given = key();
  // A start costs neither a challenge nor a wait. Only the end is charged, so three starts and one
  // end take a single challenge.
  EXPECT_EQ(shown("remain_challenge_times"), left);
  EXPECT_EQ(shown("challenge_remain_time"), 0);
  start(25);
  EXPECT_EQ(key(), given) << "whichever reply he fights by holds";
  start(26);
  EXPECT_NE(key(), given);
  end(0, key());
  EXPECT_EQ(shown("remain_challenge_times"), left - 1);
}

TEST_F(ArenaRules, EveryOfferIsWithinReachAndTheTopIsNot) {
  for (const int own : {1, 4, 6, 7, 11, 30, 49, 2000}) {
    set("role.arena_rank=" + std::to_string(own));
    const Ladder ladder(player->server);
    const auto offer = ladder.offerTo(*player);
    EXPECT_EQ(offer.size(), 3) << own;
    // The offer can include the player's own rung, and that is the one he may not challenge.
    for (const auto& rung : offer) EXPECT_EQ(ladder.mayChallenge(*player, rung), rung.rank != own) << own;
    // Rank 2 stands for the top here: it is open to ranks up to 10 and closed from 11 on.
    EXPECT_EQ(ladder.mayChallenge(*player, ladder.top(2).back()), own <= 10) << own;
  }
}

TEST_F(ArenaRules, ABeatenPlayerGoesDownAndReadsOfIt) {
  Player& other = makeHero(player->server, "boris", "Boris", 1002);
  other.role().set_arena_rank(28);
  start(28);
  end(1, key());
  EXPECT_EQ(other.role().arena_rank(), 29);
  const auto& log = other.get<pb::state::Arena>().log();
  ASSERT_EQ(log.size(), 1);
  EXPECT_EQ(log[0].result(), 2);
  // The log names the rank after the defeat, 29, not the 28 that he lost.
  EXPECT_EQ(log[0].rank(), 29);
}

TEST_F(ArenaRules, PointsComeByTheFullHourAndBuyBoxes) {
  set("role.arena_rank=1 role.arena_integral=3999");
  pass(3599);
  EXPECT_EQ(player->role().arena_integral(), 3999);
  // The 3599 seconds before were not lost in the update, so one more second fills the hour and
  // brings 1000 points.
  pass(1);
  EXPECT_EQ(player->role().arena_integral(), 4999);
  EXPECT_EQ(ask("arena.exchangeIntegral", "box_id=1"), status::ARENA_EXCHANGE_POINT_UNENOUGH);
  set("role.arena_integral=20000 role.vip.level=0");
  EXPECT_EQ(ask("arena.exchangeIntegral", "box_id=3"), status::ARENA_EXCHANGE_VIP_UNLOCK);
  set("role.vip.level=1");
  ASSERT_EQ(ask("arena.exchangeIntegral", "box_id=3"), status::SUCCESS);
  EXPECT_EQ(reply["drops"].size(), 3);
  // Box 3 costs all of the 20000 points.
  EXPECT_EQ(player->role().arena_integral(), 0);
}

TEST_F(ArenaRules, TheGoldBoxHoldsBetterGemsThanTheSilverOne) {
  set("role.vip.level=1");
  // Buys a box a hundred times, with the points refilled before each purchase, and collects the
  // last digits of the gem ids as their levels: an id ending in 4 is level 4.
  const auto gemLevels = [this](const std::string& box) {
    std::set<int> levels;
    for (int i = 0; i < 100; ++i) {
      set("role.arena_integral=20000");
      EXPECT_EQ(ask("arena.exchangeIntegral", "box_id=" + box), status::SUCCESS);
      for (const Json& drop : reply["drops"])
        if (drop["type"] == "gem") levels.insert(drop["id"].get<int>() % 10);
    }
    return levels;
  };
  for (const char* level : {"30", "31"}) {
    set(std::string("role.hero.level=") + level);
    const std::set<int> silver = gemLevels("2"), gold = gemLevels("3");
    // Both sets must hold something, because begin and rbegin of an empty set may not be read.
    ASSERT_TRUE(!silver.empty() && !gold.empty());
    EXPECT_GT(*gold.begin(), *silver.rbegin());
  }
}

TEST_F(ArenaRules, OnlyTheFirstThreeGetABadgeAndItRunsOut) {
  set("role.arena_rank=4 role.arena_badge=0 role.hero.badge_id=0");
  ask("arena.getBadge", "");
  EXPECT_EQ(player->role().hero().badge_id(), 0);
  set("role.arena_rank=3");
  ask("arena.getBadge", "");
  pass(0);
  EXPECT_EQ(player->role().hero().badge_id(), 3);
  // A badge whose end equals the present second has already run out.
  player->get<pb::state::Arena>().set_badge_end(gameClock->seconds());
  pass(0);
  EXPECT_EQ(player->role().hero().badge_id(), 0);
}

TEST_F(ArenaRules, RankingsAreSortedAndASectionIsOneCastleLevel) {
  ASSERT_EQ(ask("rank.GetPotencyWhole", "page=1 pagesize=20"), status::SUCCESS);
  EXPECT_EQ(reply["infos"].size(), 20);
  // The comparison is strict, so neighbours of equal potency pass as sorted.
  EXPECT_TRUE(std::is_sorted(reply["infos"].begin(), reply["infos"].end(),
                             [](const Json& a, const Json& b) { return a.at("potency") > b.at("potency"); }));
  EXPECT_EQ(reply["mine"]["potency"], powerOf(*player));
  ask("rank.GetPlunderSection", "page=1 pagesize=20");
  // An empty list would let the loop below pass without checking a row.
  ASSERT_FALSE(reply["infos"].empty());
  for (const Json& row : reply["infos"]) EXPECT_EQ(row.at("town_level"), player->manor().town().level());
  EXPECT_EQ(ask("rank.GetPotencyWhole", "page=0 pagesize=20"), status::PARAM_WRONG);
}

}  // namespace
