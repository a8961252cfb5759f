#pragma once

#include <viscosity.pb.h>

#include "engine/editbox.h"
#include "modules/huodong/interface/giftcards.h"
#include "ui/basepane.h"
#include "ui/tabgroup.h"
#include "zarn/subject.h"

// The activities window: five tabs of things to claim.
class ActivitiesWindow : public BaseWindow, public subject {
 public:
  enum Tab { signIn = 1, energy, giftCode, monthCard, levelGift };

  ActivitiesWindow();

  void SetTextButton(Tab tab);  // selects it
  void askForTab() { SetTextButton(tab_); }
  void isopen();  // shows the tabs whose functions are open

  void refresh(const pb::viscosity::onGetLoginList& list);
  void RefreshLvGift(const pb::viscosity::OnGetLevelGiftList& list);
  void RefreshPower(const pb::viscosity::onGetEnergyList& handOut);
  void refreshMonthCard();  // from the model
  void showActivating();

  GiftCards& days() { return days_; }
  GiftCards& levels() { return levels_; }

 private:
  void wirePanels();

  Tab tab_ = signIn;
  TabGroup tabs_;
  GiftCards days_, levels_;
  std::shared_ptr<EditBox> code_;
};
