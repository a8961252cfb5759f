#pragma once

#include <common.pb.h>

#include <span>
#include <vector>

#include "data/reward.h"
#include "engine/sprite.h"
#include "proxy/rewardview.h"

data::Reward toReward(const pb::Reward& message);  // an absent count is 1

// How good a reward is, on the scale of the cards' colours: 0 plain, 1 green, 2 blue, 3 purple, 4 gold.
int rewardGrade(const RewardView& view);

// "3", and "x3" for stones and potions, whose pictures show their level.
std::string countOf(const RewardView& view);

// Shows a frame as large as fits into a square, whatever its own size.
void showIcon(Sprite& sprite, const std::string& frame, float side);

// The elements of a layout that shows one reward. All such layouts also have the quality frame `pinzhi`.
//
//   kActivitySlot.showAll(*this, kFourSlots, row.reward);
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
