#pragma once

#include <functional>

#include "ui/basepane.h"

// Feeds up to three beast cards to a fourth. It shows the model's upgrade card table, and empties its slots.
class BeastUpgradeWindow : public BaseWindow {
 public:
  static constexpr int kMainSlot = 1;  // the materials have 2 to 4

  BeastUpgradeWindow(std::function<void(int slot)> selectFunc, const std::function<void()>& upgradeFunc);

  void refreshSlot();

 private:
  void selectCallback(int slot);
  void deleteSlot(int slot);
  void showMainCard();

  const std::function<void(int slot)> selectFunc_;
};
