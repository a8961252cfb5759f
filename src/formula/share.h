#pragma once

#include <algorithm>

// What a progress bar shows of `part` out of `whole`: 0 to 1, and 0 if there is no whole.
inline double shareOf(double part, double whole) {
  return whole > 0 ? std::clamp(part / whole, 0.0, 1.0) : 0;
}
