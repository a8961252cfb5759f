#pragma once

#include "zarn/event.h"

namespace Event {

inline constexpr zarn::Event<> EVENT_DEFENCE_SHOW{"Event.EVENT_DEFENCE_SHOW"};
inline constexpr zarn::Event<> EVENT_DEFENCE_HIDE{"Event.EVENT_DEFENCE_HIDE"};

}  // namespace Event
