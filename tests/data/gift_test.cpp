/*
 * Checks what the game gives away: tiers for paying and spending, rewards for days and levels,
 * tasks, and the privileges of VIP levels. Rewards of every table have the type data::Reward, so
 * one helper turns them into text, while quality, prefix and the variants for each hero are
 * compared on their own.
 */
#include "data/activity.h"
#include "data/login.h"
#include "data/recharge.h"
#include "data/redpoint.h"
#include "data/task.h"
#include "data/vip.h"
#include "shipped.h"

using GiftTest = Shipped;

// Shows type, id and count only: token, 1002 and 588 give "token 1002 x588". It is static because
// another test defines a function with the same signature, and the two would clash when linked
// into one program.
static std::string text(const data::Reward& reward) {
  return reward.type + " " + std::to_string(reward.id) + " x" + std::to_string(reward.cnt);
}

TEST_F(GiftTest, TiersGiveWhatTheyPromise) {
  const auto& accumulated = data::activity_payment_accum();
  EXPECT_EQ(accumulated.size(), 9u);
  EXPECT_EQ(text(accumulated.find(9)->award.at(2)), "mercenary 1033 x1");
  const data::Reward& weapon = accumulated.find(3)->award.at(2);
  // The index below is not checked by operator[], so a shorter list must end the test first. Entry
  // 1 belongs to hero 1002, who gets 107 with prefix 5.
  ASSERT_EQ(weapon.per_hero.size(), 4u);
  EXPECT_EQ(weapon.per_hero[1].hero_id, 1002);
  EXPECT_EQ(weapon.per_hero[1].id, 107);
  EXPECT_EQ(weapon.per_hero[1].prefix, 5);

  EXPECT_EQ(data::activity_payment_single().find(4)->award.at(1).prefix, 4);
  EXPECT_EQ(data::activity_cost_accum().find(7)->need, 30000);
  EXPECT_EQ(text(data::activity_online_reward().find(4)->vip_award.at(1)), "prop 10403 x3");
  // This table is keyed by a string, and its award is a list of lists: the first at() picks the
  // inner list, the second the reward in it.
  EXPECT_EQ(data::activity_payment_week().find("kuaisuchongji")->award.at(3).at(1).cnt, 5000);
  EXPECT_EQ(text(data::limit_reward().reward.at(0)), "mercenary 1033 x1");
}

TEST_F(GiftTest, DaysAndLevels) {
  EXPECT_EQ(text(data::login_reward().find(7)->reward.at(0)), "token 1002 x588");
  EXPECT_EQ(data::login_reward().find(8), nullptr);
  // A reward that needs no id shows 0 in its place.
  EXPECT_EQ(text(data::level_gift().find(45)->reward.at(0)), "military_exploit 0 x3000");
  EXPECT_EQ(data::level_gift().find(50)->reward.at(0).quality, 3);
  EXPECT_EQ(text(data::seq_reward().find(7)->reward.at(3)), "prop 10404 x3");
  EXPECT_EQ(data::compensation().find(2)->reward.at(3).per_hero.at(0).quality, 3);
  EXPECT_EQ(text(data::gift().find(120)->reward.at(1)), "mercenary 1036 x2");
  EXPECT_EQ(data::redpoint().find(1007)->name, "mail");
  // The card_id of a recharge row is a key of month_card, so this also checks that the two tables
  // fit together.
  EXPECT_EQ(data::month_card().find(data::recharge().find(1)->card_id)->valid_days, 30);
  EXPECT_EQ(data::recharge().find(2)->first_deliver_gold, 100000);
}

TEST_F(GiftTest, TasksAndVipLevels) {
  EXPECT_EQ(data::task().find(4003)->par.copy_type, 3);
  EXPECT_EQ(data::task().find(3003)->award.at(1).cnt, 200);
  EXPECT_EQ(data::task_random().find(3)->type, 3);

  const data::VipRow& seven = *data::vip_base().find(7);
  EXPECT_EQ(seven.hangup_cdtime, 6);
  EXPECT_EQ(seven.unlock, std::vector<std::string>{"use_shop_gold_box"});
  EXPECT_EQ(text(seven.privilege_package.at(0)), "mercenary 1040 x3");
  EXPECT_EQ(data::vip_base().find(10)->town_time, 30);
}
