#pragma once

#include <cstdint>
#include <string>

inline constexpr const char* kDayStart = "5:00:00";  // when daily allowances begin again

inline constexpr int kClockError = 3;  // seconds by which the player's clock may be ahead of the server's

// The next time that the player's clock shows "5:00" or "5:00:00", in seconds since 1970; always after now.
std::int64_t nextTimeOfDay(const std::string& time);
