#pragma once

#include <string>

#include "data/table.h"

namespace data {

// Where a buff's animation shows on its bearer: `align` "bottom" at the feet, "top" above the head.
struct BuffEffect {
  std::string align, name;
  int dx = 0, dy = 0;
};

// A state that a character is in for a while. `fire_odds` and `param` name the formulas of its chance (none:
// it always takes hold) and of its duration and strength.
struct BuffRow {
  int id = 0;
  std::string name, type, fire_odds, param;
  int interval = 0;
  int tick_interval = 0;  // seconds between two ticks of poison
  BuffEffect effect;      // no name: nothing to see
};

const Table<BuffRow>& buff_base();

}  // namespace data
