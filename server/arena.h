#pragma once

#include <arena.pb.h>

#include "config/codes.h"
#include "config/rules.h"
#include "player.h"

// The arena's refusals are mostly these codes, and not status codes.
inline pb::arena::onArena arenaReply(ArenaCode code) {
  pb::arena::onArena reply;
  reply.set_code(static_cast<int>(code));
  return reply;
}

int arenaChallengesLeft(Player& player);  // today; 0 while the arena is closed to him

void serveArenaPrizes();  // points, boxes and badges
