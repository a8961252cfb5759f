#pragma once

// The functions that open one by one as the player gets on, by their numbers in function_open.json. Buildings
// have theirs in modules/lingdi/shared/buildings.h.
enum GameFunction {
  kStrengthenFunction = 108,
  kGemFunction = 109,
  kEssenceFunction = 117,
  kCopyFunction = 118,
  kEliteFunction = 119,
  kDevilFunction = 120,
  kRewardFunction = 121,
  kFirstSkillFunction = 122,  // those of the other skills follow it
  kFortressFunction = 126,
  kMailFunction = 127,
  kPlunderFunction = 128,
  kShopFunction = 129,
  kPostGuardFunction = 130,
  kGetGuardFunction = 131,
  kSweepFunction = 136,
  kSignInFunction = 138,
  kEnergyFunction = 139,
  kGiftCodeFunction = 140,
  kGiantFunction = 141,
  kRankingFunction = 142,
  kStarRewardFunction = 145,
  kAdvanceFunction = 146,
  kEnchantFunction = 147,
  kQuickDispatchFunction = 148,
  kTaskFunction = 149,
  kArenaFunction = 150,
};
