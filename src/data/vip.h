#pragma once

#include <string>
#include <vector>

#include "data/reward.h"
#include "data/table.h"

namespace data {

// A VIP level and its privileges; the counts are of one day.
struct VipRow {
  int id = 0;            // the level, 0 to the highest
  int growth_value = 0;  // growth points that reach it
  int buy_energy_times = 0;
  int limit_energy = 0;  // added to the energy maximum
  int energy_reset = 0;
  int hangup_times = 0, hangup_cdtime = 0;  // sweeps, and how many percent of their cooldown remain
  int elite_copy = 0, devil_copy = 0;
  int buy_challenges = 0;                  // arena challenges that may be bought
  int activity = 0, cur_activity_add = 0;  // added to the maximum of action points, and to those left
  int pump_reset_times = 0;                // of the tavern's draw
  int silver_time = 0;                     // exchanges of diamonds into coins
  int town_time = 0;                       // percentage by which buildings upgrade quicker
  bool if_mysterious_merchant = false;
  std::vector<Reward> gift_everyday;
  std::vector<Reward> privilege_package;  // given once
  std::vector<std::string> unlock;        // features that come with the level
};

const Table<VipRow>& vip_base();

}  // namespace data
