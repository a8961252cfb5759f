#pragma once

class Battlefield;

// What skills put into one battle.
class BattleSkills {
 public:
  explicit BattleSkills(Battlefield&) {}

  void update(double) {}
};
