#pragma once

#include <vector>

#include "engine/layer.h"
#include "ui/spare/widget.h"

// Boxes in rows from the upper left corner, as a stand-in for a grid to come.
class Tile : public Widget<ColorLayer> {
 public:
  static std::shared_ptr<Tile> create(Size size, Size item, int count, float gap = 0) {
    return std::make_shared<Tile>(size, item, count, gap);
  }

  Tile(Size size, Size item, int count, float gap);

  const std::vector<std::shared_ptr<Node>>& getItems() const { return getChildren(); }
};
