/*
 * Moves a point by a separate random offset on each axis.
 */
#include "config/battle.h"

#include "engine/random.h"

Point Damage_Get_Position(Point place) {
  const auto jitter = [] { return static_cast<float>((*chance)(-40, 40)); };
  const float x = jitter();
  return place + Point{x, jitter()};
}
