/*
 * Plays battles through the copy, giant and shop-like requests of a logged-in player and checks
 * what the server grants for them. The begin() helper writes the run state and then asks for the
 * start, after which copy.updateResult settles that run against what the state grants, not against
 * what the client claims. Time passes only where a test advances gameClock. The exploration test
 * works without begin(): there the server picks the copy, and the test reads its id from the reply
 * before it reports.
 */
#include "bag.h"
#include "copy.h"
#include "data/random_copy.h"
#include "rules.h"

namespace {

struct CopyBattle : Rules {
  // Replaces the whole CopyRun before it asks for the start, so that nothing of an earlier run in
  // the same test is left over. The card counts are what the result may pay out at most. The
  // reference points into the player's state, so a caller can still change the run after the
  // start.
  pb::state::CopyRun& begin(int copy, int normal = 2, int special = 0) {
    auto& run = player->get<pb::state::CopyRun>() = {};
    run.set_copy_id(copy);
    run.set_normal_cards(normal);
    run.set_special_cards(special);
    ask("copy.startSubCopy", "copy_id=" + std::to_string(copy));
    return run;
  }
};

TEST_F(CopyBattle, AResultCountsOnceAndOnlyWithWhatTheStartGranted) {
  // No run has begun yet, so there is nothing to settle.
  EXPECT_EQ(ask("copy.updateResult", "copy_id=1002"), status::FAIL);
  begin(1002);
  // The first report names another copy, the second claims a find although the run has no mystery
  // id. Neither may use the run up, because the next result for it has to succeed.
  for (const char* report :
       {"copy_id=1003", R"({"copy_id": 1002, "rand_copy_reward": [{"reward_type": "jewel", "cnt": 5}]})"})
    EXPECT_NE(ask("copy.updateResult", report), status::SUCCESS) << report;
  // Claims above the grant don't fail the request but are cut down: 3 normal cards become the 2
  // granted, and the 1 special card becomes none, for which the reply has no list at all.
  ASSERT_EQ(ask("copy.updateResult", "copy_id=1002 normalCardCnt=3 specialCardCnt=1 giant=45"),
            status::SUCCESS);
  EXPECT_EQ(reply["normalCards"].size(), 2);
  EXPECT_FALSE(reply.contains("specialCards"));
  EXPECT_EQ(player->giant().energy(), 45);
  EXPECT_EQ(ask("copy.updateResult", "copy_id=1002"), status::FAIL);
}

TEST_F(CopyBattle, WhatIsPickedUpInAMysteryCopyIsPaid) {
  // The id has to be set after begin(), which empties the run first.
  begin(1002).set_mystery_id(5011);
  set("role.hero.level=70");
  const auto before = wealth(*player, "silver");
  ASSERT_EQ(ask("copy.updateResult",
                R"({"copy_id": 1002, "rand_copy_reward": [{"reward_type": "silver", "cnt": 3}]})"),
            status::SUCCESS);
  // At level 70 one piece of silver is worth 1280 coins, so 3 pieces bring 3840.
  EXPECT_EQ(wealth(*player, "silver"), before + 3 * 1280);
}

TEST_F(CopyBattle, TheServerJudgesTheTimeWithoutPauses) {
  // The two times lie on either side of the limit for the second star: 239 seconds still earn it,
  // 241 don't. The client claims all three stars both times.
  for (const auto& [seconds, stars] : {std::pair{239, Json{1, 2, 3}}, {241, Json{1, 3}}}) {
    begin(1002);
    gameClock->advance(seconds);
    ask("copy.overSubCopy", "copy_id=1002");
    // The run is stopped here, so these 300 seconds must not count. If they did, 239 would become
    // 539 and the second star would be lost in the first round too.
    gameClock->advance(300);
    ask("copy.startSubCopy", "copy_id=1002");
    ASSERT_EQ(ask("copy.updateResult", R"({"copy_id": 1002, "difficult": [1, 2, 3]})"), status::SUCCESS);
    EXPECT_EQ(reply["difficult"], stars);
  }
}

TEST_F(CopyBattle, AGiantMayEndAfterTheResultButNotAfterLeaving) {
  begin(1002);
  ask("giant.Transformers", "{}");
  ASSERT_EQ(ask("copy.updateResult", "copy_id=1002"), status::SUCCESS);
  // Settling the result leaves the giant in being, so the end of the transformation can still
  // arrive. Quitting the copy ends it, which is why the same request is refused further down.
  EXPECT_EQ(ask("giant.TransformersEnd", "energy=5"), status::SUCCESS);
  ask("giant.Transformers", "{}");
  ask("copy.quitCopy", "{}");
  EXPECT_EQ(ask("giant.TransformersEnd", "energy=5"), status::NOT_GIANT);
}

TEST_F(CopyBattle, ARewardCopyEarnsACardByTime) {
  // Nothing is granted, and the report claims 1 normal and 2 special cards. The reply has one
  // special card and no normal ones, so the number follows neither the grant nor the claim.
  begin(4001, 0, 0);
  EXPECT_EQ(ask("copy.updateResult", "copy_id=4001 normalCardCnt=1 specialCardCnt=2"), status::SUCCESS);
  EXPECT_FALSE(reply.contains("normalCards"));
  EXPECT_EQ(reply["specialCards"].size(), 1);
}

TEST_F(CopyBattle, RelivesAndPotionsAreChargedAndLimited) {
  set("role.gold=59");
  // Of these five, three are drunk with sub=1 and one with sub=2, which leaves the remain_num of
  // 1. The refused requests in between must therefore take none.
  giveProp(*player, 10601, 5);
  EXPECT_EQ(ask("copy.relive", "{}"), status::FAIL);
  begin(1002);
  for (const int expected : {status::SUCCESS, status::SUCCESS, status::ARRIVED_LIMIT}) {
    ask("copy.overSubCopy", "copy_id=1002");
    // Asks twice for the same death. Two deaths may cost 40 gold in all, 59 down to 19, so the
    // repeated request has to succeed without being charged again.
    for (int again = 2; again > 0; --again) EXPECT_EQ(ask("copy.relive", "{}"), expected);
  }
  EXPECT_EQ(player->role().gold(), 19);
  // A new run starts the count of relives afresh: the refusal is now about the 19 gold left, no
  // longer about the limit.
  begin(1002);
  EXPECT_EQ(ask("copy.relive", "{}"), status::NOT_ENOUGH_GOLD);

  for (int potion = 1; potion <= 4; ++potion)
    EXPECT_EQ(ask("copy.UseMP", "copy_id=1002 sub=1") == status::SUCCESS, potion <= 3);
  EXPECT_EQ(ask("copy.UseMP", "copy_id=1002 sub=3"), status::NOT_EXIST_SUBID);
  EXPECT_EQ(ask("copy.UseMP", "copy_id=1002 sub=2"), status::SUCCESS);
  EXPECT_EQ(reply["remain_num"], 1);
}

TEST_F(CopyBattle, ExploringNeedsTheLevelWaitsAndPaysForWhatLiesThere) {
  EXPECT_EQ(ask("copy.ReqRandomCopyId", "{}"), status::NOT_ENOUGH_ROLE_LEVEL);
  set("role.hero.level=15");
  ASSERT_EQ(ask("copy.ReqRandomCopyId", "{}"), status::SUCCESS);
  int id = reply["random_copy_id"];
  // Breaking an exploration off by leaving or by starting another copy costs no attempt and no
  // waiting time. The same copy is then offered again, even after a new login, so nobody can leave
  // in order to draw a better one.
  for (const auto& [other, fields] : {std::pair{"copy.quitCopy", "{}"}, {"copy.start", "copy_id=1001"}}) {
    ASSERT_EQ(ask(other, fields), status::SUCCESS);
    logIn();
    ask("copy.QueryRandomCopy", "{}");
    EXPECT_EQ(reply["used_times"], 0);
    EXPECT_EQ(reply["remain_time"], 0);
    ASSERT_EQ(ask("copy.ReqRandomCopyId", "{}"), status::SUCCESS);
    EXPECT_EQ(reply["random_copy_id"], id) << "broken off by " << other;
  }
  player->get<pb::state::Explore>().clear_open_copy();  // as in a file of an earlier version
  // The login has to fill the missing field in again with the copy that was drawn before.
  logIn();
  EXPECT_EQ(player->get<pb::state::Explore>().open_copy(), id);

  const auto report = [&](const std::string& type, int count) {
    const Json taken{{"reward_type", type}, {"cnt", count}};
    return ask("copy.RandomResult", Json{{"copy_id", id}, {"rand_copy_reward", Json::array({taken})}}.dump());
  };
  // A pointer, because it is set anew for each copy drawn below.
  const data::RandomResource* lying = &data::rand_copy_base().find(id)->resource;
  // Refused are a kind that doesn't lie there and one piece more than there is. The exploration
  // stays open after both, so the first round below can still report on it.
  EXPECT_EQ(report("gold", 1), status::PARAM_WRONG);
  EXPECT_EQ(report(lying->type, lying->total_cnt + 1), status::PARAM_WRONG);
  // What one piece is worth at each level. Two pieces of jewel at level 44, for example, add 240.
  const std::tuple<int, std::map<std::string, int>> worths[] = {
      {15, {{"silver", 180}, {"jewel", 50}, {"element", 50}}},
      {44, {{"silver", 600}, {"jewel", 120}, {"element", 50}}},
      {80, {{"silver", 1280}, {"jewel", 256}, {"element", 50}}}};
  for (const auto& [level, worth] : worths) {
    set("role.hero.level=" + std::to_string(level));
    ASSERT_EQ(ask("copy.ReqRandomCopyId", "{}"), status::SUCCESS);
    id = reply["random_copy_id"];
    lying = &data::rand_copy_base().find(id)->resource;
    const auto before = wealth(*player, lying->type);
    EXPECT_EQ(report(lying->type, 2), status::SUCCESS);
    EXPECT_EQ(wealth(*player, lying->type), before + 2 * worth.at(lying->type));
    EXPECT_EQ(report(lying->type, 2), status::FAIL);
    // The third paid exploration reaches the limit, so the last row expects ARRIVED_LIMIT where
    // the first two only have to wait. The 600 seconds that follow are enough to end that wait.
    EXPECT_EQ(ask("copy.ReqRandomCopyId", "{}"), level < 80 ? status::IN_CDTIME : status::ARRIVED_LIMIT);
    gameClock->advance(600);
  }
}

}  // namespace
