#pragma once

#include <functional>

#include "ui/basepane.h"

// The two waits of a sweep. Each closes itself before it reports.

// Three, two, one.
std::shared_ptr<Node> newSweepCountdown(std::function<void()> end);

// The wait before the next sweep, and what it costs to skip it.
class SweepCoolingWindow : public BaseWindow {
 public:
  explicit SweepCoolingWindow(std::function<void(int price)> skip);

 private:
  void refreshView();
};
