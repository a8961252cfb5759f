/*
 * Makes each kind of use twice, first a day ahead and then back in the present, and expects the
 * same number of successes. Allowances and waiting times that were stored under the later date
 * must therefore not hold once the clock is back.
 */
#include "inhabitants.h"
#include "rules.h"
#include "states.h"

using ClockAhead = Rules;

// A developer tries tomorrow: he sets the clock on, uses up whatever waits for a time, and sets it back.
TEST_F(ClockAhead, WhatWasUsedUpTomorrowIsThereToday) {
  constexpr double kDay = 24 * 3600;
  applyState(*player, "veteran");
  set("role.energy=5000");
  const std::string companion = "friend_id=" + std::to_string(inhabitant_list().rows().front().id);
  ASSERT_EQ(ask("friend.invite", companion), status::SUCCESS);
  const std::pair<std::string, std::string> uses[] = {
      {"copy.ReqRandomCopyId", "{}"},
      {"copy.hangUp", "copy_id=1001 times=5"},
      {"copy.buyChallengeTimes", "copy_type=2"},
      {"exchange.Exchange", "multiple_times=1"},
      {"friend.presentEnergy", companion},
      {"viscosity.acceptEnergy", "{}"},
      {"shop.FreeCall", "id=1"},
  };
  for (const auto& [name, fields] : uses) {
    SCOPED_TRACE(name);
    // Repeats the request until its status or its result refuses it, and returns the successes.
    // The bound of 100 stops a request that never runs out, and EXPECT_LT below then fails.
    const auto useUp = [&, &name = name, &fields = fields] {
      int times = 0;
      while (times < 100 && ask(name, fields) == status::SUCCESS && reply.value("result", 0) == 0) {
        ++times;
        if (reply.contains("random_copy_id"))  // an exploration is free until its result
          ask("copy.RandomResult", "copy_id=" + reply["random_copy_id"].dump());
      }
      return times;
    };
    gameClock->advance(kDay);
    const int tomorrow = useUp();
    EXPECT_GT(tomorrow, 0);
    EXPECT_LT(tomorrow, 100);
    gameClock->advance(-kDay);
    EXPECT_EQ(useUp(), tomorrow);
  }
}
