/*
 * Reads points and sizes that stand as nested values in the rows of tables.
 */
#pragma once

#include "data/cells.h"
#include "engine/geometry.h"

namespace data {

inline void read(Cells& in, Point& point) { in("x", point.x)("y", point.y); }
inline void read(Cells& in, Size& size) { in("width", size.width)("height", size.height); }

}  // namespace data
