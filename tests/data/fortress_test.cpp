/*
 * Checks the defenses of the fortress, the beasts that guard it and the limits on how many of each
 * may stand, by reading single rows of the shipped tables.
 */
#include "data/fortress.h"

#include "data/beast.h"
#include "shipped.h"

using FortressTest = Shipped;

TEST_F(FortressTest, KindsHaveTheirLevels) {
  const data::DefenseRow& goblin = *data::defense().find(1011);
  EXPECT_EQ(goblin.child.size(), 12u);
  // The level picks one of the twelve children, and a level outside them falls to the nearest end:
  // 0 gives row 101 and 99 gives row 112.
  EXPECT_EQ(data::defense_level(goblin, 6).normal_attack, 1159);
  EXPECT_EQ(data::defense_level(goblin, 0).id, 101);  // still being built
  EXPECT_EQ(data::defense_level(goblin, 99).id, 112);
  EXPECT_EQ(data::defense_attr().size(), 83u);

  const data::DefenseRow& balloon = *data::defense().find(1006);
  EXPECT_TRUE(balloon.disvisible && balloon.anti_disvisible && balloon.floats);
  EXPECT_EQ(data::defense().find(1002), nullptr);
}

TEST_F(FortressTest, GuardBeasts) {
  const data::BeastRow& cyclops = *data::defense_beast_base_info().find(1005);
  // Equality with 1.55 needs the column to be kept as a double; a float would round differently.
  EXPECT_EQ(cyclops.attack_aptitude, 1.55);
  EXPECT_EQ(cyclops.guard_range, 690);
  EXPECT_EQ(data::defense_beast_attribute_info().find(5)->skill_defence, 264);  // lower than at level 4
}

TEST_F(FortressTest, TheCastleLimitsWhatStands) {
  EXPECT_EQ(data::defense_build_list().find(12)->kind, 1001);
  EXPECT_EQ(*data::nth(data::defense_unlock().find(1012)->num, 10), 75);
  for (const auto& screens : data::defense_screen())  // one treasure box for each screen
    EXPECT_EQ(*data::nth(data::defense_unlock().find(1015)->num, screens.id), screens.screen_num);
}
