#pragma once

#include <cstdint>
#include <string>

#include "engine/the.h"
#include "engine/timers.h"

// Tells of a maintenance: first how long it is until then, in a bar at the upper edge, then with a window
// that stays, while the game lets go of the server.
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
  std::int64_t begin_ = 0;  // of the maintenance, on the wall clock
  bool begun_ = false;
  std::string tips_;
};

inline constexpr The<GuanfuNotice> guanfuNotice;
