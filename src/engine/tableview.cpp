/*
 * Keeps cells only for the rows in view and uses them again as the list moves. Each movement
 * reaches scrolled(), which compares shown_ with inView(), puts cells that have left into spare_
 * and has show() place and fill those that are new. reload() empties shown_, counts again and sets
 * the offset, which fills the view by the same path. Listeners may call reload() themselves, so
 * state is settled before they are told.
 */
#include "engine/tableview.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/entry.h"

void TableView::reload(float scrolled) {
  // Ends a highlight while its cell is still in place.
  released(false);
  // The last first, so that a list that stays in place gets each cell back for the same row.
  while (!shown_.empty()) putAway(shown_.extract(std::prev(shown_.end())).mapped());
  // While onCount runs the count is zero, so a scroll from within it shows no rows.
  count_ = 0;
  if (onCount) enter("table count", [this] { count_ = std::max(0, onCount()); });
  const auto count = static_cast<float>(count_);
  const bool upright = getDirection() == Direction::vertical;
  const Size view = getContentSize(), all = upright ? Size{cellSize_.width, cellSize_.height * count}
                                                    : Size{cellSize_.width * count, cellSize_.height};
  // Set on the content itself, because setScrollSize would call scrolled() and fill cells for the
  // old offset.
  getContent()->setContentSize(all);
  const float most = upright ? all.height - view.height : all.width - view.width;
  const float way = std::max(0.0F, std::min(scrolled, most));
  // With 20 rows of 50 in a view of 300, most is 700, so a distance of 100 gives the offset -600.
  setContentOffset(upright ? Point{0, way - most} : Point{-way, 0});
}

void TableView::onExit() {
  // The press is dropped without a call to onUnhighlight.
  pressed_ = nullptr;
  ScrollView::onExit();
}

TableView::Cell TableView::cellAt(int index) const {
  const auto cell = shown_.find(index);
  return cell == shown_.end() ? nullptr : cell->second;
}

TableView::Range TableView::inView() const {
  const Point offset = getContentOffset();
  const Size view = getContentSize();
  const bool upright = getDirection() == Direction::vertical;
  const float each = upright ? cellSize_.height : cellSize_.width;
  if (each <= 0) return {0, -1};
  float hidden = upright ? -offset.y : -offset.x;  // from the first cell's outer edge to the view's
  // Rows count from the top here. For content of 1000, offset -600 and a view of 300, 100 is
  // hidden, so rows of 50 are in view from 2 to 7.
  if (upright && !fromBottom_) hidden = getContent()->getContentSize().height + offset.y - view.height;
  const float end = hidden + (upright ? view.height : view.width);
  return {std::max(0, static_cast<int>(std::floor(hidden / each))),
          std::min(count_, static_cast<int>(std::ceil(end / each))) - 1};
}

void TableView::scrolled() {
  const auto [first, last] = inView();
  while (!shown_.empty() && shown_.begin()->first < first) putAway(shown_.extract(shown_.begin()).mapped());
  while (!shown_.empty() && shown_.rbegin()->first > last) {
    putAway(shown_.extract(std::prev(shown_.end())).mapped());
  }
  for (int index = first; index <= inView().last; ++index) {  // a filling may reload
    if (!shown_.contains(index)) show(index);
  }
}

void TableView::show(int index) {
  const bool created = spare_.empty();
  const Cell cell = created ? std::make_shared<TableCell>() : spare_.back();
  if (!created) spare_.pop_back();
  // Entered before the filling, so that a scroll from within onCell finds the row present and does
  // not show it twice.
  shown_[index] = cell;
  cell->index_ = index;
  cell->setContentSize(cellSize_);
  const auto before = static_cast<float>(index), after = static_cast<float>(count_ - 1 - index);
  cell->setPosition(getDirection() == Direction::horizontal
                        ? Point{before * cellSize_.width, 0}
                        : Point{0, (fromBottom_ ? before : after) * cellSize_.height});
  getContent()->addChild(cell);
  enter("table cell", [&] { tellListener(onCell, Filling{created, cell, index}); });
}

void TableView::putAway(const Cell& cell) {
  cell->detach();
  spare_.push_back(cell);
}

void TableView::pressed(Point screen) {
  for (const auto& [index, cell] : shown_) {
    if (!cell->contains(screen)) continue;
    pressed_ = cell;
    // Returns at once, since a reload would change the map under the loop; the copy outlives the
    // map's entry.
    return tellListener(onHighlight, Cell(cell));  // which may reload
  }
}

void TableView::released(bool tapped) {
  // Cleared before the listeners run, so a reload from one of them, or a repeated call for the
  // same touch, finds nothing to release.
  const Cell cell = std::exchange(pressed_, nullptr);
  if (!cell) return;
  tellListener(onUnhighlight, cell);
  if (tapped) tellListener(onTouched, cell);
}
