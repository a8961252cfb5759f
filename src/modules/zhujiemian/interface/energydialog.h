#pragma once

#include <functional>

#include "ui/basepane.h"

struct EnergyOffer {
  int amount = 0;
  int cost = 0;       // diamonds
  int timesLeft = 0;  // today
  std::function<void()> buy;
};

// Asks whether to buy energy.
class EnergyDialog : public BaseWindow {
 public:
  explicit EnergyDialog(const EnergyOffer& offer);
};
