#pragma once

#include "zarn/event.h"

struct FightData;

namespace Event {

// The body is the first sub-copy. The direct entry, for developers, needs no start from the server.
inline constexpr zarn::Event<FightData> EVENT_FIGHT_ENTER{"Event.EVENT_FIGHT_ENTER"};
inline constexpr zarn::Event<FightData> EVENT_FIGHT_ENTER_DIRECTLY{"Event.EVENT_FIGHT_ENTER_DIRECTLY"};
inline constexpr zarn::Event<> EVENT_EXPLORE_FIGHT_ENTER{"Event.EVENT_EXPLORE_FIGHT_ENTER"};
inline constexpr zarn::Event<> EVENT_FIGHT_RELIVE{"Event.EVENT_FIGHT_RELIVE"};  // the server has agreed
inline constexpr zarn::Event<> EVENT_FIGHT_EXIT_DIRECTLY{"Event.EVENT_FIGHT_EXIT_DIRECTLY"};  // no question
inline constexpr zarn::Event<> EVENT_FIGHT_COPY_END{"Event.EVENT_FIGHT_COPY_END"};  // the player has left

// From a battle screen to its controller: the exit button.
inline constexpr zarn::Event<> EVENT_FIGHT_EXIT{"Event.EVENT_FIGHT_EXIT"};

}  // namespace Event
