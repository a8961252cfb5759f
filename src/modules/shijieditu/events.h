#pragma once

#include "zarn/event.h"

namespace Event {

inline constexpr zarn::Event<> EVENT_WORLDMAP_REFLESH{"Event.EVENT_WORLDMAP_REFLESH"};

}  // namespace Event
