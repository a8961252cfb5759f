/*
 * Answers a guest's Ping with a fresh onPing and looks at neither argument.
 */
#include <system.pb.h>

#include "game.h"
#include "namespaces.h"

void serveSystem() {
  game->answer<pb::system::Ping>([](Guest&, const pb::system::Ping&) { return pb::system::onPing(); });
}
