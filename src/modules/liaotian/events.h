#pragma once

#include <string>

#include "zarn/event.h"

namespace Event {

inline constexpr zarn::Event<> EVENT_CHAT_SHOW{"Event.EVENT_CHAT_SHOW"};  // the bar
inline constexpr zarn::Event<> EVENT_CHAT_HIDE{"Event.EVENT_CHAT_HIDE"};
inline constexpr zarn::Event<> EVENT_CHAT_HASNEWMSG_WORLD{"Event.EVENT_CHAT_HASNEWMSG_WORLD"};

// A system notice that the player has to confirm.
inline constexpr zarn::Event<std::string> EVENT_CHAT_SYSTEM_DIALOG{"Event.EVENT_CHAT_SYSTEM_DIALOG"};

}  // namespace Event
