#pragma once

#include <string_view>
#include <vector>

#include "engine/node.h"

class TouchNode;

// Whether something that keeps touches from what is behind it, a window or a veil, lies over a node.

std::vector<const Node*> pathTo(const Node& node);  // from the scene down to it
bool isWithin(const Node& node, const Node& branch);
bool covers(const TouchNode& handler, const Node& node);

// At this place of the screen. A blocker with the name `except` does not count.
bool isCoveredAt(const Node& node, Point place, std::string_view except);
