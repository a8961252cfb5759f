#pragma once

#include <player.pb.h>

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

#include "parts.h"

class GameServer;
class ClientConnection;

// An account's hero on one game server, with all that he owns there.
class Player : public std::enable_shared_from_this<Player> {
 public:
  Player(GameServer& server, std::string account, int id)
      : server(server), account(std::move(account)), id(id) {}

  GameServer& server;
  const std::string account;
  const int id;

  // What the client mirrors: told as a whole at the login, and then by itself whenever a rule changes it.
  pb::player::Update& mirrored() { return get<pb::player::Update>(); }
  pb::role::Update& role() { return *mirrored().mutable_role(); }
  pb::manor::Update& manor() { return *mirrored().mutable_manor(); }
  pb::giant::Info& giant() { return *mirrored().mutable_giant(); }
  int castleLevel() { return manor().town().level(); }

  // Anything else is kept as the message that tells it: get<pb::bag::OnGet>().
  template <class T>
  T& get() {
    if (isResting) wake();
    return parts.get<T>();
  }

  bool isOnline() const { return client != nullptr; }
  void send(const google::protobuf::Message& message);  // nothing happens while he is away

  void kick();  // because his account has logged in elsewhere

  // Does something for him after this number of seconds, if this server still runs then.
  void later(double seconds, std::function<void(Player& player)> rule);

  Parts parts;
  std::int64_t seen = 0;  // second of gameClock up to which time has passed for him
  ClientConnection* client = nullptr;

  bool isInhabitant() const { return account.empty(); }  // nobody plays him: see inhabitants.h
  bool isResting = false;  // an inhabitant whom the change that runs has not used yet

 private:
  void wake();
};
