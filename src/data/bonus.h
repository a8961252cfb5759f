#pragma once

#include <string>

namespace data {

class Cells;

// So much more of one attribute or effect; no name, no bonus. Whether `amount` is points or percent is told
// by what carries it.
struct Bonus {
  std::string name;
  int amount = 0;
};

void read(Cells& in, Bonus& bonus);

}  // namespace data
