#pragma once

#include <span>
#include <string>
#include <vector>

#include "data/reward.h"

class Node;

// The elements of a layout that shows one reward. All such layouts also have the quality frame `pinzhi`.
struct RewardSlot {
  const char* icon;
  const char* count;
  const char* name = nullptr;

  void show(Node& slot, const data::Reward& reward) const;
  // Fills the elements `slots` of `pane` in order, and hides those that are left over.
  void showAll(Node& pane, std::span<const char* const> slots,
               const std::vector<data::Reward>& rewards) const;
};

// Those of the layouts activity_7tian4 and vip_vip_d.
inline constexpr RewardSlot kActivitySlot{"m_commonSprite1", "shuliang01", "strokelabel1"};
inline constexpr RewardSlot kVipSlot{"m_commonSprite1", "labelatlas1", "strokelabel1"};

inline constexpr const char* kFourSlots[] = {"daoju01", "daoju02", "daoju03", "daoju04"};

// Puts those of a row of slots that are shown side by side in the middle of their parent.
void centerShown(Node& pane, std::span<const char* const> slots);

void toastRewards(const std::vector<data::Reward>& rewards);
std::string joinLines(const std::vector<std::string>& lines);  // of a table, each in the player's language
