/*
 * Lays nodes of differing sizes end to end inside the scrolled content. Changes to the items, the
 * gap or the direction go through place(), which measures all items, sets the scroll size and then
 * positions them. An item that changes its own size later stays where it is until the next such
 * call.
 */
#include "engine/spare/listview.h"

#include <algorithm>

void ListView::addItem(const std::shared_ptr<Node>& item) {
  getContent()->addChild(item);
  place();
}

void ListView::removeItem(int index) {
  if (index < 0 || index >= countItems()) return;
  getContent()->getChildren()[static_cast<std::size_t>(index)]->removeFromParent();
  place();
}

void ListView::removeAllItems() {
  getContent()->removeAllChildren();
  place();
}

void ListView::setItemGap(float gap) {
  gap_ = gap;
  place();
}

void ListView::setDirection(Direction direction) {
  ScrollView::setDirection(direction);
  place();
  // The old offset was along the other axis, so it means nothing now.
  scrollToStart();
}

void ListView::place() {
  const auto& items = getContent()->getChildren();
  const bool upright = getDirection() == Direction::vertical;
  Size size;
  for (const auto& item : items) {
    const Rect box = item->getBoundingBox();
    size = upright ? Size{std::max(size.width, box.width), size.height + box.height}
                   : Size{size.width + box.width, std::max(size.height, box.height)};
  }
  if (!items.empty()) (upright ? size.height : size.width) += gap_ * static_cast<float>(items.size() - 1);
  setScrollSize(size);

  Point corner{0, upright ? size.height : 0};  // of the next item: upper left, or lower left
  for (const auto& item : items) {
    const Rect box = item->getBoundingBox();
    if (upright) corner.y -= box.height;
    // Moves by the difference between the wanted corner and the present one, so the item's anchor
    // does not matter. Upright heights of 30 and 50 with a gap of 10 make 90: the first item's
    // lower edge lands at 60, the second's at 0.
    item->setPosition(item->getPosition() + corner - Point{box.x, box.y});
    corner = corner + (upright ? Point{0, -gap_} : Point{box.width + gap_, 0});
  }
}
