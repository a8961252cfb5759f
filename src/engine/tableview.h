#pragma once

#include <map>

#include "engine/menu.h"
#include "engine/scrollview.h"

// One row of a table, or one column when it scrolls sideways. A menu item that lies directly in it can be
// tapped.
class TableCell : public Menu {
 public:
  int getIndex() const { return index_; }  // from 0

 private:
  friend class TableView;

  int index_ = 0;
};

// A long list of equal cells, of which only those in view exist. Cells that leave the view come back for
// other rows, with the children that they had.
class TableView : public ScrollView {
 public:
  using Cell = std::shared_ptr<TableCell>;
  struct Filling {
    bool created;  // false: a used cell, with its old children
    Cell cell;
    int index;
  };

  static std::shared_ptr<TableView> create(Size view, Size cell, Direction direction = Direction::vertical) {
    return std::make_shared<TableView>(view, cell, direction);
  }

  TableView(Size view, Size cell, Direction direction) : ScrollView(view, direction), cellSize_(cell) {}

  std::function<int()> onCount;
  std::function<void(const Filling&)> onCell;
  std::function<void(const Cell&)> onTouched, onHighlight, onUnhighlight;

  // Counts and fills again, and scrolls to this distance from the start if the list is that long. A new
  // direction, cell size or order takes effect with it.
  void reload(float scrolled = 0);
  void setCellSize(Size size) { cellSize_ = size; }
  void setFromBottom(bool fromBottom) { fromBottom_ = fromBottom; }  // the first cell lies lowest

  Cell cellAt(int index) const;  // null when it is out of view

 protected:
  void scrolled() override;
  void pressed(Point screen) override;
  void released(bool tapped) override;
  void onExit() override;

 private:
  struct Range {
    int first, last;
  };

  Range inView() const;
  void show(int index);
  void putAway(const Cell& cell);

  Size cellSize_;
  bool fromBottom_ = false;
  int count_ = 0;
  std::map<int, Cell> shown_;
  std::vector<Cell> spare_;
  Cell pressed_;
};
