#pragma once

#include "valueobject/equips.h"
#include "valueobject/jobtimer.h"
#include "valueobject/mercenary.h"

namespace pb {
class Companion;
}

// A mercenary of the older kind, which grows by levels and wears equipment as a hero does.
struct Vo_Yongbing_Class : Mercenary {
  JobTimer remain;  // of the star advance that runs
  Equips equips;

  Vo_Yongbing_Class() { revise = 20; }
  explicit Vo_Yongbing_Class(int kind, int level = 1);
  void Update(const pb::Companion& message);
  void Refresh(const formula::Awakening& owner = {}) override;
  void RestoreHpSp() override;
};
