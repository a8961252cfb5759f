/*
 * Lays out items in rows, or in columns when the list scrolls sideways. AddCell() settles the
 * measures and installs the callbacks that count and fill cells. A cell gets its items once, kept
 * in slots_, and show() then updates them for whatever index the cell has at the time. states_
 * goes by index instead, so it outlasts scrolling; a reload clears it but keeps the items.
 */
#include "ui/customtableview.h"

#include <algorithm>

#include "config/sounds.h"
#include "util/sound.h"
#include "zarn/error.h"

void CustomTableView::ReloadData() {
  states_.clear();
  reload();
}

void CustomTableView::DoUpdate(int total) {
  grid_.total = total;
  const Point offset = getContentOffset();
  // How far the list is scrolled down from its top, taken before the reload changes the height.
  // With a content of 1000 in a view of 400, an offset of -600 is the top and gives 0, while -450
  // gives 150.
  const float above = getContent()->getContentSize().height + offset.y - getContentSize().height;
  states_.clear();
  reload(getDirection() == Direction::vertical ? above : -offset.x);
}

void CustomTableView::AddCell(Grid grid) {
  if (!grid.make && newItem) grid.make = [this](const Cell&) { return newItem(); };
  if (grid.size.width == 0) grid.size = itemSize;
  if (grid.size.width <= 0 || grid.size.height <= 0)
    throw zarn::Error("the items of " + getName() + " have no size");
  grid_ = std::move(grid);
  grid_.size.height += grid_.extraHeight;
  const bool upright = grid_.direction == Direction::vertical;
  const Size view = getContentSize(), item = grid_.size;
  const float room = upright ? view.width / item.width : view.height / item.height;
  // A view 320 wide has room for three items of 100; one too narrow for a single item still gets
  // one.
  if (grid_.perRow == 0) grid_.perRow = std::max(1, static_cast<int>(room));
  setDirection(grid_.direction);
  SetVerticalFillOrder(FillOrder::topDown);
  setCellSize(upright ? Size{view.width, item.height} : Size{item.width, view.height});
  // Cells that come back find no entry here and get items of the new grid.
  slots_.clear();
  // Rounds up: 10 items, three to a row, need (10 + 2) / 3 = 4 rows.
  onCount = [this] { return (grid_.total + grid_.perRow - 1) / grid_.perRow; };
  onCell = [this](const Filling& filling) {
    if (!slots_.contains(filling.cell)) makeItems(filling.cell);
    for (int slot = 0; slot < grid_.perRow; ++slot) show(filling.cell, slot);
  };
  ReloadData();
}

// A row keeps its items for as long as the grid stays the same, whatever they show.
void CustomTableView::makeItems(const Cell& cell) {
  // The cell may still hold items of the grid before.
  cell->removeAllChildren();
  std::vector<Slot> slots;
  for (int slot = 0; slot < grid_.perRow; ++slot) slots.push_back(makeItem(cell, slot));
  slots_[cell] = std::move(slots);
}

CustomTableView::Slot CustomTableView::makeItem(const Cell& cell, int slot) {
  const auto item = grid_.make ? grid_.make(cell) : nullptr;
  // An empty slot is skipped by show(). An item that `make` has already placed keeps its parent
  // and gets no holder, so grid_.tap doesn't reach it.
  if (!item || item->getParent()) return {item, item};
  std::shared_ptr<Node> holder = item;
  if (grid_.tap) {
    // The cell owns the holder and the holder the item, so plain pointers suffice, and shared ones
    // would form a cycle. The index is worked out at the tap, because the cell may show another
    // row by then.
    holder = MenuItem::create(item, item, item, [this, row = cell.get(), slot, item = item.get()](int) {
      const auto tap = grid_.tap;  // which may begin a new grid
      const int index = indexOf(*row, slot);
      sound->playEffect(SOUND_FUNCTION_CLICK);
      tap(*item, index, *stateOf(index));
    });
  }
  holder->setAnchor({0, 0});
  const bool upright = grid_.direction == Direction::vertical;
  const float count = static_cast<float>(grid_.perRow), place = static_cast<float>(slot);
  const Size row = cell->getContentSize(), each = grid_.size;
  const float left = grid_.atStart ? 0
                     : upright     ? row.width - each.width * count
                                   : row.height - each.height * count;
  // Three items of 100 in a row of 320 leave 20, so the first begins at 10. In a column y grows
  // upwards, so slot 0 gets the highest place.
  holder->setPosition(upright ? Point{place * each.width + left / 2, 0}
                              : Point{0, (count - 1 - place) * each.height + left / 2});
  cell->addChild(holder);
  return {item, holder};
}

std::shared_ptr<CustomTableView::ItemState> CustomTableView::stateOf(int index) {
  auto& state = states_[index];
  if (!state) state = std::make_shared<ItemState>();
  return state;
}

void CustomTableView::show(const Cell& cell, int slot) {
  const auto slots = slots_.find(cell);
  if (slots == slots_.end() || slot >= std::ssize(slots->second)) return;  // an update has begun a new grid
  const auto [item, holder] = slots->second[slot];
  if (!item) return;
  const int index = indexOf(*cell, slot);
  // With 10 items, three to a row, the last row hides the slots for 10 and 11.
  holder->setVisible(index < grid_.total);
  if (index >= grid_.total || !grid_.update) return;
  // Copies, because the update may begin a new grid or reload, which would destroy the function or
  // the state in use.
  const auto update = grid_.update;
  const auto state = stateOf(index);
  update(*item, index, *state);
  state->isNew = false;
}

void CustomTableView::RefreshOnePane(int index) {
  // perRow is 0 until AddCell() has been called, and the next line divides by it.
  if (grid_.perRow == 0 || index < 0) return;
  if (const Cell cell = cellAt(index / grid_.perRow)) show(cell, index % grid_.perRow);
}

void CustomTableView::DoUpdate() {
  // A copy, since an update that begins a new grid clears slots_ during the loop.
  const auto all = slots_;
  for (const auto& [cell, slots] : all) {
    if (!cell->getParent()) continue;  // not in view
    for (int slot = 0; slot < std::ssize(slots); ++slot) show(cell, slot);
  }
}
