#pragma once

#include <functional>
#include <string>

#include "ui/basepane.h"

// The gift for the first recharge, with one button that leads to the recharge or claims the gift.
class FirstRechargeWindow : public BaseWindow {
 public:
  FirstRechargeWindow(const std::string& button, const std::function<void()>& tap);
};
