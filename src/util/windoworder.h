#pragma once

#include <algorithm>

#include "engine/node.h"

// The z-order for a popup that a widget opens: `usual`, unless the widget's own window stands higher.
inline int orderAbove(const Node& widget, int usual) {
  const Node* window = &widget;
  while (window->getParent() && !window->getParent()->isScene()) window = window->getParent().get();
  return std::max(usual, window->getZ());
}
