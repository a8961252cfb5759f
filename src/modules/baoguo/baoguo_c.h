#pragma once

#include "engine/timers.h"
#include "engine/weak.h"
#include "zarn/controller.h"

class BagPane;
class BeastGrid;

// Opens and closes the bag, and tells it when another feature's list has changed.
class BagWindowController : public BaseController {
 public:
  BagWindowController();

 private:
  void show_bag();
  void refresh_mercenary();
  void stopWaiting();
  void close();
  void listenForBeasts();

  Weak<BagPane> pane_;
  Weak<BeastGrid> beasts_;
  Timers::Handle timeLimit_ = 0;  // of the wait for the card list
};
