#pragma once

#include <functional>

// The least share of his strength with which somebody wins most of eight fights.
inline double leastShare(const std::function<bool(int turn, double share)>& isWon) {
  constexpr int kFights = 8, kMost = 5;
  constexpr double kPrecision = 0.012;
  double tooWeak = 0.35, enough = 1.1;
  while (enough - tooWeak > kPrecision) {
    const double share = (tooWeak + enough) / 2;
    int won = 0;
    for (int turn = 0; turn < kFights; ++turn) won += isWon(turn, share);
    (won >= kMost ? enough : tooWeak) = share;
  }
  return enough;
}
