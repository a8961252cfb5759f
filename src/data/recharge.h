#pragma once

#include <string>
#include <vector>

#include "data/reward.h"
#include "data/table.h"

namespace data {

// Something that real money buys. The rows are in the order of their ids, as in the recharge window.
struct RechargeRow {
  int id = 0;
  std::string item;  // the store's name for it
  int money = 0;
  int card_id = 0;               // row of month_card; 0 for diamonds
  int deliver_gold = 0;          // diamonds of a purchase
  int first_deliver_gold = 0;    // and of the first one of this product
  std::string desc, first_desc;  // the bonus in words, after and before the first purchase
  std::string icon, title;
  bool is_recommend = false;
  std::vector<Reward> first_recharge_gift;  // with the first row only
};

struct MonthCardRow {
  int id = 0;
  std::string title, desc, title_icon;
  int valid_days = 0;
  std::vector<Reward> reward_list;  // of each day
};

const Table<RechargeRow>& recharge();
const Table<MonthCardRow>& month_card();

}  // namespace data
