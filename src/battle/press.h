#pragma once

#include "config/battle.h"

// One input for a character, from the joystick or from its AI.
struct Press {
  static constexpr int kPad = -1;
  enum Phase { down, hold, up };  // `hold` comes every frame

  Point direction;    // each axis -1, 0 or 1
  int button = kPad;  // or kTagButtonA (attack), kTagButtonB (jump), kTagButtonC (sprint)
  Phase phase = down;

  bool isSideways() const { return button <= 0 && direction.x != 0; }
};
