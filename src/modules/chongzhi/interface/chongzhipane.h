#pragma once

#include <vector>

#include "data/recharge.h"
#include "ui/basepane.h"
#include "zarn/subject.h"

// The recharge window: the way to the next VIP level, over the products.
class RechargeWindow : public BaseWindow, public subject {
 public:
  RechargeWindow();

  void updatePane();

 private:
  void showVip();
  void fill(Node& cell, int index) const;
  void buy(Node& cell, int index);

  const std::vector<const data::RechargeRow*> products_;
};
