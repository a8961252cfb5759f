#pragma once

#include <functional>
#include <memory>

class Battlefield;
struct PlunderTarget;
struct Vo_Juese_Class;

// How a raid ended.
struct RaidRun {
  int stars = 0;
  double seconds = 0;  // from the end of the count to the hero's death or the result
  double health = 0;   // what the hero has left, from 0 to 1
};

// The bot raids a fortress, on the running scene. `watch` is called after each frame.
RaidRun playRaid(const PlunderTarget& target, const std::shared_ptr<Vo_Juese_Class>& hero,
                 const std::function<void(Battlefield&)>& watch = {});
