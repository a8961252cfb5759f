#pragma once

#include <functional>
#include <vector>

#include "modules/jiesuan/jiesuan_m.h"
#include "ui/basepane.h"

// Deals up to five reward cards face down, named deal1 and so on. A tap turns one; when all are turned the
// button shows. The rewards have been given already.
class CardWindow : public BaseWindow {
 public:
  CardWindow(const std::vector<RewardCard>& cards, const std::function<void()>& onOk);

 private:
  void deal(const RewardCard& card, int index, Point place);
  void turnOverCard(Node& holder, const RewardCard& card);

  int faceDown_ = 0;
  bool isTurning_ = false;  // taps are dropped meanwhile
};
