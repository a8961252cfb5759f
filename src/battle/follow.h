#pragma once

#include "engine/geometry.h"

// How far what follows something moves in a frame, on each axis by itself: `quick` points when more than
// `far` lie before it, half of that when fewer do, and not at all once it is near.
inline Point stepAfter(Point way, float far, float quick) {
  const auto along = [=](float left) {
    const float step = std::fabs(left) > far ? quick : quick / 2;
    return std::fabs(left) > 2 * step ? std::copysign(step, left) : 0;
  };
  return {along(way.x), along(way.y)};
}
