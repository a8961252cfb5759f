/*
 * Declares the events that show and hide the VIP screen and lead from it to recharging.
 */
#pragma once

#include "zarn/event.h"

namespace Event {

inline constexpr zarn::Event<> EVENT_VIP_SHOW{"Event.EVENT_VIP_SHOW"};
inline constexpr zarn::Event<> EVENT_VIP_HIDE{"Event.EVENT_VIP_HIDE"};
inline constexpr zarn::Event<> EVENT_VIP_GOTO_RECHARGE{"Event.EVENT_VIP_GOTO_RECHARGE"};  // from the screen

}  // namespace Event
