#pragma once

#include <string>
#include <vector>

#include "data/table.h"

namespace data {

// A card of a lottery box: what drawing it costs.
struct BoxCard {
  int id = 0;
  std::string name, china_name;
  std::string box_pic, drop_desc_pic;
  int single_cost_ty = 0, single_cost_num = 0;      // currency and price of one draw
  int multiple_cost_ty = 0, multiple_cost_num = 0;  // and of ten
  int free_single_times = 0;
  int single_back_interval = 0;   // seconds until a free draw comes back; 0 = it does not
  std::string single_reset_time;  // time of day that restores all of them; empty = none
};

struct BoxRow {
  int id = 0;
  std::string name, china_name;
  Table<BoxCard> cards;
};

// Something that a draw can bring, and its weight.
struct Drop {
  int id = 0, rate = 0;
};

// All of one kind that a draw can bring.
struct DropPool {
  std::string type;  // of the reward
  int rate = 0;      // weight against the other pools
  std::vector<Drop> id_arr;
  std::vector<int> prefix_arr, quality_arr;  // weights from 1 on, for what has them
};

// What a card brings a player of one stage.
struct BoxPools {
  int id = 0;
  std::vector<DropPool> single_lottery;
  DropPool high_quality_item;
  std::vector<int> high_quality_num;  // weights of 1, 2, ... of ten draws coming from there
};

const Table<BoxRow>& shop_box_base();

const Table<BoxPools>& shop_box_lib();

// The pools of a box, a card and a stage of the ladder "shop_box"; null when there are none.
const BoxPools* shop_box_lib(int box, int card, int stage);

}  // namespace data
