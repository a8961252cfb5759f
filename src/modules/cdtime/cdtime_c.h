#pragma once

#include <cstdint>

#include "engine/timers.h"
#include "zarn/controller.h"

// Counts down the player's cooldowns, which the models of other features keep.
class CdtimeController : public BaseController {
 public:
  CdtimeController();
  ~CdtimeController() override { timers->cancel(timer_); }

 private:
  void watchDay();

  Timers::Handle timer_ = 0;
  std::int64_t newDay_ = 0;  // when it begins, in seconds since 1970
};
