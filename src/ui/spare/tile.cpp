/*
 * Fills the layer with equal boxes, left to right and from the top down, none larger than the
 * layer.
 */
#include "ui/spare/tile.h"

#include <algorithm>
#include <cmath>

Tile::Tile(Size size, Size item, int count, float gap) : Widget(Color{170, 0, 170, 170}, size) {
  item = {std::min(item.width, size.width), std::min(item.height, size.height)};
  // A width of 110, boxes of 20 and a gap of 5 give ceil(4.4 - 1) = 4. At least 1, as it divides
  // below.
  const int perRow = std::max(1, static_cast<int>(std::ceil(size.width / (item.width + gap) - 1)));
  for (int i = 0; i < count; ++i) {
    const auto box = ColorLayer::create({170, 0, 0}, item);
    box->setPosition(static_cast<float>(i % perRow) * (item.width + gap),
                     size.height - static_cast<float>(i / perRow + 1) * (item.height + gap));
    addChild(box);
  }
}
