#pragma once

#include <cstdint>

// The number of the game's day at this second of the wall clock. A day begins at 5:00.
inline std::int64_t dayOf(std::int64_t now) {
  constexpr std::int64_t kHour = 3600;
  return (now - 5 * kHour) / (24 * kHour);
}
