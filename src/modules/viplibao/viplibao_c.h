#pragma once

#include "engine/weak.h"
#include "zarn/controller.h"

class VipGiftWindow;

// Opens the window of the daily VIP gift when the server has told of it.
class VipGiftController : public BaseController {
 public:
  VipGiftController();

 private:
  Weak<VipGiftWindow> window_;
};
