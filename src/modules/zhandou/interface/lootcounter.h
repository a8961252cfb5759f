#pragma once

#include <map>

#include "modules/zhandou/rules.h"
#include "ui/basepane.h"

class Battlefield;
class Character;

// The loot cards of a sub-copy: who carries one, the card that flies when it drops, and the two counts at the
// left edge. The counts themselves are the fight model's.
class LootCounter : public BaseCustomPane {
 public:
  LootCounter(const Battlefield& field, int copy_id);

  void isMonsterLoot(const Character& dead);  // drops what it carries
  void earnByTime(double seconds);            // a kill in a reward copy
  void DropLeaveAllLoot();

 private:
  void drop(CardKind kind);
  void dropEffect(CardKind kind);
  void showCounts();

  std::map<const Character*, CardKind> carriers_;
  int flying_ = 0;
};
