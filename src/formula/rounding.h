#pragma once

#include <cmath>

namespace formula {

// To the nearest whole number, halves up, as the game server rounds.
inline double halfUp(double x) { return std::floor(x + 0.5); }

}  // namespace formula
