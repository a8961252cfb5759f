/*
 * Answers each Ping with an empty onPing; no player is needed.
 */
#include <system.pb.h>

#include "game.h"

void serveSystem() {
  game->answer<pb::system::Ping>(
      [](ClientConnection&, const pb::system::Ping&) { return pb::system::onPing(); });
}
