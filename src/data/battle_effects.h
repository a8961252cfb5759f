#pragma once

#include <string>
#include <vector>

#include "data/table.h"

namespace data {

// Skeletons that a battle shows beside the fighters. `id` is "common", "plunder" or "fight" for what a kind
// of battle needs, else who brings them: "hero_1002", "mercenary_1006".
struct BattleEffectsRow {
  std::string id;
  std::vector<std::string> effects;
};

const Table<BattleEffectsRow>& battle_effects();

}  // namespace data
