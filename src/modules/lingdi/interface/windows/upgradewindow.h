#pragma once

#include "modules/lingdi/interface/windows/manorwindow.h"
#include "modules/lingdi/interface/windows/upgradeoffer.h"

// Offers the next level of a building. When that has changed, the button rests until the player could see it.
class UpgradeWindow : public ManorWindow {
 public:
  explicit UpgradeWindow(UpgradeOffer offer);

  void refreshView() override;
  void refreshOnce() override;
  std::shared_ptr<Node> upgradeBtn() const override { return find("textbutton1"); }

 private:
  void show();
  void showBuilding();
  void showUnlocks();
  void showTerms();
  void ShowMsg();

  UpgradeOffer offer_;
};
