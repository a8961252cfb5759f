#pragma once

#include <vector>

#include "engine/jointtext.h"
#include "zarn/event.h"

// One line for the marquee, in parts that may have a size and a colour of their own.
using Notice = std::vector<TextPart>;

namespace Event {

inline constexpr zarn::Event<> EVENT_MODULE_NOTICE_SHOW{"Event.EVENT_MODULE_NOTICE_SHOW"};
inline constexpr zarn::Event<> EVENT_MODULE_NOTICE_HIDE{"Event.EVENT_MODULE_NOTICE_HIDE"};
inline constexpr zarn::Event<Notice> EVENT_MODULE_NOTICE_ADD{"Event.EVENT_MODULE_NOTICE_ADD"};

}  // namespace Event
