/*
 * Describes the tables of activities and gifts and hands them out. Each read overload ties the
 * columns of a table to the fields of one row type, and the accessors ask the shared tables for a
 * table by name and row type.
 */
#include "data/activity.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, ActivityTier& row) {
  in("id", row.id)("desc", row.desc)("need", row.need)("times", row.times, 0)("vip", row.vip, 0);
  in("award", row.award)("vip_award", row.vip_award, {});
}

static void read(Cells& in, ActivityRules& row) {
  in("id", row.id)("tips", row.tips)("desc", row.desc)("award", row.award, {});
}

static void read(Cells& in, GiftRow& row) {
  in("id", row.id)("lowlv", row.lowlv)("highlv", row.highlv)("reward", row.reward);
}

static void read(Cells& in, LimitReward& row) {
  in("id", row.id)("level", row.level)("vip_level", row.vip_level)("reward", row.reward)("desc", row.desc);
  // The first reward is the mercenary that the gift is about, so a row with an empty list is
  // reported as a failure.
  if (row.reward.empty()) in.fail("gives nothing");
}

// Four activities have the same columns and differ just in the table's name, so a column added to
// ActivityTier concerns all four.
static const Table<ActivityTier>& tiers(const char* name) { return tables->get<ActivityTier>(name); }

const Table<ActivityTier>& activity_payment_single() { return tiers("activity_payment_single"); }
const Table<ActivityTier>& activity_payment_accum() { return tiers("activity_payment_accum"); }
const Table<ActivityTier>& activity_cost_accum() { return tiers("activity_cost_accum"); }
const Table<ActivityTier>& activity_online_reward() { return tiers("activity_online_reward"); }
const Table<ActivityRules>& activity_payment_week() {
  return tables->get<ActivityRules>("activity_payment_week");
}
const Table<GiftRow>& gift() { return tables->get<GiftRow>("gift"); }
// This table serves as a single record: its first row is returned, and further rows have no effect
// here.
const LimitReward& limit_reward() { return tables->get<LimitReward>("limit_reward").rows().at(0); }

}  // namespace data
