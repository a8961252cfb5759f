/*
 * Finds gifts in the login and level tables; a missing row gives an empty list.
 */
#include "modules/huodong/huodong_m.h"

#include <algorithm>

#include "config/rules.h"
#include "data/login.h"

static std::vector<data::Reward> rewardsOf(const data::LoginReward* row) {
  return row ? row->reward : std::vector<data::Reward>();
}

std::vector<data::Reward> ViscosityModel::signInRewards(int day) const {
  // A later day would land in the rows of the next loop. Were kSignInDays 7, day 3 after two
  // completed loops would be row 3 + 2 * 7 = 17.
  if (day > kSignInDays) return {};
  return rewardsOf(data::login_reward().find(day + state_.loop * kSignInDays));
}

std::vector<int> ViscosityModel::LvGiftBaseIndexArray() {
  std::vector<int> levels;
  for (const auto& row : data::level_gift()) levels.push_back(row.id);
  std::ranges::sort(levels);
  return levels;
}

std::vector<data::Reward> ViscosityModel::levelRewards(int level) {
  return rewardsOf(data::level_gift().find(level));
}
