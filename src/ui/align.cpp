/*
 * Places nodes by shares of the screen's size and stretches design positions across its width.
 */
#include "ui/align.h"

// Shares of the size, both for the node and for the screen.
static Point edgeOf(UiAlignment mode) {
  switch (mode) {
    case UI_ALIGNMENT_LEFT:
      return {0, 0.5F};
    case UI_ALIGNMENT_RIGHT:
      return {1, 0.5F};
    case UI_ALIGNMENT_TOPMID:
      return {0.5F, 1};
    case UI_ALIGNMENT_DOWNMID:
      return {0.5F, 0};
    default:
      return {0.5F, 0.5F};
  }
}

static Point anchorAt(Node& node, Point edge) {
  node.setAnchor(edge);
  node.setAnchorCounts(true);
  // UI_ALIGNMENT_RIGHT on a screen 1200 by 640 gives (1200, 320), where the node's right edge then
  // lies.
  return {display::width() * edge.x, display::height() * edge.y};
}

void align(Node& node, UiAlignment mode) { node.setPosition(anchorAt(node, edgeOf(mode))); }

void alignAcross(Node& node, UiAlignment mode) {
  node.setPosition(anchorAt(node, {edgeOf(mode).x, 0.5F}).x, node.getPosition().y);
}

void alignUpright(Node& node, UiAlignment mode) {
  node.setPosition(node.getPosition().x, anchorAt(node, {edgeOf(mode).x, 0.5F}).y);
}

Point fromDesign(float x, float y) {
  // Rounds to whole points: x 101 of a 960 wide design is 126.25 on 1200, and so 126.
  return {static_cast<float>(roundHalfUp(display::width() * x / display::CONFIG_SCREEN_WIDTH)), y};
}

// Call it once for a pane, as it overwrites the positions it reads: a child at 100 would go to 125
// and then to 156.
void spread(Node& pane) {
  pane.setContentSize(display::size());
  pane.setPosition(0, 0);
  for (const auto& child : pane.getChildren())
    child->setPosition(fromDesign(child->getPosition().x, child->getPosition().y));
}
