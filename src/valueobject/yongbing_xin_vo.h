#pragma once

#include "valueobject/mercenary.h"

namespace pb {
class Mercenary;
}

// A mercenary card. Its strength comes from its stars and aptitudes; its level, that of the player's hero,
// only raises its price.
struct Vo_YongbingXin_Class : Mercenary {
  std::vector<int> talents;    // by position, 0 for an empty one
  double add_attack_rate = 1;  // what its owner's awakening makes of its damage

  Vo_YongbingXin_Class() = default;
  explicit Vo_YongbingXin_Class(int kind, int level = 1, int star = 0);
  void Update(const pb::Mercenary& message, int level, const formula::Awakening& owner);
  void Refresh(const formula::Awakening& owner) override;

  double GetTotalPower() const;  // with its talents
  void PlunderScaleHp();         // the guard of a fortress has six times the health
};
