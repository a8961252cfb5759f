#pragma once

#include "zarn/event.h"

struct ArenaShow {
  bool type = false;  // the player comes back from an arena battle
};

namespace Event {

inline constexpr zarn::Event<ArenaShow> EVENT_ARENA_MAINPANE_SHOW{"Event.EVENT_ARENA_MAINPANE_SHOW"};
inline constexpr zarn::Event<> EVENT_ARENA_MAINPANE_HIDE{"Event.EVENT_ARENA_MAINPANE_HIDE"};

}  // namespace Event
