#pragma once

#include "zarn/event.h"

namespace Event {

inline constexpr zarn::Event<> EVENT_CHAT_SHOW{"Event.EVENT_CHAT_SHOW"};
inline constexpr zarn::Event<> EVENT_CHAT_HIDE{"Event.EVENT_CHAT_HIDE"};

}  // namespace Event
