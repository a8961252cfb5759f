#pragma once

#include <map>
#include <optional>

#include "modules/baoguo/interface/bagitems.h"
#include "ui/basepane.h"
#include "ui/tabgroup.h"

class SellPane;

// The bag: five tabs, each made when it is first chosen, and the way into the sell window.
class BagPane : public BaseWindow {
 public:
  BagPane();

  void refresh(BagTab tab);      // its list has arrived or changed
  void refreshSell(BagTab tab);  // a sale of its kind was answered

 protected:
  void onExit() override;

 private:
  std::shared_ptr<Button> button(BagTab tab) const;
  void choose(BagTab tab);
  void addGrid(BagTab tab);
  void addContent(BagTab tab, const std::shared_ptr<Node>& content);
  void ShowSellPane();

  TabGroup tabs_;
  BagTab chosen_ = BagTab::mercenaries;
  const Weak<Node> contentPlace_ = get<Node>("neirong");
  std::map<BagTab, Weak<Node>> contents_;
  std::optional<BagItem> explained_;  // whose tips are open
  Weak<SellPane> sell_;
};
