#pragma once

#include "modules/yongbing/yongbing_m.h"
#include "ui/basepane.h"

// Tells of new stars: a card's attributes before, and rolling up to what they are now.
class StarUpResult : public BaseWindow {
 public:
  StarUpResult(const MercenaryCard& card, int oldStar, std::function<void()> closed);
};
