#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/geometry.h"
#include "native/actionstate.h"

// How the target of a hit reacts.
enum class HitType { knockOut, relaunch, hurt, none };

// The speeds at which attacks throw their targets, before the target's weight counts.
class HitForces {
 public:
  HitForces();

  // Forwards and up. The avatar's own row counts first, then its default, then the same for "normal".
  Point find(const std::string& avatar, ActionState state, HitType type) const;

  // For tuning. `component` is 1 for x and 2 for y; only a default row that exists is changed.
  void SetHitForce(const std::string& avatar, ActionState state, HitType type, int component, int value);
  void ResetCharacterHitForce();

  using Rows = std::map<std::string, std::map<ActionState, std::vector<int>>, std::less<>>;

 private:
  Rows own_, defaults_;
};
