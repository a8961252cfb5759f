#pragma once

#include "modules/fuben/events.h"
#include "proxy/guide.h"

class LiteFrame;

// Leads through a sweep: the cooldown if one runs, the number of runs, the countdown and the result.
class SweepController : public GuidedController {
 public:
  SweepController();

 private:
  template <class Window, class... Args>
  void open(Args&&... args);
  template <class Window>
  void answer(const ProbeEvent& probe, const char* button);

  void renewSweeps();
  void showStart();
  void countDown(int runs);
  void showOver(const SweepResult& result);
  void skipCooldown(int price);

  Weak<LiteFrame> window_;
  int copy_ = 0;
  int levelBefore_ = 0;  // the hero's, when the last sweep began
};
