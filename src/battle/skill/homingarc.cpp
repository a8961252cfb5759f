/*
 * Moves a point along a quadratic Bézier curve whose end follows the target, while its start and
 * its control point stay fixed.
 */
#include "battle/skill/homingarc.h"

#include "engine/random.h"

namespace {

constexpr Point kChest{0, 40};  // from the feet
constexpr float kFlattest = 2, kHigher = 1.5F;

}  // namespace

HomingArc::HomingArc(Point from, Point feet, float framesPerPoint) : from_(from) {
  const auto share = static_cast<float>((*chance)());
  const float across = std::fabs(feet.x - from.x);
  control_ = (from + feet + kChest) * 0.5F + Point{0, (kFlattest + kHigher * share) * across / 2};
  length_ = across * (1 + share / 2) * framesPerPoint;
}

Point HomingArc::step(Point feet) {
  // Tested before the division, so a length of zero arrives at once instead of dividing by zero.
  arrived_ = passed_ >= length_;
  if (arrived_) return feet + kChest;
  const float t = passed_ / length_;
  passed_ += 1 + t / 2;
  return from_ * ((1 - t) * (1 - t)) + control_ * (2 * t * (1 - t)) + (feet + kChest) * (t * t);
}
