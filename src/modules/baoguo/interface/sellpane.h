#pragma once

#include <functional>
#include <map>
#include <set>

#include "modules/baoguo/interface/itemgrid.h"
#include "ui/basepane.h"
#include "ui/tabgroup.h"

// Sells equipment and enchant stones. Each of the two tabs keeps its own selection.
class SellPane : public BaseWindow {
 public:
  explicit SellPane(std::function<void()> onBack);

  void SetSellData(BagTab tab);  // its list has arrived
  void refreshSell(BagTab tab);  // a sale was answered, and what it confirms has left the model

 private:
  struct Shelf {
    Weak<ItemGrid> grid;
    std::set<int> chosen;
    bool all = false;       // the state of the select-all control, which single taps leave alone
    bool isListed = false;  // until then the tab's next tap asks again
  };

  void choose(BagTab tab);
  void toggle(int id);
  void toggleAll();
  std::vector<BagItem> selection();
  void redraw();
  void sellEquip();
  void send(BagTab tab, const std::vector<BagItem>& items);

  TabGroup tabs_;
  BagTab current_ = BagTab::equipment;
  std::map<BagTab, Shelf> shelves_;  // those that were visited
};
