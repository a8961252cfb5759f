#pragma once

#include <functional>
#include <memory>

#include "config/resources.h"
#include "engine/director.h"

// What widgets need to know of the game. The boot replaces these defaults, which are enough for tests of
// widgets.
struct GameQueries {
  // Where toasts and containers appear. While scenes change it is the one that comes next.
  std::function<std::shared_ptr<Node>()> currentScene = [] { return director->getRunningScene(); };

  // How much the player has.
  std::function<int(Resource)> resource = [](Resource) { return 0; };

  // The tutorial runs.
  std::function<bool()> isGuiding = [] { return false; };

  // The player closed a window with its button.
  std::function<void()> commonClose = [] {};
};

inline constexpr The<GameQueries> gameQueries;
