/*
 * Announce that alchemy should open and that a new offer is stored.
 */
#pragma once

#include "zarn/event.h"

namespace Event {

inline constexpr zarn::Event<> EVENT_EXCHANGE_OPEN{"Event.EVENT_EXCHANGE_OPEN"};
inline constexpr zarn::Event<> EVENT_EXCHANGE_ON_GETEXCHANGEINFO{"Event.EVENT_EXCHANGE_ON_GETEXCHANGEINFO"};

}  // namespace Event
