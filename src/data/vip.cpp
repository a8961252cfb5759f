/*
 * Reads the VIP levels with their privileges and hands them out as the table vip_base.
 */
#include "data/vip.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, VipRow& row) {
  // The column "level" fills `id`, so a row's id is the VIP level itself. The other columns here
  // have the names of their members.
  in("level", row.id)("growth_value", row.growth_value)("buy_energy_times", row.buy_energy_times);
  in("limit_energy", row.limit_energy)("energy_reset", row.energy_reset)("hangup_times", row.hangup_times);
  in("hangup_cdtime", row.hangup_cdtime)("elite_copy", row.elite_copy)("devil_copy", row.devil_copy);
  in("buy_challenges", row.buy_challenges)("activity", row.activity);
  in("cur_activity_add", row.cur_activity_add);
  in("pump_reset_times", row.pump_reset_times)("silver_time", row.silver_time)("town_time", row.town_time);
  in("if_mysterious_merchant", row.if_mysterious_merchant)("gift_everyday", row.gift_everyday, {});
  in("privilege_package", row.privilege_package, {})("unlock", row.unlock, {});
}

const Table<VipRow>& vip_base() { return tables->get<VipRow>("vip_base"); }

}  // namespace data
