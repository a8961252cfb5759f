#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/node.h"

// The chosen game server under the game's animated logo.
struct ServerPane {
  std::string title;
  std::function<void()> start, change;
};

std::shared_ptr<Node> newServerPane(const ServerPane& pane);
