#pragma once

#include "zarn/event.h"

namespace Event {

inline constexpr zarn::Event<> EVENT_RANK_SHOW{"Event.EVENT_RANK_SHOW"};
inline constexpr zarn::Event<> EVENT_RANK_HIDE{"Event.EVENT_RANK_HIDE"};

}  // namespace Event
