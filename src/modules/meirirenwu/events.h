#pragma once

#include "zarn/event.h"

namespace Event {

inline constexpr zarn::Event<> EVENT_TASK_SHOW{"Event.EVENT_TASK_SHOW"};
inline constexpr zarn::Event<> EVENT_TASK_HIDE{"Event.EVENT_TASK_HIDE"};
inline constexpr zarn::Event<> EVENT_TASK_TO_CHAT{"Evnet.EVENT_TASK_TO_CHAT"};  // spelt so

}  // namespace Event
