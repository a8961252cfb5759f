#pragma once

#include <array>
#include <cstdint>

enum Ability {
  enableAttack,
  enableBeHurt,   // without it, hits are ignored
  enableControl,  // without it, every input is ignored
  enableFlip,
  enableHurtAction,  // reacts to hits
  enableJump,
  enableKnockAction,  // can be knocked off its feet
  enableSkill,
  enableSprint,
  enableWalk,
  kAbilityCount,
};

// What a character may do. Each ability has a base value, to which it returns when a timed cut ends.
class Abilities {
 public:
  Abilities() { setBase(enableSprint, false); }

  bool operator[](Ability ability) const { return all_[ability].on; }
  void set(Ability ability, bool on) { all_[ability].on = on; }
  void setBase(Ability ability, bool on) { all_[ability].on = all_[ability].base = on; }
  void reset(Ability ability) { all_[ability].on = all_[ability].base; }

  // A later cut always sets the end, even to an earlier time. Times are milliseconds of the battle's clock.
  void cut(Ability ability, std::int64_t until) {
    all_[ability].on = false;
    all_[ability].cutUntil = until;
  }

  void update(std::int64_t now) {
    for (State& state : all_) {
      if (state.cutUntil != 0 && state.cutUntil < now) state = {state.base, state.base};
    }
  }

 private:
  struct State {
    bool on = true, base = true;
    std::int64_t cutUntil = 0;  // 0 without a cut
  };

  std::array<State, kAbilityCount> all_;
};
