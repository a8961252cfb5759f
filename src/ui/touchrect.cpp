/*
 * Passes touches on to the caller's functions with their place on the screen and whether that lies
 * within the rectangle. Functions that were left out get no wrapper.
 */
#include "ui/touchrect.h"

#include "engine/renderer.h"

TouchRect::TouchRect(const TouchRectOptions& options)
    : TouchLayer(options.priority, Manner{.swallows = options.swallows}) {
  setContentSize(options.size);
  setPosition(100, 100);
  setColor(options.color);
  // The colour's alpha serves as opacity; at the default of 0 draw() fills nothing.
  setOpacity(options.color.a);
  if (options.began) {
    onBegan = [this, began = options.began](const Touch& touch) {
      return began(touch.place.x, touch.place.y, isInside(touch.place));
    };
  }
  const auto teller = [this](const TouchRectOptions::Call& call) -> Listener {
    if (!call) return nullptr;
    return [this, call](const Touch& touch) { call(touch.place.x, touch.place.y, isInside(touch.place)); };
  };
  onMoved = teller(options.moved);
  onEnded = teller(options.ended);
}

// In its full size, even when it or what holds it is scaled.
bool TouchRect::isInside(Point screen) const {
  const Size size = getContentSize();
  const Point anchor{getAnchor().x * size.width, getAnchor().y * size.height};
  // Only the anchor's place comes from the transforms; the distance to it stays unscaled. With a
  // size of 100, a middle anchor shown at x = 200 and a scale of 0.5, a touch at 240 gives 240 -
  // 200 + 50 = 90: inside, though the picture ends at 225.
  const Point own = screen - toScreen(anchor) + anchor;
  return own.x > 0 && own.x < size.width && own.y > 0 && own.y < size.height;
}

void TouchRect::draw(Renderer& renderer, const Transform& transform) {
  if (getOpacity() > 0)
    renderer.fill({0, 0, getContentSize().width, getContentSize().height}, transform, getColor());
}
