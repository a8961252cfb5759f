#pragma once

#include <string>
#include <vector>

#include "data/table.h"

namespace data {

// The box and mass of a character, by the name of its skeleton. Without a row it has the default body.
struct BodyRow {
  std::string id;
  int height = 130, width = 100, weight = 19615;
};

// How fast an attack throws its target, in points per second, forwards and up: 1 and 2 when it knocks down, 3
// and 4 when the target is in the air, 5 and 6 for an ordinary hit.
struct AttackForce {
  std::string id;  // the action state, "kActionStateAttack" and so on
  std::vector<int> force;
};

// The attack forces of a character, by the name of its skeleton.
struct HitForceRow {
  std::string id;
  Table<AttackForce> states;
};

// Part of a skeleton and the picture that covers it.
struct DressupPart {
  std::string part, frame;
};

// Another look made of a known skeleton.
struct DressupRow {
  int id = 0;
  std::string avatar;  // the skeleton that is dressed up
  std::string name;    // what the dressed-up character is called
  std::vector<std::string> resource;
  std::vector<DressupPart> info;
};

const Table<BodyRow>& height_width();
const Table<HitForceRow>& character_hit_force();
Table<HitForceRow> reread_character_hit_force();  // as its file is now, for tuning
// Used where character_hit_force has nothing. Its row "normal" is for characters without one of their own.
const Table<HitForceRow>& default_hit_force();
const Table<DressupRow>& dressup_base();

}  // namespace data
