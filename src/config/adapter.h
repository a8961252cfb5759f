#pragma once

#include "engine/geometry.h"

// Places of the screen to which a container can be fixed, in rows from the top left to the bottom right.
enum Adapter {
  ADAPTER_TOPLEFT = 1,
  ADAPTER_TOPMID,
  ADAPTER_TOPRIGHT,
  ADAPTER_MIDLEFT,
  ADAPTER_MIDMID,
  ADAPTER_MIDRIGHT,
  ADAPTER_DOWNLEFT,
  ADAPTER_DOWNMID,
  ADAPTER_DOWNRIGHT,
};

// The place as a part of the width and height, used for the container's anchor and for the screen. A number
// that names no place means the middle.
constexpr Point anchorPoint(Adapter place) {
  if (place < ADAPTER_TOPLEFT || place > ADAPTER_DOWNRIGHT) place = ADAPTER_MIDMID;
  const int column = (place - 1) % 3, row = (place - 1) / 3;
  return {static_cast<float>(column) / 2, 1 - static_cast<float>(row) / 2};
}
