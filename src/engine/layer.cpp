/*
 * Fills the node's own box with its colour, and draws nothing at zero opacity.
 */
#include "engine/layer.h"

#include "engine/renderer.h"

void ColorLayer::draw(Renderer& renderer, const Transform& transform) {
  if (getOpacity() == 0) return;
  renderer.fill({0, 0, getContentSize().width, getContentSize().height}, transform, getColor());
}
