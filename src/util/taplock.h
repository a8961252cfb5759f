#pragma once

#include <cstdint>

#include "engine/clock.h"

// Lets a tap through, and then no other for a while.
class TapLock {
 public:
  explicit TapLock(int milliseconds) : length_(milliseconds) {}

  bool tryTap() {
    if (gameClock->milliseconds() < openAt_) return false;
    openAt_ = gameClock->milliseconds() + length_;
    return true;
  }

  void open() { openAt_ = 0; }

 private:
  int length_;
  std::int64_t openAt_ = 0;
};
