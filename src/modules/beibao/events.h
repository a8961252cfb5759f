#pragma once

#include <cstdint>

#include "zarn/event.h"

struct UsedProps {
  int id = 0;
  std::int64_t count = 0;
};

namespace Event {

inline constexpr zarn::Event<UsedProps> EVENT_EQUIP_USEPROP_SUCCESS{"Event.EVENT_EQUIP_USEPROP_SUCCESS"};
inline constexpr zarn::Event<> EVENT_EQUIP_USEPROP_FAILED{"Event.EVENT_EQUIP_USEPROP_FAILED"};

// The server has told what is in the bag.
inline constexpr zarn::Event<> EVENT_BAG_CHANGE{"Event.EVENT_BAG_CHANGE"};

}  // namespace Event
