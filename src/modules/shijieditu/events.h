#pragma once

#include "zarn/event.h"

struct StarBoxTap {
  int chapter = 0;
};

namespace Event {

inline constexpr zarn::Event<> EVENT_WORLDMAP_SHOW{"Event.EVENT_WORLDMAP_SHOW"};
inline constexpr zarn::Event<> EVENT_WORLDMAP_EXIT{"EVENT_WORLDMAP_EXIT"};  // a battle takes its place

// From the screen to its controller.
inline constexpr zarn::Event<> EVENT_WORLDMAP_LEAVE{"Event.EVENT_WORLDMAP_LEAVE"};
inline constexpr zarn::Event<StarBoxTap> EVENT_WORLDMAP_STARBOX{"Event.EVENT_WORLDMAP_STARBOX"};
inline constexpr zarn::Event<> EVENT_WORLDMAP_SLIDEMAP{"Event.EVENT_WORLDMAP_SLIDEMAP"};
inline constexpr zarn::Event<> EVENT_WORLDMAP_SWITCH_COPY{"Event.EVENT_WORLDMAP_SWITCH_COPY "};

}  // namespace Event
