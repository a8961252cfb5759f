#pragma once

#include "data/fortress.h"
#include "formula/military.h"
#include "valueobject/battle_unit.h"

namespace pb {
class Building;
}

// A building of a fortress. `techs` are those of the fortress's owner; without them a building is as its
// table says.
struct Vo_Jianzhu_Class : BattleUnit {
  int uid = 1;                  // the one building, as the server numbers them
  std::optional<int> research;  // level of the tech that strengthens its kind

  Vo_Jianzhu_Class() = default;
  explicit Vo_Jianzhu_Class(int kind, int level = 1, const formula::MilitaryTechs& techs = {});
  void Update(const pb::Building& message, const formula::MilitaryTechs& techs = {});

  int GetMaxLevel() const { return static_cast<int>(row->child.size()); }
  int GetAntiVisibleRatio() const;  // percent of attempts to reveal it that fail
  int GetBuffLevel() const override;
  bool IsHeadShot() const override { return false; }

  Row<data::DefenseRow> row;
  Row<data::DefenseLevel> attr;  // at its level

 private:
  void load(const formula::MilitaryTechs& techs);
};
