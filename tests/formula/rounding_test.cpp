/*
 * Pins how roundHalfUp treats halves: they go up, so -0.5 gives 0, and scaling by 100 first keeps
 * two decimals.
 */
#include <gtest/gtest.h>

#include "engine/geometry.h"

TEST(Rounding, HalvesGoUpAlsoBelowZero) {
  const std::pair<double, double> cases[] = {
      {123.43234234, 123}, {654.978043234234, 655}, {0.5, 1}, {-0.5, 0}};
  for (const auto& [number, rounded] : cases) EXPECT_EQ(roundHalfUp(number), rounded);
  EXPECT_DOUBLE_EQ(roundHalfUp(123.43234234 * 100) / 100, 123.43);
  EXPECT_DOUBLE_EQ(roundHalfUp(654.978043234234 * 100) / 100, 654.98);
}
