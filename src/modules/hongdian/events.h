#pragma once

#include <vector>

#include "zarn/event.h"

struct RedpointChange {
  int mid = 0;
  bool is_redden = false;
};

namespace Event {

// From the server: the ids of all dots that are lit, and a change of one.
inline constexpr zarn::Event<std::vector<int>> EVENT_REDPOINT_REDDEN_LIST{"Event.EVENT_REDPOINT_REDDEN_LIST"};
inline constexpr zarn::Event<RedpointChange> EVENT_REDPOINT_SINGLEINFO{"Event.EVENT_REDPOINT_SINGLEINFO"};

// After either, when the model knows.
inline constexpr zarn::Event<> Event_GLOBAL_MAIN_REFRESH_REDPOINT{"Event.Event_GLOBAL_MAIN_REFRESH_REDPOINT"};

}  // namespace Event
