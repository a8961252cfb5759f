#pragma once

#include <functional>

#include "ui/basepane.h"
#include "ui/customtableview.h"

// A page of the shop: a full window with the player's holdings and a button back to the main layer.
class ShopPage : public BaseWindow {
 public:
  // Shows what the models hold now.
  void refresh() {
    RefleshResource();
    redraw();
  }

  std::function<void()> onBack;  // the page has closed by then

 protected:
  explicit ShopPage(const std::string& layout);

  virtual void redraw() = 0;
  void redrawEverySecond();  // for as long as the page is open

  const Weak<CustomTableView> list_ = get<CustomTableView>("baoxiang");
};
