#pragma once

#include <functional>
#include <string>
#include <vector>

#include "config/resources.h"

// One of the goods that are always on sale, as its card shows it.
struct FixedGoods {
  std::string heading, picture;  // frames
  std::string line;              // its amount or state
  std::string desc;              // on the back; without one the card does not turn
  int price = 0;
  Spend currency = SPEND_GOLD;
  std::string title, question;  // of the confirmation; without them it is bought at once
  std::function<void()> buy;
};

// A page of such goods.
struct FixedGoodsTab {
  std::string title;
  std::vector<FixedGoods> goods;  // empty for an unknown tab
  bool sellsShields = false;      // nothing can be bought while a shield or its cooldown runs
};

FixedGoodsTab fixedGoodsTab(const std::string& name);

std::string durationText(int seconds);  // its two largest units: "1小时1分"
