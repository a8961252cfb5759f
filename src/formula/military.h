#pragma once

#include <google/protobuf/repeated_ptr_field.h>

#include <map>
#include <optional>

namespace pb {
class Tech;
}

namespace formula {

// The military tech that serves a kind of fortress building, 0 for none.
int militaryTechFor(int kind);

// The military techs behind a fortress, the player's own or a rival's.
struct MilitaryTechs {
  MilitaryTechs() = default;
  explicit MilitaryTechs(const google::protobuf::RepeatedPtrField<pb::Tech>& military);

  // The level of the tech that serves a kind of building, none before its first research has ended.
  std::optional<int> GetMilitaryResearch(int kind) const;

  // What the tech does for the kind: seconds off an arrow tower's interval, points off the damage that a wall
  // takes, points on the damage of a mortar. The others act through their buffs.
  double GetMilitaryTech(int kind) const;

  std::map<int, int> levels;  // by tech; 0 while it is researched for the first time
};

}  // namespace formula
