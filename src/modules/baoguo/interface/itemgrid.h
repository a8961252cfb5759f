#pragma once

#include <functional>
#include <vector>

#include "modules/baoguo/interface/bagitems.h"
#include "ui/customtableview.h"

// The tiles of one tab, eight in a row, of which only those in view exist. It says so when it is empty.
class ItemGrid : public CustomTableView {
 public:
  enum class Use { browse, sell };  // tiles for sale have a price and a check box

  ItemGrid(Size view, BagTab tab, Use use);

  void setItems(std::vector<BagItem> items);  // stays where it is scrolled to
  const std::vector<BagItem>& items() const { return items_; }

  std::function<void(const BagItem&)> onTap;
  std::function<bool(const BagItem&)> isMarked;  // DoUpdate() shows a change

 private:
  struct Tile;

  static const Tile& tileFor(BagTab tab, Use use);
  void show(Node& node, const BagItem& item) const;

  const Tile& tile_;
  std::vector<BagItem> items_;
  Weak<Node> emptyNote_;
};
