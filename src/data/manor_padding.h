#pragma once

#include <string>

#include "data/table.h"
#include "engine/geometry.h"

namespace data {

// How far the parts around a building of the territory stand from it.
struct ManorPaddingRow {
  std::string id;
  Point ani;          // its animation
  Point promint_ani;  // the prompt above it
  Point levelword;
  Point loading;  // the bar of its upgrade
  Point pane;     // the small window that opens on it
};

const Table<ManorPaddingRow>& manor_padding();

}  // namespace data
