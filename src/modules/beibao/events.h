#pragma once

#include "zarn/event.h"

namespace Event {

inline constexpr zarn::Event<> EVENT_EQUIP_USEPROP_SUCCESS{"Event.EVENT_EQUIP_USEPROP_SUCCESS"};

}  // namespace Event
