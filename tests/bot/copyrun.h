#pragma once

#include <functional>
#include <memory>
#include <string>

#include "data/copy.h"

class Battlefield;
struct Vo_Juese_Class;

// How a copy ended.
struct CopyResult {
  enum Ending { won, died, stuck };

  Ending ending = stuck;
  int sub = 0;  // the last sub-map played
  double seconds = 0;
  double health = 0;  // what the hero has left, from 0 to 1
  int stars = 0;
  std::string scene;  // when it is stuck: who stands where
};

// The bot plays a copy from its first sub-map to its last, on the running scene. This stands in for the
// battle screen: it closes and opens regions, wakes the boss and lets waves in. `watch` is called after each
// frame.
CopyResult playCopy(const data::CopyRow& copy, const std::shared_ptr<Vo_Juese_Class>& hero,
                    const std::function<void(Battlefield&)>& watch = {});
