#include "data/quicken.h"

#include <algorithm>

namespace data {

static constexpr double hour = 3600, day = 86400;

static double price(double seconds) {
  if (seconds <= 0) return 0;
  if (seconds < hour) return seconds / 60;
  if (seconds < day) return 60 + (seconds - hour) / 240;
  return 390 + (seconds - day / 10) / 480;  // a whole day costs far more than a minute less
}

int time_to_gold(double seconds) { return std::max(1, static_cast<int>(price(seconds))); }
int time_to_gold_activity(double seconds) { return std::max(50, static_cast<int>(price(seconds))); }

}  // namespace data
