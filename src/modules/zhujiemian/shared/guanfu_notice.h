#pragma once

#include <cstdint>
#include <string>

#include "engine/the.h"
#include "engine/timers.h"

// Announces a maintenance. Until it begins, a bar at the upper edge counts down; then a window opens that
// stays, and the game disconnects.
class GuanfuNotice {
 public:
  ~GuanfuNotice() { timers->cancel(timer_); }

  // `tips` replaces the window's usual text; one of a single byte counts as none.
  void DoNotice(int seconds, const std::string& tips);

 private:
  void tick();
  void showBar(int remaining);
  void showWindow();

  Timers::Handle timer_ = 0;
  std::int64_t begin_ = 0;  // of the maintenance, in milliseconds of gameClock
  bool begun_ = false;
  std::string tips_;
};

inline constexpr The<GuanfuNotice> guanfuNotice;
