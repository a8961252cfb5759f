#pragma once

#include <cstdint>

namespace formula {

// Coins for a mercenary or a spirit that comes along into one battle; `factor` is the battle_factor of its
// row.
double mercenary_battle_fee(int factor, int level, int star);
double spirit_battle_fee(int factor, int star);

inline constexpr int relive_fee = 20;  // diamonds, for a hero who gets up again in a copy

// Coins for a piece of equipment or an enchanting stone that is sold.
double role_sell_equip(int quality, int prefix);
double sell_ench_stone(int level, int prefix);

// The price in diamonds of a missing amount. Kinds: 1 coins, 2 holy stones, 3 essence, 4 military exploit.
std::int64_t buy_source_cost(int kind, std::int64_t amount);

// Military exploit is sold by the diamond, and always some more than is asked for.
struct ExploitPrice {
  std::int64_t diamonds = 0, surplus = 0;
};
std::int64_t gold_to_military(std::int64_t diamonds);
ExploitPrice military_to_gold(std::int64_t exploit);

}  // namespace formula
