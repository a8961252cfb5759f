#pragma once

#include <string>

#include "data/reward.h"
#include "data/table.h"

namespace data {

// Something that the shop always sells. Which columns count depends on the category.
struct ShopGoods {
  int id = 0;  // unique in the whole shop
  std::string title, desc;
  int icon = 0;
  int need_gold = 0, need_silver = 0, need_yuan = 0;  // the price in diamonds, coins or money

  std::string type;         // resource: "silver", "jewel" or "element", priced by the amount
  int num = 0, rate = 0;    // resource: the amount
  int protect = 0, cd = 0;  // period_protect: seconds of protection, and until the next can be bought
  int rune_id = 0;          // rune: level of the recipe
  int count = 0;            // military_exploit: the amount
  int gold = 0;             // recharge: diamonds
};

struct ShopCategory {
  std::string id;  // "resource", "period_protect", "activity", "rune", "military_exploit", "recharge"
  std::string desc;
  int icon = 0;
  Table<ShopGoods> subobject;
};

// Something that can turn up on the rack of changing goods.
struct RackGoods {
  int id = 0;
  int level_stage = 0;  // on the ladder "shop_goods"
  int appear_type = 0;  // the rack has one place for type 1 and four for type 2
  Reward goods;
  int currency_id = 0, price = 0;
  std::string name;
  int discount = 0, total_buy_time = 0;
};

const Table<ShopCategory>& shop();
const Table<RackGoods>& shop_goods();

}  // namespace data
