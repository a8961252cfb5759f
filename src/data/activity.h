#pragma once

#include <string>
#include <vector>

#include "data/reward.h"
#include "data/table.h"

namespace data {

// A tier of an activity that rewards recharging, spending or staying online.
struct ActivityTier {
  int id = 0;  // its place, from 1
  std::string desc;
  int need = 0;   // what reaches it, in the measure of its activity
  int times = 0;  // how often it can be claimed; 0 = once
  int vip = 0;    // VIP level from which `vip_award` is given too
  std::vector<Reward> award, vip_award;
};

// What the activity windows tell of an activity.
struct ActivityRules {
  std::string id;
  std::string tips;                        // the heading
  std::vector<std::string> desc;           // lines
  std::vector<std::vector<Reward>> award;  // of a ranking: by rank
};

// What a gift code brings.
struct GiftRow {
  int id = 0;
  int lowlv = 0, highlv = 0;  // hero levels
  std::vector<Reward> reward;
};

// The limited-time gift of a mercenary, the first of the rewards.
struct LimitReward {
  int id = 0;
  int level = 0, vip_level = 0;
  std::vector<Reward> reward;
  std::vector<std::string> desc;  // lines
};

const Table<ActivityTier>& activity_payment_single();
const Table<ActivityTier>& activity_payment_accum();
const Table<ActivityTier>& activity_cost_accum();
const Table<ActivityTier>& activity_online_reward();
const Table<ActivityRules>& activity_payment_week();
const Table<GiftRow>& gift();
const LimitReward& limit_reward();

}  // namespace data
