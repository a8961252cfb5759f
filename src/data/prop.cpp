/*
 * Reads the props and their nested rewards. Without a `source` a prop names shop, copies and
 * chests as its origin, and without `used_direct` it counts as directly usable.
 */
#include "data/prop.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, PropReward& reward) {
  in("name", reward.name)("num", reward.num)("type", reward.type);
}

static void read(Cells& in, PropRow& row) {
  in("id", row.id)("name", row.name)("alias", row.alias, "")("quality", row.quality)("icon", row.icon);
  in("small_icon", row.small_icon, "")("source", row.source, "(商店、副本、宝箱)");
  in("used_direct", row.used_direct, true)("reward", row.reward, {})("describe", row.describe);
}

const Table<PropRow>& prop() { return tables->get<PropRow>("prop"); }

}  // namespace data
