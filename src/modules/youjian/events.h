#pragma once

#include "zarn/event.h"

namespace Event {

inline constexpr zarn::Event<> EVENT_MAIL_SHOW{"Event.EVENT_MAIL_SHOW"};
inline constexpr zarn::Event<> EVENT_MAIL_HIDE{"Event.EVENT_MAIL_HIDE"};

}  // namespace Event
