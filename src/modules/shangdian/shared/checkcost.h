#pragma once

#include <cstdint>
#include <string_view>

#include "config/events.h"

// Compares a price with what the player holds, before a request is sent. Currencies are rows of
// data::token_base(); one that the player has no holding of counts as 0.
//
//   if (checkcost::CheckCost(checkcost::kDiamonds, price)) exchangeService->Exchange(1);
namespace checkcost {

inline constexpr int kCoins = 1001, kDiamonds = 1002;

std::int64_t getTokenNumByTy(std::string_view type);  // "silver", "gold"
std::int64_t getTokenNumById(int id);

// The dialog of a shortage. For coins its button opens alchemy, for diamonds the recharge screen.
void showNotEnoughWarm(int id);

// True when the player can pay. Otherwise it shows that dialog, unless `show` is false.
bool CheckCost(int id, std::int64_t amount, bool show = true);

// True when the player can pay. Otherwise the main screen tells him what he lacks.
bool canPayOrWarn(Spend currency, int price);

}  // namespace checkcost
