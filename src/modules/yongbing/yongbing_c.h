#pragma once

#include <optional>

#include "engine/weak.h"
#include "modules/yongbing/yongbing_m.h"
#include "zarn/controller.h"

class StarUpWindow;

// Opens the star-up window and leads it through a star-up: request, outcome, new materials.
class MercenaryController : public BaseController {
 public:
  MercenaryController();

 private:
  void open();
  void requestStarUp();
  void showOutcome(const pb::mercenary::onUpStar& reply);
  void takeList();

  Weak<StarUpWindow> window_;
  bool pending_ = false;                 // from a request to the list that follows it, in the same window
  std::optional<MercenaryCard> before_;  // the main card when the request went out
};
