#pragma once

#include <string>

#include "data/table.h"

namespace data {

// How an opening's effect is shown: once at the boss, eleven times around it, or three times in a row.
enum class OpeningEffect { none, single, rain, row };

// The entrance of a boss, by its avatar.
struct BossOpeningRow {
  std::string id;
  float CameraScale = 1, EndCameraScale = 1;  // the zoom during the opening and after it
  float CheckDistance = 700;                  // it begins when the hero is nearer than this
  std::string effect;                         // a prop that plays the animation of its name
  float dx = 0, dy = 0, scale = 1;            // of the effect, for a boss of natural size
  OpeningEffect startFunc{}, eventFunc{};     // when "enter" begins; at its event "monstereffect"
};

const Table<BossOpeningRow>& boss_opening();

}  // namespace data
