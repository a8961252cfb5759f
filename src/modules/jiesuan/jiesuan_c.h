#pragma once

#include <copy.pb.h>

#include <vector>

#include "engine/node.h"
#include "engine/timers.h"
#include "zarn/controller.h"

// Leads from a won copy back to the world map: the result, then the level-up and the cards if there are any.
class SettlementController : public BaseController {
 public:
  SettlementController();

 private:
  void showAtHome(const pb::copy::onUpdateResult& result);
  void showResult(const pb::copy::onUpdateResult& result);
  void showUpgrade();
  void showCards();
  void closeCallback();
  void hide();

  Weak<Node> window_;  // of the present step
  std::vector<pb::copy::onUpdateResult> late_;
  Timers::Handle timer_ = 0;  // until the player is home
};
