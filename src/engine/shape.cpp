/*
 * Draws a closed outline by joining each point to the next with a line; the points do not change
 * the node's size.
 */
#include "engine/shape.h"

#include <cmath>
#include <numbers>
#include <utility>

#include "engine/renderer.h"

std::shared_ptr<Shape> Shape::create(std::vector<Point> points) {
  auto shape = std::make_shared<Shape>();
  shape->setPoints(std::move(points));
  return shape;
}

std::shared_ptr<Shape> Shape::circle(float radius) {
  constexpr int sides = 36;
  std::vector<Point> points;
  for (int i = 0; i < sides; ++i) {
    const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / sides;
    // The corners lie 10 degrees apart. The first is not repeated at the end, because draw closes
    // the outline.
    points.push_back(Point{std::cos(angle), std::sin(angle)} * radius);
  }
  return create(std::move(points));
}

void Shape::draw(Renderer& renderer, const Transform& transform) {
  for (std::size_t i = 0; i < points_.size(); ++i) {
    // The remainder leads from the last point back to the first.
    renderer.line(points_[i], points_[(i + 1) % points_.size()], 1, transform, getColor());
  }
}
