#pragma once

#include <functional>

#include "config/resources.h"
#include "ui/basepane.h"

std::string nameOfResource(Spend kind);  // of coins, holy stones, essence or military exploit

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

struct ResourceOffer {
  Spend kind = SPEND_SILVER;
  int amount = 0;   // that is missing
  double cost = 0;  // diamonds; rounded up
  std::function<void()> buy;
  std::function<void()> cancel = {};  // called whenever the dialog closes, also before `buy`
};

// Asks whether to buy what is missing of a resource.
class ResourceDialog : public BaseWindow {
 public:
  explicit ResourceDialog(const ResourceOffer& offer);
};
