#pragma once

#include <string>

#include "zarn/event.h"

namespace Event {

inline constexpr zarn::Event<> EVENT_CHAT_SHOW{"Event.EVENT_CHAT_SHOW"};  // the bar
inline constexpr zarn::Event<> EVENT_CHAT_HIDE{"Event.EVENT_CHAT_HIDE"};
inline constexpr zarn::Event<> EVENT_CHAT_HASNEWMSG_WORLD{"Event.EVENT_CHAT_HASNEWMSG_WORLD"};
inline constexpr zarn::Event<int> EVENT_CHAT_HASNEWMSG_PLAYER{"Event.EVENT_CHAT_HASNEWMSG_PLAYER"};  // whose
inline constexpr zarn::Event<> EVENT_TALKTARGET_ADD{"Event.EVENT_TALKTARGET_ADD"};
inline constexpr zarn::Event<> EVENT_TALKTARGET_SUB{"Event.EVENT_TALKTARGET_SUB"};
inline constexpr zarn::Event<> EVENT_TALKTARGET_CHANGE{"Event.EVENT_TALKTARGET_CHANGE"};

// A system notice that the player has to confirm.
inline constexpr zarn::Event<std::string> EVENT_CHAT_SYSTEM_DIALOG{"Event.EVENT_CHAT_SYSTEM_DIALOG"};

}  // namespace Event
