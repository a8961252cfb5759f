/*
 * Reaches a player through his client, if he has one, and runs rules for him at once or after a
 * delay.
 */
#include "player.h"

#include <system.pb.h>

#include "agenda.h"
#include "config/status.h"
#include "game.h"
#include "link.h"

void Player::send(const google::protobuf::Message& message) {
  if (client) client->send(message);
}

void Player::wake() { game->beginChange(*this); }

void Player::kick() {
  if (!client) return;
  pb::system::Kick kick;
  kick.set_retcode(status::ONLINE);
  client->send(kick);
  client->link->close();
  client->leave();
}

void Player::later(double seconds, std::function<void(Player& player)> rule) {
  // The weak pointer lets a player go while a rule waits; the rule is then dropped.
  agenda->in(seconds, [known = weak_from_this(), rule = std::move(rule)] {
    if (const auto player = known.lock()) game->change([&] { rule(*player); });
  });
}
