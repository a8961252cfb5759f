#pragma once

#include <functional>
#include <string>
#include <vector>

#include "data/reward.h"
#include "ui/basepane.h"

// A row of an activity: what it is for, what it gives, and whether it can be claimed.
struct Tier {
  enum Action { none, locked, claimable, claimed };

  std::string badge;  // a frame
  std::vector<data::Reward> award;
  Action action = none;
  std::string vipBadge;  // with it the row has two rewards for all, and two more for VIPs
  std::vector<data::Reward> vipAward;
};

// The rules of an activity over the list of its tiers, which count from 1.
class TierPage : public BaseCustomPane {
 public:
  TierPage(const std::string& layout, const std::vector<std::string>& rules, std::vector<Tier> tiers);

  void setAction(int tier, Tier::Action action);  // nothing for a tier that the page lacks

  std::function<void(int tier)> onClaim;

 private:
  void fill(Node& row, int index);

  std::vector<Tier> tiers_;
};
