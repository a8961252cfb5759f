#pragma once

#include <functional>

#include "proxy/guide.h"

class TavernPane;

// Opens the tavern, checks its prices against the player's essence and sends what he asks for.
class TavernController : public GuidedController {
 public:
  TavernController();

 private:
  void open();
  void closed();
  void answerProbes();

  void spendEssence(int price, const std::function<void()>& send);
  void seeCard(int pos);
  void resetPartner();
  void resetTurnOrResetCard();
  void goToNextStage();

  Weak<TavernPane> pane_;
};
