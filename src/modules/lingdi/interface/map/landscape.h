#pragma once

#include <memory>

#include "engine/node.h"

// Puts the territory's landscape on the map: sky, hills and woods that lag behind when it is panned, the
// ground, and all that grows and moves on it. Returns the layer for the buildings.
std::shared_ptr<Node> addLandscape(Node& map);

// On that layer, what stands lower on the screen is nearer.
inline int depthAt(Point feet) { return -static_cast<int>(feet.y); }
