#pragma once

#include <copy.pb.h>

#include "engine/node.h"
#include "zarn/controller.h"

// Leads from a won copy back to the world map: the result, then the level-up and the cards if there are any.
class SettlementController : public BaseController {
 public:
  SettlementController();

 private:
  void showResult(const pb::copy::onUpdateResult& result);
  void showUpgrade();
  void showCards();
  void closeCallback();
  void hide();

  Weak<Node> window_;  // of the present step
};
