#pragma once

#include "zarn/event.h"

namespace Event {

inline constexpr zarn::Event<> EVENT_RECHARGE_OPEN_RECHARGE_PANE{"Event.EVENT_RECHARGE_OPEN_RECHARGE_PANE"};
inline constexpr zarn::Event<> EVENT_RECHARGE_OPEN_FIRST_RECHARGE_PANE{
    "Event.EVENT_RECHARGE_OPEN_FIRST_RECHARGE_PANE"};
// The body says whether the gift was given.
inline constexpr zarn::Event<bool> EVENT_RECHARGE_ON_ACCEPT_FIRST_REWARD{
    "Event.EVENT_RECHARGE_ON_ACCEPT_FIRST_REWARD"};

}  // namespace Event
