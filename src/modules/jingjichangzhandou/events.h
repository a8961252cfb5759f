#pragma once

#include <memory>

#include "zarn/event.h"

struct Vo_Juese_Class;

struct ArenaFight {
  std::shared_ptr<const Vo_Juese_Class> enemy;
};

namespace Event {

inline constexpr zarn::Event<ArenaFight> EVENT_ARENA_FIGHT_ENTER{"Event.EVENT_ARENA_FIGHT_ENTER"};
// For developers: sparring against a copy of the player's hero, which no death ends.
inline constexpr zarn::Event<> EVENT_ARENA_FIGHT_ENTER_DIRECTLY{"Event.EVENT_ARENA_FIGHT_ENTER_DIRECTLY"};

}  // namespace Event
