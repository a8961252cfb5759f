/*
 * Reads the token table's columns into rows and finds a currency by the word that costs use.
 * token_of_type() walks the rows of token_base() on every call.
 */
#include "data/token.h"

#include <algorithm>

#include "data/tables.h"

namespace data {

static void read(Cells& in, TokenRow& row) {
  in("id", row.id)("type", row.type)("name", row.name)("icon", row.icon)("small_icon", row.small_icon);
  in("prop_icon", row.prop_icon)("is_has_buy_guide", row.is_has_buy_guide);
  in("unenough_reminder", row.unenough_reminder);
}

const Table<TokenRow>& token_base() { return tables->get<TokenRow>("token_base"); }

// The first row of that type wins; null when there is none.
const TokenRow* token_of_type(std::string_view type) {
  const auto& rows = token_base().rows();
  const auto found =
      std::find_if(rows.begin(), rows.end(), [=](const TokenRow& row) { return row.type == type; });
  return found == rows.end() ? nullptr : &*found;
}

}  // namespace data
