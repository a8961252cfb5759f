#pragma once

#include "zarn/event.h"

namespace Event {

// The territory is on the screen for the first time since the login, and no other pop-up waits.
inline constexpr zarn::Event<> EVENT_GUIDE_INIT{"Event.EVENT_GUIDE_INIT"};

}  // namespace Event
