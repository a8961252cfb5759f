#pragma once

#include <vector>

#include "battle/fightdata.h"

// What the talents of the mercenaries do in one copy or raid. Refreshing the hero takes it all away again.
class MercenaryTalents {
 public:
  MercenaryTalents() = default;
  explicit MercenaryTalents(const FightData& fight);  // applies those that act from the start

  void sayLastWords(const BattleUnit& dead, BattleUnit& hero) const;  // applies those that wait for its death

 private:
  struct LastWords {
    const BattleUnit* mercenary;
    int factor, type;
  };

  std::vector<LastWords> lastWords_;
};
