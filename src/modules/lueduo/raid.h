#pragma once

#include <plunder.pb.h>

#include <map>
#include <vector>

#include "battle/battlefield.h"
#include "battle/character.h"

// The rules of one raid: solid bricks and what they carry, the damage to the treasure boxes, the stars, and
// the way to the guard beast. Its screen tells it of every hurt and death.
class Raid {
 public:
  enum class Phase { locked, open, boss };

  Raid(Battlefield& field, const FightData& fight);

  bool countHurt(const HurtReport& hurt);  // true when it was a treasure box
  void countDeath(Character& dead);        // what a dead brick lets fall is reported while this runs
  Phase advance();                         // once a second: moves the borders when their time has come

  const pb::plunder::over& outcome() const { return outcome_; }

  static bool isTrap(const Character& character);  // one that is used up

 private:
  struct Brick {
    Fortress::Brick brick;
    int fixture;
  };

  void buildBricks();
  void letTrapsSleep();
  void collapse(const Character& brick);
  void checkStars(Character& dead);
  bool isCleared() const;
  void awardOnce(bool& given);
  void wakeBeast();
  pb::plunder::over::Box* entryOf(const Character& box);  // null for what is none

  Battlefield& field_;
  Character* const beast_;
  const float lair_;  // where the beast's part of the map begins
  std::vector<Brick> bricks_;
  std::vector<Fortress::FloatBuilding> carried_;
  std::map<int, Fortress::TreasureBox> boxes_;  // those that stand, by screen
  int attackers_ = 0, stabs_ = 0;
  bool clearanceStar_ = false, treasureStar_ = false;
  Phase phase_ = Phase::locked;
  pb::plunder::over outcome_;
};
