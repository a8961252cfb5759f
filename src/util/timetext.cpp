/*
 * Splits seconds into units by dividing and taking the remainder, as words without the zero parts
 * or as a clock.
 */
#include "util/timetext.h"

#include <algorithm>
#include <climits>
#include <tuple>

#include "zarn/say.h"

std::string TimeToStr(int seconds) {
  std::string text;
  for (const auto& [unit, length, count] :
       {std::tuple("天", 86400, INT_MAX), {"时", 3600, 24}, {"分", 60, 60}, {"秒", 1, 60}}) {
    // 3725 gives 1 hour, 2 minutes and 5 seconds. Negative times yield no positive part and so no
    // text.
    if (const int number = seconds / length % count; number > 0) text += std::to_string(number) + say(unit);
  }
  return text;
}

std::string TimeToStr3(int seconds) {
  seconds = std::max(seconds, 0);
  const int hours = seconds / 3600;
  const std::string rest = zarn::format("%02d:%02d", seconds / 60 % 60, seconds % 60);
  // Hours are not wrapped into days: 90000 gives "25:00:00".
  return hours > 0 ? std::to_string(hours) + ":" + rest : rest;
}
