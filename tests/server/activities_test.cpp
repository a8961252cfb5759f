/*
 * Exercises what a player claims, buys or earns, and the daily tasks that count such events, by
 * sending requests and moving the game clock between them. The method ask returns the status of a
 * request and leaves its answer in reply, where the next ask replaces it. Task tests put one
 * chosen task on the player with giveTask, cause events and read the count with taskProgress. A
 * purchase takes two steps, an order and then a report that carries its voucher.
 */
#include <activity_state.pb.h>
#include <arena_state.pb.h>
#include <copy_state.pb.h>
#include <social_state.pb.h>
#include <task.pb.h>

#include "allowance.h"
#include "config/demoreceipt.h"
#include "config/rules.h"
#include "data/copy.h"
#include "data/recharge.h"
#include "data/task.h"
#include "ladder.h"
#include "rules.h"
#include "states.h"

namespace {

using namespace status;

class Activities : public Rules {
 protected:
  static void passHours(int hours) { gameClock->advance(hours * 3600); }
  std::int64_t diamonds() { return wealth(*player, "gold"); }

  std::string order(int product) {
    EXPECT_EQ(ask("recharge.ReadyPay", "id=" + std::to_string(product)), SUCCESS);
    return reply["order_id"];
  }
  // Sends a payment result for order_id with a voucher made for product, which need not be the
  // product ordered. The request must succeed even where nothing is credited, so the caller has to
  // look at the balance.
  void report(const std::string& order_id, int product) {
    const Json result{{"order_id", order_id},
                      {"voucher", demoReceipt(order_id, data::recharge().find(product)->item)}};
    EXPECT_EQ(ask("recharge.UpdatePayResult", result.dump()), SUCCESS);
  }

