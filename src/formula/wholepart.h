#pragma once

#include <algorithm>
#include <cmath>

// The whole part, as far as an int holds it. Powers and prices grow without end with a level, and the server
// tells that.
inline int wholePart(double value) {
  constexpr double kMost = 2e9;
  return std::isnan(value) ? 0 : static_cast<int>(std::clamp(value, -kMost, kMost));
}
