#pragma once

#include <cmath>
#include <functional>

// The least power, between two bounds, with which most of sixteen fights are won.
inline double leastPower(double tooWeak, double enough,
                         const std::function<bool(int turn, double power)>& isWon) {
  constexpr int kFights = 16, kMost = 9;
  constexpr double kPrecision = 1.02;
  while (enough > kPrecision * tooWeak) {
    const double power = std::sqrt(tooWeak * enough);
    int won = 0;
    for (int turn = 0; turn < kFights; ++turn) won += isWon(turn, power);
    (won >= kMost ? enough : tooWeak) = power;
  }
  return enough;
}
