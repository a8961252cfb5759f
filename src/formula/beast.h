#pragma once

#include "data/beast.h"

// Beast cards. A card's experience is a total, which its level follows.
namespace formula {

inline constexpr int kTopBeastLevel = 10;
inline constexpr int kBeastMaterials = 3;  // cards that one upgrade can use up

// The experience at which a level from 2 on begins.
constexpr int beast_level_exp(int quality, int level) { return 120 << (quality + level); }

constexpr int beast_level_of(int quality, int exp) {
  int level = 1;
  while (level < kTopBeastLevel && exp >= beast_level_exp(quality, level + 1)) ++level;
  return level;
}

// What a card gives when it is used up.
inline int beast_material_exp(const data::BeastRow& kind, int exp) { return exp != 0 ? exp : kind.base_exp; }

}  // namespace formula
