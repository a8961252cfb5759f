#pragma once

#include "engine/layer.h"
#include "engine/shape.h"
#include "ui/spare/widget.h"

// A layer that shows one outline about its origin; a new one takes the place of the last.
class ShapeWidget : public Widget<Layer> {
 public:
  static std::shared_ptr<ShapeWidget> create() { return std::make_shared<ShapeWidget>(); }

  void setRect(Size size) {
    const float x = size.width / 2, y = size.height / 2;
    setPolygon({{-x, -y}, {x, -y}, {x, y}, {-x, y}});
  }
  void setCircle(float radius) { show(Shape::circle(radius)); }
  void setPoint() { setRect({1, 1}); }
  void setPolygon(std::vector<Point> points) { show(Shape::create(std::move(points))); }

 private:
  void show(const std::shared_ptr<Shape>& shape) {
    removeAllChildren();
    addChild(shape);
  }
};
