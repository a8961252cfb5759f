#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/touch.h"
#include "zarn/controller.h"

// Switches functions on as the server opens their groups, and announces the groups one at a time.
class FuncController : public BaseController {
 public:
  FuncController();

 private:
  // An announcement that waits.
  struct Held {
    int group = 0;
    std::string place;  // where it may be shown; anywhere if empty
  };

  void open(int group);
  void switchOn(int group, bool cant);
  void switchOnEarlierGroups();
  void showHeld(const std::string& place);
  void onDismissed(int group);

  std::vector<Held> held_;
  std::optional<Held> shown_;  // until the player has dismissed it, even if it went with its scene
  Weak<Node> window_;
  const std::shared_ptr<PriorityLayer> wall_ = PriorityLayer::create();  // of all announcements
};
