/*
 * Finds the next occurrence of a clock time by adding the distance from the time of day now shown
 * to the present second.
 */
#include "config/day.h"

#include "engine/clock.h"
#include "zarn/text.h"

static constexpr int kDay = 24 * 3600;

static int secondOfDay(const std::string& time) {
  int seconds = 0, unit = 3600;
  for (const auto& part : zarn::split(time, ":")) {
    seconds += std::stoi(part) * unit;
    unit /= 60;
  }
  return seconds;
}

std::int64_t nextTimeOfDay(const std::string& time) {
  std::int64_t now = 0;
  std::string shown;
  do {
    now = gameClock->seconds();
    shown = gameClock->timeOfDay();
  } while (now != gameClock->seconds());  // a second began between the two
  // Adding kDay keeps the remainder from going negative: 5:00 asked for at 23:00 gives (18000 -
  // 82800 + 86400) % 86400 = 21600, six hours.
  const int ahead = (secondOfDay(time) - secondOfDay(shown) + kDay) % kDay;
  return now + (ahead == 0 ? kDay : ahead);
}
