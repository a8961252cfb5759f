#pragma once

#include "ui/basepane.h"

// The daily gift of the player's VIP level.
class VipGiftWindow : public BaseWindow {
 public:
  explicit VipGiftWindow(bool available);
};
