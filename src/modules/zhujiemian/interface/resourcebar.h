#pragma once

#include <cstdint>
#include <map>

#include "config/resources.h"
#include "ui/basepane.h"

// What the player has, at the upper right. Coins, holy stones and essence roll to their new amounts.
class ResourceBar : public BaseCustomPane {
 public:
  ResourceBar();

  void Update();
  void showEssence(bool show);  // without its row the diamonds move up

 private:
  std::map<Resource, std::int64_t> amounts_;  // that are shown, or being rolled to
  Point diamondPlace_;
};
