#include <activity_state.pb.h>
#include <task.pb.h>

#include "allowance.h"
#include "config/demoreceipt.h"
#include "data/recharge.h"
#include "data/task.h"
#include "rules.h"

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
  void report(const std::string& order_id, int product) {
    const Json result{{"order_id", order_id},
                      {"voucher", demoReceipt(order_id, data::recharge().find(product)->item)}};
    EXPECT_EQ(ask("recharge.UpdatePayResult", result.dump()), SUCCESS);
  }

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
    ask("viscosity.acceptEnergy", "{}");
    EXPECT_EQ(reply["result"] == 0, given) << gameClock->timeOfDay();
  }
}

TEST_F(Activities, ACodeAndAKindOfGiftServeOnce) {
  EXPECT_EQ(ask("gift.Active", "gift_code=NONE"), GIFT_CODE_IS_NOT_EXISTS);
  EXPECT_EQ(ask("gift.Active", "gift_code=WELCOME"), SUCCESS);
  EXPECT_EQ(ask("gift.Active", "gift_code=WELCOME"), GIFT_HAD_RECEIVED);
  EXPECT_EQ(ask("gift.Active", "gift_code=WELCOME2"), GIFT_CODE_HAVE_GET_THIS_ID);
  EXPECT_EQ(diamonds(), 150);
}

TEST_F(Activities, AnOrderIsCreditedOnceAndOnlyForItsOwnProduct) {
  const std::string first = order(8);
  report(first, 9);
  EXPECT_EQ(diamonds(), 100);
  report(first, 8);
  report(first, 8);
  EXPECT_EQ(diamonds(), 700);
  EXPECT_EQ(player->role().vip().level(), 3);
  report(order(8), 8);
  EXPECT_EQ(diamonds(), 1015);
}

TEST_F(Activities, TheMonthCardPaysOnceADayForThirtyDays) {
  report(order(1), 1);
  const auto before = diamonds();
  for (int half = 0; half < 70; ++half, passHours(12)) ask("viscosity.AcceptCardReward", "{}");
  EXPECT_EQ(diamonds() - before, 30 * 120);
  EXPECT_EQ(reply["accept_status"], "UNACCEPTABLE");
}

TEST_F(Activities, SpendingAnywhereReachesItsTier) {
  EXPECT_EQ(ask("activity.AcceptCostAccum", "index=1"), FAIL);
  pay(*player, "gold", 100);
  EXPECT_EQ(ask("activity.AcceptCostAccum", "index=1"), SUCCESS);
  EXPECT_EQ(ask("activity.AcceptCostAccum", "index=1"), FAIL);
}

TEST_F(Activities, TasksCountAcceptedRequestsOfOtherFeatures) {
  giveTask(11001);
  EXPECT_NE(ask("chat.SayAll", "{}"), SUCCESS);
  EXPECT_EQ(taskProgress(), 0);
  EXPECT_EQ(ask("task.SubmitTask", "id=11001"), NOT_FINISH_TASK);
  for (int i = 0; i < 3; ++i, passHours(1)) EXPECT_EQ(ask("chat.SayAll", "content=hello"), SUCCESS);
  EXPECT_EQ(ask("task.SubmitTask", "id=11001"), SUCCESS);
  EXPECT_EQ(ask("task.SubmitTask", "id=11001"), NOT_FINISH_TASK);
  EXPECT_EQ(diamonds(), 105);
}

TEST_F(Activities, TasksCountRewardsAndTheBestCombo) {
  giveTask(7002);
  give(*player,
       {{.type = "gem", .id = 1, .cnt = 2}, {.type = "equip", .id = 101, .quality = 1, .prefix = 1}});
  EXPECT_EQ(taskProgress(), 2);
  giveTask(6001);
  for (const char* report : {"max_num=30", "max_num=30", "max_num=10"}) ask("task.handleFlightTask", report);
  EXPECT_EQ(taskProgress(), 30);
}

}  // namespace
