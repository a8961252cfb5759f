#pragma once

#include "modules/lingdi/interface/windows/manorwindow.h"
#include "modules/lingdi/interface/windows/upgradeoffer.h"

// Offers the next level of a building. It shows what was true when it opened.
class UpgradeWindow : public ManorWindow {
 public:
  explicit UpgradeWindow(UpgradeOffer offer);

  std::shared_ptr<Node> upgradeBtn() const override { return find("textbutton1"); }

 private:
  void showBuilding();
  void showUnlocks();
  void showTerms();
  void ShowMsg();

  UpgradeOffer offer_;
};
