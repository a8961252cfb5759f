/*
 * Feeds a Pacer sixty waits of one frame, a short one and a stall.
 */
#include "engine/pacer.h"

#include <gtest/gtest.h>

TEST(Pacer, AnIdleLoopWakesOnceAFrame) {
  Pacer pacer;
  for (int wake = 0; wake < 60; ++wake) ASSERT_EQ(pacer.advance(pacer.untilNextFrame() + 0.0001), 1);
  EXPECT_EQ(pacer.advance(0.001), 0);
  EXPECT_EQ(pacer.advance(30), 6) << "a stall is not made up for";
}
