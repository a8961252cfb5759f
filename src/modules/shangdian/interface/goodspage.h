#pragma once

#include "modules/shangdian/interface/shoppage.h"

// The merchant's rack: goods that can each be bought once, until the rack is refreshed.
class RackPage : public ShopPage {
 public:
  RackPage();

 private:
  void redraw() override;
  void askToBuy(int place);
  void askToRefresh();
  void buy(int gid);

  std::int64_t askedAfter_ = 0;  // the change of the rack for which the new goods were asked for
};

// When the rack changes by itself, on the player's clock: "12:00", or "明日05:30" on a later day.
std::string refreshTimeText(std::int64_t moment);
