/*
 * Tests what runs on game time, which World::pass() moves on, and the ends of a random range.
 */
#include <gtest/gtest.h>

#include <set>

#include "world.h"

TEST(Timers, ComeInTheirOrderAndMayCancelEachOther) {
  World world;
  std::string calls;
  Timers::Handle second = 0, third = 0;
  timers->once(0.1, [&] {
    calls += 'a';
    // The third is due in this same frame and must still not come; cancelling it twice does no
    // harm.
    timers->cancel(third);
    timers->cancel(third);
    timers->once(0.001, [&] { calls += 'd'; });  // not within this frame
  });
  second = timers->every(0.1, [&](double) {
    calls += 'b';
    timers->cancel(second);
  });
  third = timers->every(0.1, [&](double) { calls += 'c'; });
  director->replaceScene(Scene::create());  // they outlive it
  World::pass(0.1);
  EXPECT_EQ(calls, "ab");
  World::pass(1);
  EXPECT_EQ(calls, "abd");
  EXPECT_EQ(timers->count(), 0U);
}

TEST(Clock, SteppedItShowsTheSameTimesOnEveryMachine) {
  World world;
  const auto start = gameClock->milliseconds();
  EXPECT_GT(start, 100'000'000);
  World::pass(60);
  EXPECT_EQ(gameClock->milliseconds() - start, 60'000);
  EXPECT_EQ(gameClock->date() + " " + gameClock->timeOfDay(), "2014-05-13 16:54:20");
}

TEST(Random, ReachesBothEndsAndNoFurther) {
  Random random;
  std::set<int> fromOne, between;
  for (int i = 0; i < 200; ++i) {
    // Limits lose their fraction towards zero: 3.9 gives 1 to 3, and -1.5 starts at -1. In 200
    // draws a missing value is next to impossible.
    fromOne.insert(random(3.9));
    between.insert(random(-1.5, 1));
  }
  EXPECT_EQ(fromOne, (std::set{1, 2, 3}));
  EXPECT_EQ(between, (std::set{-1, 0, 1}));
}
