/*
 * Declares the event by which the plate's plus button asks for energy.
 */
#pragma once

#include "zarn/event.h"

namespace Event {

inline constexpr zarn::Event<> EVENT_MAINGAME_BUYENERGY{"Event.EVENT_MAINGAME_BUYENERGY"};

}  // namespace Event
