#pragma once

#include "enginewrap/display.h"

// The corners of the screen and the middles of its edges.
namespace VisibleRect {

inline Size GetVisibleSize() { return display::size(); }
inline Rect getVisibleRect() { return {0, 0, display::width(), display::height()}; }

inline Point at(float right, float up) {  // in shares of the size
  return {display::width() * right, display::height() * up};
}
inline Point center() { return at(0.5F, 0.5F); }
inline Point left() { return at(0, 0.5F); }
inline Point right() { return at(1, 0.5F); }
inline Point top() { return at(0.5F, 1); }
inline Point bottom() { return at(0.5F, 0); }
inline Point leftTop() { return at(0, 1); }
inline Point rightTop() { return at(1, 1); }
inline Point leftBottom() { return at(0, 0); }
inline Point rightBottom() { return at(1, 0); }

}  // namespace VisibleRect
