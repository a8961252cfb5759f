#pragma once

#include "battle/skill/opening.h"
#include "battle/skill/orbs.h"
#include "battle/skill/ticker.h"

// What one battlefield keeps for skills and their like. Props need no keeper: they are nodes of its layer.
class BattleSkills {
 public:
  explicit BattleSkills(Battlefield& field) : opening_(field), orbs_(field) {}

  BossOpening& opening() { return opening_; }
  EnergyOrbs& orbs() { return orbs_; }
  SkillTicker& ticker() { return ticker_; }

  // Once a frame.
  void update(double seconds) {
    ticker_.update(seconds);
    orbs_.update();
  }

  int dragCountdown = 0;  // calls until the next pull; all who drag share it

 private:
  BossOpening opening_;
  EnergyOrbs orbs_;
  SkillTicker ticker_;
};
