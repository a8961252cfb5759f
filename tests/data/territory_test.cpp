/*
 * Checks the buildings of the territory, the techs, the curse items and spirits, and the price in
 * gold for skipping a wait. The first tests read shipped tables. The last one tests pure
 * arithmetic, so it uses plain TEST and loads no data.
 */
#include "data/territory.h"

#include "data/magic.h"
#include "data/quicken.h"
#include "data/spirit.h"
#include "shipped.h"

using TerritoryTest = Shipped;

TEST_F(TerritoryTest, EveryBuildingHasItsLevels) {
  const struct {
    const char* building;
    int highest, silver, jewel, time, town_level;  // of the highest level
  } cases[] = {
      {"town", 10, 1080000, 0, 129600, 0},
      {"silver_mineral", 13, 100000, 0, 144000, 7},
      {"training", 7, 700000, 0, 0, 7},
      {"silver_repository", 19, 0, 500000, 0, 9},
      {"advance_institute", 8, 100000, 0, 518400, 10},
      {"magic_factory", 4, 1600000, 0, 432000, 9},
      {"spirit_temple", 4, 72000, 0, 864000, 6},
      {"mercenary_tavern", 10, 2000000, 0, 518400, 8},
      {"smithy", 7, 700000, 0, 0, 7},
      {"plunder_institute", 8, 0, 6250000, 864000, 8},
      {"military_institute", 8, 0, 300000, 518400, 10},
      {"jewel_mineral", 13, 135000, 0, 144000, 7},
      {"element_mineral", 12, 1000000, 0, 122400, 7},
      {"element_repository", 6, 0, 3600000, 0, 7},
      {"jewel_repository", 19, 500000, 0, 0, 9},
  };
  // The loop below takes rows by position, so the counts must agree before it starts.
  ASSERT_EQ(data::manor_base().size(), std::size(cases));
  for (std::size_t i = 0; i < std::size(cases); ++i) {
    const auto& c = cases[i];
    SCOPED_TRACE(c.building);
    EXPECT_EQ(data::manor_base().rows()[i].id, c.building);  // buildings are numbered in this order
    // The last row must also be the highest level, so rows have to stay in ascending order.
    const auto& row = data::manor_levels(c.building).rows().back();
    EXPECT_EQ(row.id, c.highest);
    EXPECT_EQ(row.silver, c.silver);
    EXPECT_EQ(row.jewel, c.jewel);
    EXPECT_EQ(row.time, c.time);
    EXPECT_EQ(row.town_level, c.town_level);
  }
  EXPECT_EQ(data::manor_levels("spirit_temple").find(0)->unlock, 0);
  EXPECT_EQ(data::manor_levels("element_mineral").find(1)->time, 10);
  EXPECT_EQ(data::manor_levels("town").find(2)->unlock_list.at(1).num, 5);
}

TEST_F(TerritoryTest, ATechAsksForTheHigherOfTwoCastleLevels) {
  // The castle level depends on the tech as well as on its level: 1001 and 1008 both cost 1500
  // jewels at level 1, but ask for castle levels 3 and 9.
  const struct {
    int tech, level, jewel, town_level;
  } cases[] = {
      {1001, 1, 1500, 3}, {1001, 2, 4000, 4}, {1008, 1, 1500, 9},  {1008, 8, 300000, 10},
      {201, 1, 250, 1},   {203, 1, 250, 5},   {203, 6, 750000, 6}, {204, 8, 6250000, 8},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(std::to_string(c.tech) + " level " + std::to_string(c.level));
    const auto cost = data::tech_cost(c.tech, c.level);
    ASSERT_TRUE(cost);
    EXPECT_EQ(cost->jewel, c.jewel);
    EXPECT_EQ(cost->town_level, c.town_level);
  }
  // A level past the last, 8 for this tech, or a tech without costs gives an empty result, so
  // callers have to test it before reading.
  EXPECT_FALSE(data::tech_cost(1001, 9));
  EXPECT_FALSE(data::tech_cost(205, 1));
  EXPECT_EQ(data::tech(203)->name, "防卫");
}

TEST_F(TerritoryTest, CurseItemsAndSpiritsRiseByStars) {
  EXPECT_EQ(data::magic_upgrade().find(103)->child.at(4).silver, 10000);
  EXPECT_EQ(data::magic_upgrade().find(104)->jewel, 25000);
  EXPECT_EQ(data::spirit_base().find(1001)->skills, std::vector<int>{402});
  EXPECT_EQ(data::spirit_child().find(5)->num, 64);
}

TEST(Quicken, PriceOfTheTimeLeft) {
  // Up to an hour each full minute costs 1 gold, with 1 as the least, even for negative time:
  // 119.5 seconds cost 1 and 120 cost 2. Then the cases fit 15 gold an hour, 60 + 15 for 7200
  // seconds. At a full day the price jumps from 404 to 552, and the second day adds 180.
  const struct {
    double seconds;
    int gold, without_activity;
  } cases[] = {{-5, 1, 50},    {59, 1, 50},    {119.5, 1, 50},    {120, 2, 50},      {3599, 59, 59},
               {3600, 60, 60}, {7200, 75, 75}, {86399, 404, 404}, {86400, 552, 552}, {172800, 732, 732}};
  for (const auto& c : cases) {
    EXPECT_EQ(data::time_to_gold(c.seconds), c.gold) << c.seconds;
    // The same price with a floor of 50: 2 gold become 50, while 59 stay 59.
    EXPECT_EQ(data::time_to_gold_activity(c.seconds), c.without_activity) << c.seconds;
  }
}
