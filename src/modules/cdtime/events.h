#pragma once

#include "zarn/event.h"

struct FriendInvitations {
  int num = 0;
};

namespace Event {

inline constexpr zarn::Event<> EVENT_CDTIME_INIT{"Event.EVENT_CDTIME_INIT"};  // starts the clock
// The daily allowances have begun again: what shows one asks the server.
inline constexpr zarn::Event<> EVENT_CDTIME_NEW_DAY{"Event.EVENT_CDTIME_NEW_DAY"};
inline constexpr zarn::Event<> EVENT_CDTIME_COOLREWARD{"Event.EVENT_CDTIME_COOLREWARD"};
inline constexpr zarn::Event<FriendInvitations> EVENT_GLOBAL_MAIN_REFLESH_FRIEND{
    "Event.EVENT_GLOBAL_MAIN_REFLESH_FRIEND"};

}  // namespace Event
