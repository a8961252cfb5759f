#pragma once

#include "engine/weak.h"
#include "modules/yaosai/yaosai_m.h"
#include "zarn/controller.h"

class BeastListWindow;
class BeastUpgradeWindow;

// The windows of the beast cards: their library, and the upgrade with its two pickers.
class BeastController : public BaseController {
 public:
  BeastController();

 private:
  void createGuardUpgrade();
  void openPicker(int slot);
  void selectCardUpgrade(int slot, int uid);
  void on_upgrade_beast(const BeastGrowth& growth);

  Weak<BeastListWindow> library_, picker_;
  Weak<BeastUpgradeWindow> cardUpgrade_;
  int upgradeSlot_ = 0;  // for which the next list of cards opens a picker; 0 for none
  bool awaitsInfo_ = false;
};
