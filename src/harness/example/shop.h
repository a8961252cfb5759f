#pragma once

#include "engine/the.h"
#include "zarn/event.h"

// A small feature to copy from; docs/architecture.md shows it. A real one has a file for each of its classes,
// and a line for each in the boot.
namespace example {

inline constexpr zarn::Event<> EVENT_SHOP_SHOW{"example.EVENT_SHOP_SHOW"};

void makeShop(Owner& game);

}  // namespace example
