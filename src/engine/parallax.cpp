/*
 * Each frame, shifts the parts against the summed positions of the nodes above, up to the scene.
 */
#include "engine/parallax.h"

void Parallax::addPart(const std::shared_ptr<Node>& part, int z, Point ratio, Point offset) {
  addChild(part, z);
  parts_.push_back({part, ratio, offset});
}

void Parallax::settle() {
  Point moved;
  for (auto above = getParent(); above && !above->isScene(); above = above->getParent()) {
    moved = moved + above->getPosition();
  }
  for (const auto& [node, ratio, offset] : parts_) {
    if (!node || node->getParent().get() != this) continue;
    // Ratio 0.5 with 100 moved gives -50, a net 50.
    node->setPosition(offset + Point{(ratio.x - 1) * moved.x, (ratio.y - 1) * moved.y});
  }
}
