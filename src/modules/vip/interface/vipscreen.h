#pragma once

#include <functional>
#include <optional>

#include "ui/basepane.h"
#include "zarn/subject.h"

// The player's VIP level, over one page a level with its privileges and its pack.
class VipScreen : public BaseWindow, public subject {
 public:
  explicit VipScreen(const std::function<void()>& takePack);

  void refreshOnce();

 private:
  void listenToSwipes();
  void turn(int pages);
  void showHeader();
  void showPage();

  int page_ = 1;                     // the level that is shown
  std::optional<float> swipeStart_;  // where the finger first moved
};
