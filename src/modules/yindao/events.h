#pragma once

#include "config/gevents.h"
#include "zarn/event.h"

namespace Event {

// The territory is on the screen for the first time since the login, and no other pop-up waits.
inline constexpr zarn::Event<> EVENT_GUIDE_INIT{"Event.EVENT_GUIDE_INIT"};

// The server names the step to go on from; 0 ends the tutorial.
inline constexpr zarn::Event<GuideStep> EVENT_GUIDE_ON_FINISH_NODE{"EVENT_GUIDE_ON_FINISH_NODE"};

}  // namespace Event
