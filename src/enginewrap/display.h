#pragma once

#include "engine/director.h"

// The design screen. It was drawn 800 points wide; what a player sees is as wide as the device allows.
namespace display {

inline constexpr float CONFIG_SCREEN_WIDTH = 800, CONFIG_SCREEN_HEIGHT = 480;

inline Size size() { return director->getSize(); }
inline float width() { return size().width; }
inline float height() { return size().height; }
inline Point center() { return {width() / 2, height() / 2}; }
inline Point OFFSCREEN() { return {-width(), -height()}; }  // where to park what is not to be seen

// Below 1 on screens narrower than the design, where windows as wide as the screen shrink by it.
inline float fix_x_scale() { return width() / CONFIG_SCREEN_WIDTH; }
inline float fix_y_scale() { return height() / CONFIG_SCREEN_HEIGHT; }

}  // namespace display
