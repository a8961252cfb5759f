#pragma once

#include "engine/director.h"
#include "modules/juese/juese_m.h"
#include "proxy/world.h"

// What playCopy and playDuel stand on: the game without a window or a server.
struct BotWorld : GameWorld {
  explicit BotWorld(int width = 800) : GameWorld(width) { owner.make<RoleModel>(); }
};

// Changes the scene, and lets the player look. A thumb that comes down at once would go on with a double tap
// on the last scene.
inline void enterScene(const std::shared_ptr<Scene>& scene) {
  constexpr int kLook = 24;  // frames
  director->replaceScene(scene);
  for (int left = kLook; left > 0; --left) director->step();
}
