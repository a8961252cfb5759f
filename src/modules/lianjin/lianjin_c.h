#pragma once

#include "engine/weak.h"
#include "zarn/controller.h"

class AlchemyPane;

// Opens the alchemy window and tells it of each new offer.
class ExchangeController : public BaseController {
 public:
  ExchangeController();

 private:
  void close();

  Weak<AlchemyPane> pane_;
  int vip_ = 0;  // the player's level as last seen
};
