#pragma once

#include "modules/yongbing/interface/starupresult.h"
#include "modules/yongbing/yongbing_m.h"
#include "ui/basepane.h"

// Four slots for a main card and its materials, and what these will add. The choice itself is the model's.
// It tells EVENT_MERCENARY_UPGRADE when a star-up may be asked for, and EVENT_MERCENARY_UPGRADE_HIDE.
class StarUpWindow : public BaseWindow {
 public:
  StarUpWindow();

  void refreshSlot();
  void showRefill();  // new materials that the player has not chosen
  void RefreshMainCard(const MercenaryCard& card, int oldStar);  // after a star-up

 private:
  void tapSlot(int slot);  // 1 is the main card
  void fillSlot(int slot, int uid);
  void drawSlots();
  void drawMainCard();
  void drawGlow();
  void celebrate(int oldStar, int star);
  void warnOfRareMaterial();
  void checkAndAsk();

  const Weak<Node> pane_ = get<Node>("zipane01");
  bool warned_ = false;  // of a rare material; only "cancel" lets it warn again
};
