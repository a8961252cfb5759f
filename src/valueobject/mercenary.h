#pragma once

#include <cstdint>

#include "data/mercenary.h"
#include "formula/awakening.h"
#include "formula/mercenary.h"
#include "valueobject/battle_unit.h"

// Who fights beside a hero: a card of the player (Vo_YongbingXin_Class), or a mercenary of the older kind,
// which grows by levels and wears equipment (Vo_Yongbing_Class).
struct Mercenary : BattleUnit {
  std::int64_t exp = 0;
  int star = 0;
  formula::Aptitudes aptitudes;
  double power = 0;

  // Recomputes all attributes and fills the hit points. `owner` is the awakening of its player.
  virtual void Refresh(const formula::Awakening& owner) = 0;

  double GetDeployCost() const;  // coins for one battle
  int GetMaxExp() const;
  double GetHPPercent() const { return maxhp > 0 ? hp / maxhp : 0; }  // a fraction of 1, unlike getHpPercent
  std::string GetIconHeadName() const;                                // small, for health bars
  std::string GetNormalIconHeadName() const;
  std::string GetBigHeadIcon() const;

  Row<data::MercenaryRow> row;

 protected:
  void loadRow();  // that of its id
};
