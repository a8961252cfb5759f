#pragma once

#include <optional>

// The kinds of resources that a player holds.
enum Resource {
  DLL_SILVER = 1,  // coins
  DLL_JEWEL,       // holy stone
  DLL_ELEM,        // essence
  DLL_GOLD,        // diamonds
  DLL_MILTARY,     // military exploit
};

// What a price is paid in, and what is short when the player can't pay it.
enum Spend {
  SPEND_GOLD,
  SPEND_SILVER,
  SPEND_JEWEL,
  SPEND_ELMENT,
  SPEND_MILTARY,
  SPEND_ENERGY,
  SPEND_PLUNDER_TOKEN,
  SPEND_PROP,
};

// The stock that a price is paid from; none for energy, plunder tokens and props.
constexpr std::optional<Resource> stockOf(Spend kind) {
  constexpr Resource kStocks[] = {DLL_GOLD, DLL_SILVER, DLL_JEWEL, DLL_ELEM, DLL_MILTARY};
  if (kind > SPEND_MILTARY) return {};
  return kStocks[kind];
}

// Words for loot in the records of maps.
inline constexpr const char* STR_SILVER = "silver";
inline constexpr const char* STR_JEWEL = "jewel";
inline constexpr const char* STR_ELEM = "elem";
inline constexpr const char* STR_GOLD = "gold";
