/*
 * Runs timed skill callbacks: an update plays at most one beat, and an object whose father is gone
 * or has no HP left drops out without a call.
 */
#include "battle/skill/ticker.h"

#include <utility>

#include "battle/character.h"

static constexpr double kBeat = 0.06;

void SkillTicker::CreateSkillObject(Character& father, int ticks, std::function<void(Character&)> func) {
  if (objects_.empty()) passed_ = 0;
  objects_.push_back({father.weak(), ticks, std::move(func)});
}

void SkillTicker::update(double seconds) {
  if (objects_.empty() || (passed_ += seconds) < kBeat) return;
  passed_ -= kBeat;
  // The list is swapped out before the loop, since a func may itself create objects and would
  // otherwise grow the vector under the iteration.
  for (SkillObject& object : std::exchange(objects_, {})) {
    const auto father = object.father.lock();
    if (!father || father->GetHp() <= 0) continue;
    object.func(*father);
    if (--object.ticks > 0) objects_.push_back(std::move(object));
  }
}
