#pragma once

#include "modules/juese/juese_m.h"
#include "proxy/world.h"

// What playCopy and playDuel stand on: the game without a window or a server.
struct BotWorld : GameWorld {
  explicit BotWorld(int width = 800) : GameWorld(width) { owner.make<RoleModel>(); }
};
