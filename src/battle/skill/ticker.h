#pragma once

#include <functional>
#include <vector>

#include "engine/weak.h"

class Character;

// Repeats a part of a skill every 0.06 s. All objects share one beat, which starts with the first of them.
class SkillTicker {
 public:
  // Calls `func` at each of the next `ticks` beats, for as long as the caster lives.
  void CreateSkillObject(Character& father, int ticks, std::function<void(Character& father)> func);
  void StopSkillUpdate() { objects_.clear(); }
  void update(double seconds);

 private:
  struct SkillObject {
    Weak<Character> father;
    int ticks;
    std::function<void(Character&)> func;
  };

  std::vector<SkillObject> objects_;
  double passed_ = 0;  // since the last beat
};
