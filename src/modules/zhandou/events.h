#pragma once

#include "zarn/event.h"

struct FightData;

namespace Event {

inline constexpr zarn::Event<FightData> EVENT_FIGHT_ENTER{"Event.EVENT_FIGHT_ENTER"};
inline constexpr zarn::Event<> EVENT_FIGHT_RELIVE{"Event.EVENT_FIGHT_RELIVE"};  // the server has agreed
inline constexpr zarn::Event<> EVENT_EXPLORE_FIGHT_ENTER{"Event.EVENT_EXPLORE_FIGHT_ENTER"};

}  // namespace Event
