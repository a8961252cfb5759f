#pragma once

#include "engine/weak.h"
#include "zarn/controller.h"

class FirstRechargeWindow;
class RechargeWindow;

// Opens the two windows of the recharge, and takes a purchase from the tap through the store to the server.
class RechargeController : public BaseController {
 public:
  RechargeController();

 private:
  void ask();
  void open();
  void openGift();
  void tapGift();

  Weak<RechargeWindow> window_;
  Weak<FirstRechargeWindow> gift_;
};
