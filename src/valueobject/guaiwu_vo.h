#pragma once

#include "data/monster.h"
#include "valueobject/battle_unit.h"

// A monster of a dungeon: its kind says what it is, its attribute set how strong.
struct Vo_Guaiwu_Class : BattleUnit {
  int index = 1;  // its number in the battle

  Vo_Guaiwu_Class(int kind, int attributes);

  bool IsHeadShot() const override { return isboss; }

  Row<data::MonsterRow> row;
};
