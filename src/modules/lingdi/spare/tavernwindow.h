#pragma once

#include "modules/lingdi/interface/windows/manorwindow.h"

// Offers the tavern's next level, with the mercenary that it unlocks. Only below the highest level.
class TavernUpgradeWindow : public ManorWindow {
 public:
  TavernUpgradeWindow();

  std::shared_ptr<Node> upgradeBtn() const override { return find("textbutton1"); }

 private:
  void showMercenary(int kind);
};

// What the tavern is for, and all mercenaries that its levels unlock.
class TavernInfoWindow : public ManorWindow {
 public:
  TavernInfoWindow();
};
