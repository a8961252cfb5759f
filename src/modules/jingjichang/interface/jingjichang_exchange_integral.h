#pragma once

#include "ui/basepane.h"

namespace pb::arena {
class onExchangeIntegral;
}

// Three boxes that arena points buy.
class IntegralExchange : public BaseWindow {
 public:
  IntegralExchange();

  void showPoints();

 private:
  void buy(int box, int price);
  void Refresh(const pb::arena::onExchangeIntegral& reply);
};
