#pragma once

#include <functional>

#include "ui/basepane.h"

// The row and the column of buttons at the lower right, and the toggle that slides them out and in.
class FeatureMenu : public BaseCustomPane {
 public:
  explicit FeatureMenu(std::function<void(bool open)> onSlide);

  void refresh();  // greys the buttons whose function is locked
  void showInvitations(int count);

 private:
  void slide();

  std::function<void(bool open)> onSlide_;
  bool open_ = true, sliding_ = false;
};
