#pragma once

#include <optional>
#include <string>
#include <vector>

#include "data/reward.h"

// Answers questions about the VIP levels. It keeps nothing: the player's own level is in roleModel.
struct VipModel {
  static int GetLevelMax();
  static std::string GetVipInterest(int level);  // what it adds to the level before, a line each
  static std::vector<data::Reward> GetPrivilegeLis(int level);       // its pack
  static std::optional<int> FetchAbleLevel(const std::string& key);  // the lowest that unlocks this feature

  // Of the player's way to the next level.
  static int GetGrowthValue();  // what that level needs; 0 at the highest
  static bool isHighest() { return GetGrowthValue() == 0; }
  static int missingGrowth();
  static double progress();  // 0 to 1; 1 at the highest level
};
