#pragma once

#include <any>
#include <unordered_map>

#include "engine/tableview.h"

// A long list. A screen fills its cells itself,
//
//   list->AddNumberListener([this] { return std::ssize(mails_); });
//   list->AddCellListener([this](const auto& filling) { fill(*filling.cell, mails_[filling.index]); });
//   list->ReloadData();
//
// or lets it lay out a grid of items, which are made once and then show whatever has to be seen. The layout
// of the screen says what an item looks like, or `make` does:
//
//   list->AddCell({.total = static_cast<int>(bag.size()),
//                  .update = [&](Node& item, int index, auto&) { show(item, bag[index]); },
//                  .tap = [&](Node&, int index, auto&) { open(bag[index]); }});
class CustomTableView : public TableView {
 public:
  enum class FillOrder { topDown, bottomUp };

  // What the grid and its screen remember of an item until the next reload, whether it is in view or not.
  struct ItemState {
    bool isNew = true;  // no update has been called for it
    std::any own;       // whatever the screen likes
  };
  using ItemCall = std::function<void(Node& item, int index, ItemState& state)>;  // counts from 0

  struct Grid {
    int total = 0;
    Size size;                                               // of an item
    std::function<std::shared_ptr<Node>(const Cell&)> make;  // one that it puts somewhere stays there
    ItemCall update, tap;
    Direction direction = Direction::vertical;
    bool atStart = false;   // the room that is left over stays behind the items, instead of around them
    int perRow = 0;         // or in a column, when the list scrolls sideways; as many as there is room for
    float extraHeight = 0;  // above each item
  };

  static std::shared_ptr<CustomTableView> create(Size view, Size cell) {
    return std::make_shared<CustomTableView>(view, cell);
  }

  CustomTableView(Size view, Size cell) : TableView(view, cell, Direction::vertical) {}

  void AddCellListener(std::function<void(const Filling&)> listener) { onCell = std::move(listener); }
  void AddNumberListener(std::function<int()> listener) { onCount = std::move(listener); }
  void AddCellTouched(std::function<void(const Cell&)> listener) { onTouched = std::move(listener); }
  void AddHightLight(std::function<void(const Cell&)> listener) { onHighlight = std::move(listener); }
  void AddUnHightLight(std::function<void(const Cell&)> listener) { onUnhighlight = std::move(listener); }

  void ReloadData();  // counts and fills again, and shows the top (or the left end)
  void ResetPosition() { scrollToStart(); }
  void SetDirection(Direction direction) { setDirection(direction); }
  void SetVerticalFillOrder(FillOrder order) { setFromBottom(order == FillOrder::bottomUp); }
  void SetTouchEnabled(bool enabled) { setTouchEnabled(enabled); }

  // What the layout says of an item, for grids that don't.
  std::function<std::shared_ptr<Node>()> newItem;
  Size itemSize;

  void AddCell(Grid grid);         // begins at the top, as ReloadData() does
  void RefreshOnePane(int index);  // updates that item if it is in view
  void DoUpdate();                 // updates all that are in view, and stays in place
  void DoUpdate(int total);        // the same for a grid whose number of items has changed

 private:
  struct Slot {
    std::shared_ptr<Node> item, holder;  // the holder takes the taps; without them it is the item itself
  };

  void makeItems(const Cell& cell);
  Slot makeItem(const Cell& cell, int slot);
  int indexOf(const TableCell& cell, int slot) const { return cell.getIndex() * grid_.perRow + slot; }
  std::shared_ptr<ItemState> stateOf(int index);
  void show(const Cell& cell, int slot);

  Grid grid_;
  std::unordered_map<Cell, std::vector<Slot>> slots_;
  std::unordered_map<int, std::shared_ptr<ItemState>> states_;  // by index
};
