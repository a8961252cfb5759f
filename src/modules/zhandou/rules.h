#pragma once

#include <copy.pb.h>

#include <vector>

#include "modules/zhandou/zhandou_m.h"

struct BattleUnit;

// The rules of a dungeon battle that need no screen.

// The report of a passed copy, with the cards and pick-ups of the fight model. The server judges the time.
pb::copy::updateResult resultReport(const BattleUnit& hero, int giantEnergy);

enum class CardKind { none, normal, special };

// The card that a kill earns in a reward copy, this many seconds after the start.
CardKind cardByTime(double seconds);

// Who carries a card: one entry for each monster, and one more for the boss. Nobody carries two; cards that
// are left over are given when the copy is passed.
std::vector<CardKind> placeCards(LootCards cards, int monsters, bool hasBoss);