  // Replaces the daily list with this one task and dates it to the current game day. The kind is
  // the id without its last three digits, so 11001 is of kind 11. The reference points into the
  // player's own list: a test may change the task through it, but only until the next giveTask
  // clears that list.
  pb::task::onRoleDailyTask::Task& giveTask(int id) {
    player->get<pb::state::Tasks>().set_day(gameDay());
    auto& list = player->get<pb::task::onRoleDailyTask>();
    list.Clear();
    list.set_cur_task(1);
    auto& task = *list.add_task_info();
    task.set_id(id);
    task.set_task_type(id / 1000);
    task.set_type(data::task_random().find(id / 1000)->type);
    task.set_target(data::task().find(id)->par.target);
    return task;
  }
  // Needs a giveTask first, because it reads entry 0 of the list.
  int taskProgress() { return player->get<pb::task::onRoleDailyTask>().task_info(0).cur(); }
};

TEST_F(Activities, ADayIsClaimedOnceAndNotEarly) {
  EXPECT_EQ(ask("viscosity.accept7Login", "id=2"), NOT_TIME_FOR_7_LOGIN);
  EXPECT_EQ(ask("viscosity.accept7Login", "id=0"), NOT_TIME_FOR_7_LOGIN);
  EXPECT_EQ(ask("viscosity.accept7Login", "id=1"), SUCCESS);
  EXPECT_EQ(ask("viscosity.accept7Login", "id=1"), HAS_AWARD_7_LOGIN);
  passHours(5 * 24);  // days away earn nothing
  EXPECT_EQ(ask("viscosity.accept7Login", "id=2"), SUCCESS);
  EXPECT_EQ(ask("viscosity.accept7Login", "id=3"), NOT_TIME_FOR_7_LOGIN);
}

TEST_F(Activities, EnergyIsHandedOutTwiceADay) {
  // From 16:53 to 18:53, 19:53, 4:53, 5:53 and 12:53.
  for (const auto& [hours, given] :
       {std::pair{0, true}, {2, false}, {1, true}, {9, false}, {1, false}, {7, true}}) {
    passHours(hours);
    // The status is not checked, because the field result in the answer tells whether energy was
    // given.
    ask("viscosity.acceptEnergy", "{}");
    EXPECT_EQ(reply["result"] == 0, given) << gameClock->timeOfDay();
  }
}

TEST_F(Activities, ACodeAndAKindOfGiftServeOnce) {
  EXPECT_EQ(ask("gift.Active", "gift_code=NONE"), GIFT_CODE_IS_NOT_EXISTS);
  EXPECT_EQ(ask("gift.Active", "gift_code=WELCOME"), SUCCESS);
  EXPECT_EQ(ask("gift.Active", "gift_code=WELCOME"), GIFT_HAD_RECEIVED);
  // Another code, but of the kind that WELCOME has already used up, so only one gift is paid.
  EXPECT_EQ(ask("gift.Active", "gift_code=WELCOME2"), GIFT_CODE_HAVE_GET_THIS_ID);
  EXPECT_EQ(diamonds(), 150);
}

TEST_F(Activities, AnOrderIsCreditedOnceAndOnlyForItsOwnProduct) {
  const std::string first = order(8);
  // The order is for product 8 and the voucher for 9. Nothing is credited, yet the order stays
  // open, since the right voucher still counts afterwards.
  report(first, 9);
  EXPECT_EQ(diamonds(), 100);
  report(first, 8);
  report(first, 8);
  // The two equal reports bring 600 once, from 100 to 700.
  EXPECT_EQ(diamonds(), 700);
  EXPECT_EQ(player->role().vip().level(), 3);
  report(order(8), 8);
  // A second order of the same product adds 315, not the 600 of the first.
  EXPECT_EQ(diamonds(), 1015);
}

TEST_F(Activities, TheMonthCardPaysOnceADayForThirtyDays) {
  report(order(1), 1);
  const auto before = diamonds();
  // Two claims a day for 35 days, so the loop covers both a second claim on the same day and
  // claims after the thirtieth payment.
  for (int half = 0; half < 70; ++half, passHours(12)) ask("viscosity.AcceptCardReward", "{}");
  EXPECT_EQ(diamonds() - before, 30 * 120);
  EXPECT_EQ(reply["accept_status"], "UNACCEPTABLE");
}

TEST_F(Activities, SpendingAnywhereReachesItsTier) {
  EXPECT_EQ(ask("activity.AcceptCostAccum", "index=1"), FAIL);
  // Paid directly and not through a request, so the tier has to notice spending that no feature
  // announces.
  pay(*player, "gold", 100);
  EXPECT_EQ(ask("activity.AcceptCostAccum", "index=1"), SUCCESS);
  EXPECT_EQ(ask("activity.AcceptCostAccum", "index=1"), FAIL);
}

TEST_F(Activities, TasksCountAcceptedRequestsOfOtherFeatures) {
  giveTask(11001);
  // A message without content is refused, and a refused request must not count.
  EXPECT_NE(ask("chat.SayAll", "{}"), SUCCESS);
  EXPECT_EQ(taskProgress(), 0);
  EXPECT_EQ(ask("task.SubmitTask", "id=11001"), NOT_FINISH_TASK);
  for (int i = 0; i < 3; ++i, passHours(1)) EXPECT_EQ(ask("chat.SayAll", "content=hello"), SUCCESS);
  EXPECT_EQ(ask("task.SubmitTask", "id=11001"), SUCCESS);
  EXPECT_EQ(ask("task.SubmitTask", "id=11001"), NOT_FINISH_TASK);
  // The reward of 5 is paid once on top of the first 100, although the task was submitted again.
  EXPECT_EQ(diamonds(), 105);
}

TEST_F(Activities, ACopyTaskNeedsItsCopyAndTheStarsThatTheServerGives) {
  auto& task = giveTask(4001);
  task.set_copy_id(1002);
  task.set_star(3);
  task.set_target(1);
  // The first win is in the wrong copy, the second in the right one but too slow, and only the
  // third counts.
  const struct { int copy, seconds, progress; } wins[] = {{1001, 60, 0}, {1002, 300, 0}, {1002, 60, 1}};
  // The whole run is replaced each time, so nothing is left over from the previous fight.
  for (const auto& win : wins) {
    (player->get<pb::state::CopyRun>() = {}).set_copy_id(win.copy);
    ask("copy.startSubCopy", "copy_id=" + std::to_string(win.copy));
    gameClock->advance(win.seconds);
    // The client claims the same conditions after each win, so only the time on the game clock
    // separates the second win from the third.
    ASSERT_EQ(ask("copy.updateResult", Json{{"copy_id", win.copy}, {"difficult", {1, 3}}}.dump()), SUCCESS);
    EXPECT_EQ(taskProgress(), win.progress) << win.copy << " in " << win.seconds;
  }
}

TEST_F(Activities, NoTaskNeedsWhatThePlayerDoesNotHave) {
  applyState(*player, "midgame");  // of level 30, without the arena and without friends
  for (int day = 0; day < 10; ++day, passHours(24)) {
    // Giving a task up makes room for the next, so one day goes through kTasksADay tasks.
    for (int task = 0; task < kTasksADay; ++task) {
      ASSERT_EQ(ask("task.GetRoleDailyTask", ""), SUCCESS);
      const Json given = reply["task_info"][0];
      const std::string& place = data::task().find(given["id"])->arrive;
      EXPECT_TRUE(place != "arena_challenge" && place != "energy_donate") << place;
      ASSERT_EQ(ask("task.GiveUpTask", Json{{"task_id", given["id"]}}.dump()), SUCCESS);
    }
  }
}

TEST_F(Activities, NoTaskNeedsWhatIsUsedUpToday) {
  applyState(*player, "veteran");
  for (const char* friend_id : {"9045", "9046", "9047"})
    ASSERT_EQ(ask("friend.invite", std::string("friend_id=") + friend_id), SUCCESS);
  // Marks the allowances as spent until the next start of a day. It has to run again after each
  // passHours(24), because by then renews_at has passed.
  const auto useUp = [this] {
    pb::state::Allowance none;
    none.set_used(100);
    none.set_renews_at(nextTimeOfDay(kDayStart));
    *player->get<pb::state::Arena>().mutable_challenges() = none;
    *player->get<pb::state::Explore>().mutable_times() = none;
    for (const int kind : {data::kEliteCopy, data::kDevilCopy})
      (*player->get<pb::state::Copies>().mutable_challenges())[kind] = none;
    for (auto& known : *player->get<pb::state::Friends>().mutable_list())
      known.set_next_present(none.renews_at());
  };
  set("role.vip.level=2");  // five devil copies a day: enough for five stones, but not for seven
  const std::set<int> limited{4002, 4003, 7001, 7002, 7003, 9001, 9002, 10001, 10002, 10003, 12001, 13001};
  // The first round proves that each limited task does turn up within thirty days. Without it, the
  // empty set of the second round would say nothing.
  for (const bool isUsedUp : {false, true}) {
    std::set<int> given;
    for (int day = 0; day < 30; ++day, passHours(24)) {
      if (isUsedUp) useUp();
      for (int task = 0; task < kTasksADay; ++task) {
        ASSERT_EQ(ask("task.GetRoleDailyTask", ""), SUCCESS);
        const int id = reply["task_info"][0]["id"];
        if (limited.contains(id)) given.insert(id);
        EXPECT_NE(id, 9003);
        ASSERT_EQ(ask("task.GiveUpTask", Json{{"task_id", id}}.dump()), SUCCESS);
      }
    }
    EXPECT_EQ(given, isUsedUp ? std::set<int>() : limited);
  }
}

TEST_F(Activities, TasksCountRaidsAndTheirPoints) {
  applyState(*player, "midgame");
  set("role.guide=0 role.gold=1000");
  // A failing ASSERT leaves only this lambda, not the test. After a full raid, reply holds the
  // answer of plunder.over.
  const auto raid = [this] {
    ASSERT_EQ(ask("plunder.match", "is_first=1"), SUCCESS);
    ASSERT_EQ(ask("plunder.begin", ""), SUCCESS);
    ASSERT_EQ(ask("plunder.over", "star=2 winner=1"), SUCCESS);
  };
  giveTask(1001);
  raid();
  EXPECT_EQ(taskProgress(), 1);

  const int score = player->mirrored().plunder().score();
  // This task follows the total score instead of counting from zero: with 50 before the raid and
  // 20 won, the progress is 70. The target therefore has to lie above the score he already has.
  giveTask(2003).set_target(score + 100);
  raid();
  EXPECT_EQ(taskProgress(), score + reply["score"].get<int>());
}

TEST_F(Activities, TasksCountDuelsGiftsHarvestsAndExplorations) {
  applyState(*player, "veteran");
  giveTask(10001);
  // The holder of the rank just above the player's: top ends with that rank, and back takes its
  // last rung.
  const int rival = Ladder(player->server).top(player->role().arena_rank() - 1).back().holder->id;
  ASSERT_EQ(ask("arena.startChallenge", "other_roleid=" + std::to_string(rival)), SUCCESS);
  ask("arena.endChallenge",
      "status=1 key=" + std::to_string(player->get<pb::state::Arena>().running().key()));
  EXPECT_EQ(taskProgress(), 1);

  giveTask(12001);
  // Three requests leave a progress of 1, so a second present to the same friend right after the
  // first does not count.
  for (const char* request : {"friend.invite", "friend.presentEnergy", "friend.presentEnergy"})
    ask(request, "friend_id=9047");
  EXPECT_EQ(taskProgress(), 1);

  for (const auto& [id, request] : {std::pair{5001, "manor.GatherSilver"}, {5002, "manor.GatherJewel"}}) {
    // The hour lets the mine fill. The first harvest empties it, and the second still succeeds but
    // brings nothing.
    passHours(1);
    giveTask(id);
    for (int i = 0; i < 2; ++i) ASSERT_EQ(ask(request, ""), SUCCESS);
    EXPECT_EQ(taskProgress(), 1) << "an empty mine does not count";
  }

  giveTask(13001);
  ASSERT_EQ(ask("copy.ReqRandomCopyId", ""), SUCCESS);
  ask("copy.RandomResult", "copy_id=" + reply["random_copy_id"].dump());
  EXPECT_EQ(taskProgress(), 1);
}

TEST_F(Activities, WhatWasTakenStaysTakenWhenThePlayerIsLoadedAgain) {
  const std::string paid = order(8);
  report(paid, 8);
  const std::pair<const char*, const char*> claims[] = {{"viscosity.accept7Login", "id=1"},
                                                        {"gift.Active", "gift_code=WELCOME"},
                                                        {"activity.AcceptSeqReward", "index=1"},
                                                        {"vip.ReceiveDailyAward", ""}};
  for (const auto& [request, fields] : claims) EXPECT_EQ(ask(request, fields), SUCCESS) << request;
  const auto before = diamonds();

  const Json kept = game->save();
  // Taken before the players are cleared, because the server is reached through player, which is
  // looked up again by name after loading.
  GameServer& server = player->server;
  client.reset();
  server.players.clear();
  game->load(kept);
  player = server.named("Anna");
  client = std::make_unique<ClientConnection>(server, std::make_shared<Link>(asio::ip::tcp::socket(*io)));
  client->enter(*player);
  player->client = nullptr;

  for (const auto& [request, fields] : claims) EXPECT_NE(ask(request, fields), SUCCESS) << request;
  report(paid, 8);
  EXPECT_EQ(diamonds(), before);
}

TEST_F(Activities, TasksCountRewardsAndTheBestCombo) {
  giveTask(7002);
  // The progress is 2, not the 3 that two gems and one equip would add up to.
  give(*player,
       {{.type = "gem", .id = 1, .cnt = 2}, {.type = "equip", .id = 101, .quality = 1, .prefix = 1}});
  EXPECT_EQ(taskProgress(), 2);
  giveTask(6001);
  // The best combo counts, neither the sum of 70 nor the last value of 10.
  for (const char* report : {"max_num=30", "max_num=30", "max_num=10"}) ask("task.handleFlightTask", report);
  EXPECT_EQ(taskProgress(), 30);
}

}  // namespace
