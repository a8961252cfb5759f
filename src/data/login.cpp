/*
 * Reads the tables of gifts, of which those for sign-in, level and holiday share LoginReward and
 * one read(), so the table decides whether `id` is a day or a level.
 */
#include "data/login.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, LoginReward& row) {
  in("id", row.id)("reward", row.reward)("desc", row.desc, {});
}

static void read(Cells& in, CompensationRow& row) {
  // The texts may be missing, but the range of levels may not.
  in("id", row.id)("min_level", row.min_level)("max_level", row.max_level)("title", row.title, "");
  in("content", row.content, "")("reward", row.reward);
}

const Table<LoginReward>& login_reward() { return tables->get<LoginReward>("login_reward"); }
const Table<LoginReward>& level_gift() { return tables->get<LoginReward>("level_gift"); }
const Table<LoginReward>& seq_reward() { return tables->get<LoginReward>("seq_reward"); }
const Table<CompensationRow>& compensation() { return tables->get<CompensationRow>("compensation"); }

}  // namespace data
