#pragma once

#include "engine/timers.h"
#include "zarn/controller.h"

// The clock that counts down the player's cooldowns, which the models of other features keep, once a second.
class CdtimeController : public BaseController {
 public:
  CdtimeController();
  ~CdtimeController() override { timers->cancel(timer_); }

 private:
  Timers::Handle timer_ = 0;
};
