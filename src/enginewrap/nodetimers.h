#pragma once

#include "engine/node.h"

// Timers that are actions of a node: they end with it, or when it stops them by their handle.

inline Node::ActionHandle schedule(Node& node, std::function<void()> call, double interval) {
  return node.runAction(
      action::forever(action::sequence({action::wait(interval), action::call(std::move(call))})));
}

inline Node::ActionHandle performWithDelay(Node& node, std::function<void()> call, double delay) {
  return node.runAction(action::sequence({action::wait(delay), action::call(std::move(call))}));
}
