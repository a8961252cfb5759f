#pragma once

#include <algorithm>
#include <utility>

// The seconds left of an upgrade, a research or a star advance. The server finishes it when the client says
// that the time is up. It is said once, also if nobody looked in the last second.
class JobTimer {
 public:
  JobTimer& operator=(int seconds) {  // as the server tells it
    seconds_ = seconds;
    running_ = seconds > 0;
    unconfirmed_ = 0;
    return *this;
  }
  operator int() const { return seconds_; }

  void countDown() {
    if (unconfirmed_ > 0 && --unconfirmed_ > 0) return;
    if (seconds_ > 0) --seconds_;
  }
  // Shows it as running, with one second left, until the server tells more or has been silent for long.
  void mark() {
    if (seconds_ == 0) awaitServer(5);
  }
  // True once, with one second left or later. Then it stays so, as only the server knows what comes next.
  bool takeEnd() {
    if (seconds_ > 1 || !std::exchange(running_, false)) return false;
    awaitServer(20);
    return true;
  }

 private:
  void awaitServer(int seconds) {
    seconds_ = 1;
    unconfirmed_ = seconds;
  }

  int seconds_ = 0, unconfirmed_ = 0;
  bool running_ = false;
};
