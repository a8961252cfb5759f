/*
 * Reads two separate shops: categories with their goods nested in `subobject`, and a flat list of
 * goods for the rack. Each has its own row types and table.
 */
#include "data/shop.h"

#include "data/tables.h"

namespace data {

// One row type serves goods of different kinds, so only `id` and `icon` have no fallback. A price
// that is left out is 0.
static void read(Cells& in, ShopGoods& row) {
  in("id", row.id)("title", row.title, "")("desc", row.desc, "")("icon", row.icon);
  in("need_gold", row.need_gold, 0)("need_silver", row.need_silver, 0)("need_yuan", row.need_yuan, 0);
  in("type", row.type, "")("num", row.num, 0)("rate", row.rate, 0)("protect", row.protect, 0);
  in("cd", row.cd, 0)("rune_id", row.rune_id, 0)("count", row.count, 0)("gold", row.gold, 0);
}

static void read(Cells& in, ShopCategory& row) {
  in("id", row.id)("desc", row.desc)("icon", row.icon)("subobject", row.subobject);
}

static void read(Cells& in, RackGoods& row) {
  in("id", row.id)("level_stage", row.level_stage)("appear_type", row.appear_type)("goods", row.goods);
  in("currency_id", row.currency_id)("price", row.price)("name", row.name);
  // Only these two cells of a rack row may be missing.
  in("discount", row.discount, 0)("total_buy_time", row.total_buy_time, 0);
}

const Table<ShopCategory>& shop() { return tables->get<ShopCategory>("shop"); }
const Table<RackGoods>& shop_goods() { return tables->get<RackGoods>("shop_goods"); }

}  // namespace data
