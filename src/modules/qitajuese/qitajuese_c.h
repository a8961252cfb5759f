#pragma once

#include <optional>
#include <string>

#include "engine/weak.h"
#include "modules/qitajuese/events.h"
#include "zarn/controller.h"

class FortressVisitScreen;

// Shows another player's fortress, and leads back to where the player came from.
class ViewerController : public BaseController {
 public:
  ViewerController();

 private:
  void open(const pb::view::onFindPlunderInfo& target);
  void leave();

  Weak<FortressVisitScreen> screen_;
  std::optional<std::string> origin_;  // from the request until the view is left
};
