#pragma once

#include <vector>

#include "battle/fightdata.h"

// What the talents of the mercenaries do in one copy or raid. Refreshing the hero takes it all away again.
class MercenaryTalents {
 public:
  MercenaryTalents() = default;
  explicit MercenaryTalents(const FightData& fight);  // applies those that act from the start

  // Applies the talents that act when their owner dies.
  void sayLastWords(const BattleUnit& dead, BattleUnit& hero) const;

 private:
  struct LastWords {
    const BattleUnit* mercenary;
    int factor, type;
  };

  std::vector<LastWords> lastWords_;
};
