#pragma once

#include "engine/geometry.h"

// The flight of an orb or a ball into somebody who may move meanwhile. Chance decides how high it arches; a
// higher arc takes longer, and every flight speeds up by half along its way.
class HomingArc {
 public:
  // `feet` are the target's. The flattest arc takes `framesPerPoint` for each point across.
  HomingArc(Point from, Point feet, float framesPerPoint);

  Point step(Point feet);  // one frame; gives the new place
  bool hasArrived() const { return arrived_; }

 private:
  Point from_, control_;
  float length_, passed_ = 0;
  bool arrived_ = false;
};
