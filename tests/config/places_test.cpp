/*
 * Checks where things are put on the screen: the cells of the defence grid, the numbers that show
 * damage, and the anchor points of the adapter.
 */
#include <gtest/gtest.h>

#include "config/adapter.h"
#include "config/battle.h"
#include "config/fortress.h"
#include "engine/random.h"

TEST(DefenceGrid, FillsTheWidthOfAnyDisplay) {
  const struct {
    float display;
    int row, column;
    Point corner;
    float offset;
  } cases[] = {
      {800, 1, 1, {5, 5}, 265},  // 15 cells of 53 points leave 5 over: the margin of the first screen
      {800, 15, 1, {747, 5}, 265}, {800, 16, 1, {795, 5}, 265},  // later screens have none
      {800, 2, 3, {58, 111}, 265}, {1136, 1, 1, {11, 5}, 375},  {1136, 16, 1, {1125, 5}, 375},
  };
  // A cell is the whole part of a fifteenth of the display: 1136 gives 75, and the 11 left over
  // are the margin. Row 2, column 3 at 800 lies at 5 + 53 and 5 + 2 * 53. The offset is five
  // cells, 265 or 375.
  for (const auto& c : cases) {
    const DefenceGrid grid(c.display);
    EXPECT_EQ(grid.Get_Position_By_Row_Column(c.row, c.column), c.corner) << c.display << " " << c.row;
    EXPECT_EQ(grid.Get_Position_By_Row_Column_Offset(c.row, c.column).x, c.corner.x + c.offset);
  }
}

TEST(DamageNumbers, StayNearTheBlow) {
  Owner owner;
  owner.make<Random>();
  float least = 1000, most = 0;
  for (int i = 0; i < 2000; ++i) {
    const Point place = Damage_Get_Position({100, 100});
    least = std::min({least, place.x, place.y});
    most = std::max({most, place.x, place.y});
  }
  // Exact ends: the 4000 coordinates must reach 40 points to either side of the blow and never
  // pass them.
  EXPECT_EQ(least, 60);
  EXPECT_EQ(most, 140);
}

TEST(Adapter, NamesNinePlacesAndTakesTheMiddleForAnyOther) {
  EXPECT_EQ(anchorPoint(ADAPTER_TOPLEFT), (Point{0, 1}));
  EXPECT_EQ(anchorPoint(ADAPTER_MIDRIGHT), (Point{1, 0.5F}));
  EXPECT_EQ(anchorPoint(ADAPTER_DOWNMID), (Point{0.5F, 0}));
  EXPECT_EQ(anchorPoint(static_cast<Adapter>(12)), anchorPoint(ADAPTER_MIDMID));
}
