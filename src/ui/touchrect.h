#pragma once

#include <functional>

#include "engine/touch.h"

struct TouchRectOptions {
  using Call = std::function<void(float x, float y, bool inside)>;  // a place of the screen

  Size size = {100, 100};
  int priority = -128;
  bool swallows = true;                                      // claimed touches reach nothing behind it
  std::function<bool(float x, float y, bool inside)> began;  // true claims the touch
  Call moved, ended;
  Color color = {0, 0, 0, 0};
};

// Hears of touches anywhere and tells whether they are within its rectangle. Enlarges small buttons.
class TouchRect : public TouchLayer {
 public:
  static std::shared_ptr<TouchRect> create(const TouchRectOptions& options = {}) {
    return std::make_shared<TouchRect>(options);
  }

  explicit TouchRect(const TouchRectOptions& options);

 protected:
  void draw(Renderer& renderer, const Transform& transform) override;

 private:
  bool isInside(Point screen) const;
};
