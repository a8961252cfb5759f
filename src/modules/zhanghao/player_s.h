#pragma once

#include <player.pb.h>

#include "message/service.h"

// Hands all that the server tells of a player after his login to those who keep it, and then lets the game
// begin.
class PlayerService : public BaseService {
 public:
  PlayerService();

 private:
  void Update(const pb::player::Update& snapshot);
};

inline constexpr The<PlayerService> playerService;
