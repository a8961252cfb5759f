/*
 * Undoes a transform, and finds the box around a transformed rectangle.
 */
#include "engine/geometry.h"

#include <algorithm>

Transform Transform::inverse() const {
  const float area = a * d - b * c;
  // A zero determinant has no inverse, so every point goes to (-1e9, -1e9).
  if (area == 0) return {0, 0, 0, 0, -1e9F, -1e9F};
  return {d / area, -b / area, -c / area, a / area, (c * ty - d * tx) / area, (b * tx - a * ty) / area};
}

Rect Transform::bounds(const Rect& r) const {
  // All four are needed, since after a turn any corner can be the outermost.
  const Point corners[] = {(*this)({r.x, r.y}), (*this)({r.right(), r.y}), (*this)({r.x, r.top()}),
                           (*this)({r.right(), r.top()})};
  Point low = corners[0], high = corners[0];
  for (const Point p : corners) {
    low = {std::min(low.x, p.x), std::min(low.y, p.y)};
    high = {std::max(high.x, p.x), std::max(high.y, p.y)};
  }
  return {low.x, low.y, high.x - low.x, high.y - low.y};
}
