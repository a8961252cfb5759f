#pragma once

#include <algorithm>

namespace formula {

// The seconds that a mine needs for one unit, as the client counts between two pushes. They are rounded up,
// so it falls behind what the mine really holds.
constexpr int productionPeriod(int unitsAnHour) {
  constexpr int hour = 3600;
  const int rate = std::max(1, unitsAnHour);
  return (hour + rate - 1) / rate;
}

// The cursed items that a batch of the factory still holds, the one being made included.
constexpr int piecesLeft(int remain, int secondsEach) { return (remain + secondsEach - 1) / secondsEach; }

// The seconds until the one being made is done.
constexpr int secondsToNextPiece(int remain, int secondsEach) {
  return remain - secondsEach * std::max(0, piecesLeft(remain, secondsEach) - 1);
}

}  // namespace formula
