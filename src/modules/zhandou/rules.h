#pragma once

#include <copy.pb.h>

#include <cstdint>
#include <vector>

#include "modules/zhandou/zhandou_m.h"

struct BattleUnit;

// The rules of a dungeon battle that need no screen.

// The report of a passed copy, with the cards and pick-ups of the fight model. The server judges the time.
pb::copy::updateResult resultReport(const BattleUnit& hero, int giantEnergy);

enum class CardKind { none, normal, special };

// The card that a kill earns in a reward copy, so many seconds after the start.
CardKind cardByTime(double seconds);

// Who carries a card: one entry for each monster, and one more for the boss. Nobody carries two, and what
// does not fit is left for the pass.
std::vector<CardKind> placeCards(LootCards cards, int monsters, bool hasBoss);

// Four shakes of the phone, each within a second of the one before, ask for the giant.
class ShakeCounter {
 public:
  bool shake(std::int64_t milliseconds);  // true when it asks

 private:
  std::int64_t last_ = 0;
  int count_ = 0;
};
