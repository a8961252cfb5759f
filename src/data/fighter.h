#pragma once

#include <string>
#include <vector>

#include "data/table.h"

namespace data {

// How a character moves, by the name of its skeleton. Speeds are points per second.
struct CharacterSpeedRow {
  std::string id;
  int walk = 0;             // 0 for the usual speed
  std::vector<int> attack;  // forwards, from the frame events "move1", "move2" and so on
};

// What a body type, 1 to 6, allows.
struct BodyTypeRow {
  int id = 0;
  bool attack = true, knock = true, hurt = true;  // it attacks; it can be knocked down; it reacts to hits
  bool big = false;                               // hits do not push it
  float hurt_effect_zoom = 1;
};

const Table<CharacterSpeedRow>& character_speed();
const Table<BodyTypeRow>& body_type();

}  // namespace data
