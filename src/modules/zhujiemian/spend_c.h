#pragma once

#include "zarn/controller.h"

// What all features share when something is to be paid: telling the player what he lacks, asking before
// diamonds are spent, and buying energy.
class SpendController : public BaseController {
 public:
  SpendController();

 private:
  void offerEnergy();
};
