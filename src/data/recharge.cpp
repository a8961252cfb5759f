/*
 * Reads the products that real money buys and the month cards that some of them point to by
 * `card_id`. The rewards in both go through the reader of data/reward.h and take its fallbacks,
 * such as a `cnt` of 1.
 */
#include "data/recharge.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, RechargeRow& row) {
  in("id", row.id)("item", row.item)("money", row.money)("card_id", row.card_id, 0);
  in("deliver_gold", row.deliver_gold)("first_deliver_gold", row.first_deliver_gold);
  in("desc", row.desc, "")("first_desc", row.first_desc, "")("icon", row.icon, "")("title", row.title, "");
  in("is_recommend", row.is_recommend, false)("first_recharge_gift", row.first_recharge_gift, {});
}

static void read(Cells& in, MonthCardRow& row) {
  in("id", row.id)("title", row.title)("desc", row.desc)("title_icon", row.title_icon);
  in("valid_days", row.valid_days)("reward_list", row.reward_list);
}

const Table<RechargeRow>& recharge() { return tables->get<RechargeRow>("recharge"); }
const Table<MonthCardRow>& month_card() { return tables->get<MonthCardRow>("month_card"); }

}  // namespace data
