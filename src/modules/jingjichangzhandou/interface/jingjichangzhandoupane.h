#pragma once

#include <functional>
#include <memory>

#include "battle/fightdata.h"
#include "engine/node.h"
#include "engine/weak.h"

class Battlefield;
class Character;

// The record that a hero fights with in the arena. It is a copy, so that neither the fight nor news from the
// server in the middle of it can change the other.
std::shared_ptr<Vo_Juese_Class> arenaFighter(const Vo_Juese_Class& hero, double hpFactor);

// Two heroes under their AI, after a count of three. The first death decides; there is no time limit.
class ArenaBattle : public Node {
 public:
  // `onEnd` is called once, two seconds after that death. Without it no death ends the fight.
  ArenaBattle(const FightData& fight, std::function<void(bool won)> onEnd);

 private:
  void prepare(Character& fighter);
  void followBoth();
  void decide(const Character& dead);

  Weak<Battlefield> field_;
  std::function<void(bool won)> onEnd_;
};
