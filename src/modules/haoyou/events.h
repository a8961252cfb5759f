#pragma once

#include "zarn/event.h"

namespace Event {

inline constexpr zarn::Event<> EVENT_FRIENDS_SHOW{"Event.EVENT_FRIENDS_SHOW"};
inline constexpr zarn::Event<> EVENT_FRIENDS_HIDE{"Event.EVENT_FRIENDS_HIDE"};

}  // namespace Event
