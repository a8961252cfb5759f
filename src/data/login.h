#pragma once

#include <string>
#include <vector>

#include "data/reward.h"
#include "data/table.h"

namespace data {

// What is given on a day or for a level.
struct LoginReward {
  int id = 0;  // the day or level
  std::vector<Reward> reward;
  std::vector<std::string> desc;  // the rules in lines, with the first day of the holiday event
};

// The gift for players who come from an earlier edition, by their level there.
struct CompensationRow {
  int id = 0;
  int min_level = 0, max_level = 0;  // both included
  std::string title, content;
  std::vector<Reward> reward;
};

const Table<LoginReward>& login_reward();  // the days of the sign-in
const Table<LoginReward>& level_gift();    // in the order of the levels
const Table<LoginReward>& seq_reward();  // the holiday event: days 1 to 7, 8 for 3 days in a row, 9 for all 7
const Table<CompensationRow>& compensation();

}  // namespace data
