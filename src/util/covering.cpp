/*
 * Decides from the scene tree whether a touch blocker lies over a node. Paths from the root show
 * where two nodes part, and the z and order of the branches there tell which is drawn later.
 * isCoveredAt puts this question to each handler at a place until one covers the node.
 */
#include "util/covering.h"

#include <algorithm>

#include "engine/input.h"
#include "engine/touch.h"

std::vector<const Node*> pathTo(const Node& node) {
  std::vector<const Node*> path;
  for (const Node* step = &node; step; step = step->getParent().get()) path.insert(path.begin(), step);
  return path;
}

// A node counts as within itself.
bool isWithin(const Node& node, const Node& branch) { return std::ranges::count(pathTo(node), &branch) > 0; }

static bool isDrawnAfter(const Node& one, const Node& other) {
  const auto ones = pathTo(one), others = pathTo(other);
  const auto [a, b] = std::ranges::mismatch(ones, others);
  // One path is the beginning of the other: a descendant counts as drawn after its ancestor,
  // whatever its z.
  if (a == ones.end() || b == others.end()) return b == others.end();
  return std::pair((*a)->getZ(), (*a)->getOrder()) > std::pair((*b)->getZ(), (*b)->getOrder());
}

// A blocker guards its parent: what lies in that is not covered by it.
bool covers(const TouchNode& handler, const Node& node) {
  // The wall of addBackdrop is a child of its window, so the last test spares the window's own
  // content. The handler must have a parent by then.
  return dynamic_cast<const PriorityLayer*>(&handler) && !isWithin(node, handler) &&
         isDrawnAfter(handler, node) && !isWithin(node, *handler.getParent());
}

bool isCoveredAt(const Node& node, Point place, std::string_view except) {
  return std::ranges::any_of(Input::handlersAt(place), [&](const auto& handler) {
    return handler->getName() != except && covers(*handler, node);
  });
}
