#pragma once

#include "zarn/event.h"

namespace Event {

inline constexpr zarn::Event<> EVENT_COPY_ONGETLIST{"Event.EVENT_COPY_ONGETLIST"};

}  // namespace Event
