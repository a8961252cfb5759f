#pragma once

#include <functional>
#include <optional>

#include "ui/basepane.h"

// The time limit of a sub-copy, at the top of the screen; red for the last half minute. Hidden until started.
class Countdown : public BaseCustomPane {
 public:
  Countdown();

  void start(double seconds, std::function<void()> onEnd);
  void stop() { stopAllActions(); }
  void resume();  // nothing without time left

  std::optional<double> remaining() const { return remaining_; }  // nothing without a limit
  bool hasRunOut() const { return remaining_ && *remaining_ <= 0; }

 private:
  void tick();
  void SetRemainTime(double seconds);

  std::optional<double> remaining_;
  std::function<void()> onEnd_;
};
