/*
 * Checks that using props takes them from the bag for their reward, and that a refused use takes
 * none.
 */
#include "bag.h"

#include "rules.h"

namespace {

using Bag = Rules;

TEST_F(Bag, PropsAreUsedUpForTheirReward) {
  giveProp(*player, 10101, 5);
  const auto coins = wealth(*player, "silver");
  // Three of the five are used at 2000 coins each, which makes 6000.
  ASSERT_EQ(ask("bag.Use", "prop_id=10101 use_num=3"), status::SUCCESS);
  EXPECT_EQ(reply["item"]["num"], 2);
  EXPECT_EQ(wealth(*player, "silver"), coins + 6000);
}

TEST_F(Bag, OnlyWhatIsHeldAndMeantForItCanBeUsed) {
  giveProp(*player, 10101, 2);
  giveProp(*player, 10601, 2);
  for (const char* use : {"prop_id=10101 use_num=3", "prop_id=10101 use_num=0", "prop_id=10101 use_num=-1",
                          "prop_id=10601 use_num=1", "prop_id=10102 use_num=1", "prop_id=99 use_num=1"})
    EXPECT_NE(ask("bag.Use", use), status::SUCCESS) << use;
  // Checked after all six refusals, so none of them may have taken a prop.
  EXPECT_EQ(propCount(*player, 10101), 2);
  EXPECT_EQ(propCount(*player, 10601), 2);
}

}  // namespace
