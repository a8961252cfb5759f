#pragma once

#include <functional>

#include "ui/basepane.h"
#include "valueobject/fuben_vo.h"

// Asks whether to leave the copy, and reminds the player of the conditions for its three stars.
class ExitWindow : public BaseWindow {
 public:
  struct Opening {
    Vo_Fuben_Class copy;
    std::function<void()> ok_func;
    std::function<void()> close_func;  // after either button
  };

  explicit ExitWindow(const Opening& opening);
};
