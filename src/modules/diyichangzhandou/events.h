#pragma once

#include "zarn/event.h"

struct FightData;

namespace Event {

// The login starts the first battle with EVENT_NEWBIE_FIGHT_ENTER. These two are for developers.
inline constexpr zarn::Event<FightData> EVENT_NEWBIE_FIGHT_ENTER_DIRECTLY{
    "Event.EVENT_NEWBIE_FIGHT_ENTER_DIRECTLY"};
inline constexpr zarn::Event<> EVENT_NEWBIE_FIGHT_EXIT_DIRECTLY{"Event.EVENT_NEWBIE_FIGHT_EXIT_DIRECTLY"};

}  // namespace Event
