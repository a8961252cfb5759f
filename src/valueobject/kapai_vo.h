#pragma once

#include "data/beast.h"
#include "valueobject/battle_unit.h"

namespace pb {
class BeastCard;
}

// A card of a guard beast. Its attributes are those of its level; `row` has the beast's aptitudes.
struct Vo_Kapai_Class : BattleUnit {
  Vo_Kapai_Class() = default;
  explicit Vo_Kapai_Class(int kind, int level = 1);
  void Update(const pb::BeastCard& message);

  Row<data::BeastRow> row;

 private:
  void load();
};
