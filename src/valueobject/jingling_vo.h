#pragma once

#include <string>

#include "data/spirit.h"
#include "valueobject/battle_unit.h"
#include "valueobject/jobtimer.h"

namespace pb::role {
class Update_Spirit;
}

// A spirit that follows the hero and shoots. Its level is its stars.
struct Vo_Jingling_Class : BattleUnit {
  JobTimer remain;  // of the star advance that runs

  Vo_Jingling_Class();
  void Update(const pb::role::Update_Spirit& message);

  double GetAttackValue() const;   // damage of a shot
  double GetFireBuffOdds() const;  // chance of its effect, a fraction of 1
  double GetDeployCost() const;    // coins for one battle
  std::string GetDescAll() const;
  std::string GetIconName() const;

  Row<data::SpiritRow> row;
};
