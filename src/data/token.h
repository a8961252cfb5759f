#pragma once

#include <string>
#include <string_view>

#include "data/table.h"

namespace data {

// A currency.
struct TokenRow {
  int id = 0;
  std::string type;  // the word that costs and rewards know it by: "silver", "gold"
  std::string name;
  std::string icon, small_icon, prop_icon;  // in resource bars, beside costs, among rewards; may be empty
  bool is_has_buy_guide = false;            // a shortage can lead to a place that sells it
  std::string unenough_reminder;            // what the player is told on a shortage
};

const Table<TokenRow>& token_base();
const TokenRow* token_of_type(std::string_view type);

}  // namespace data
