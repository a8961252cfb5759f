#pragma once

#include <vector>

#include "engine/node.h"

// The outline through some points, one point wide, in the node's colour.
class Shape : public Node {
 public:
  static std::shared_ptr<Shape> create(std::vector<Point> points = {});
  static std::shared_ptr<Shape> circle(float radius);  // about the node's origin

  void setPoints(std::vector<Point> points) { points_ = std::move(points); }

 protected:
  void draw(Renderer& renderer, const Transform& transform) override;

 private:
  std::vector<Point> points_;
};
