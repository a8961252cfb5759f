#pragma once

#include <arena.pb.h>

// The arena's own result codes. Most of its refusals are these, and not status codes.
enum class ArenaVerdict {
  buyLimit = 1,
  noGold,
  bought,
  noChallenges,
  badChallenge,
  opponentBusy,
  badgeTaken,
  noBadge,
  exchanged,
  cooldownCleared,
  coolingDown,
};

inline pb::arena::onArena verdict(ArenaVerdict code) {
  pb::arena::onArena reply;
  reply.set_code(static_cast<int>(code));
  return reply;
}

void serveArenaPrizes();  // points, boxes and badges
