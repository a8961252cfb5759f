#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/label.h"
#include "engine/timers.h"
#include "engine/weak.h"

struct Roll {
  Weak<Label> font;  // nothing happens if it is gone; while its number runs it is kept alive
  std::optional<double> start = {}, stop = {};      // from 0, and to where it starts
  double timer = 1;                                 // seconds, or for RollByStep() how much a second
  std::function<void()> callback = {};              // at the end
  std::function<std::string(double)> strings = {};  // what to show when the number has changed by this amount
};

// Lets a number run up or down on its label until it arrives.
//
//   numberActionProxy->RollByTime({.font = coins_, .start = before, .stop = now});
class NumberActionProxy {
 public:
  void RollByTime(const Roll& roll);  // a label that is rolling goes on from the number that it shows
  void RollByStep(Roll roll);         // at a speed, and always from `start`

 private:
  struct Running;

  void add(Running roll);
  void tick();

  std::vector<std::shared_ptr<Running>> running_;
  Timers::Handle timer_ = 0;
};

inline constexpr The<NumberActionProxy> numberActionProxy;
