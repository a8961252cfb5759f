#pragma once

#include "engine/node.h"
#include "zarn/controller.h"

// The main screen. So far it shows who the player is and what he has.
class MainGameController : public BaseController {
 public:
  MainGameController();

 private:
  void show();
  void refresh();

  Weak<Node> screen_;
};
