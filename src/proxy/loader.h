#pragma once

#include <string>
#include <vector>

#include "data/map_sheets.h"
#include "valueobject/juese_vo.h"

// What a battle will show.
struct BattleCast {
  std::vector<const data::MapSheetsRow*> maps;
  const Vo_Juese_Class* role = nullptr;
  bool isGiant = false;                  // the hero can turn into its giant
  std::vector<const BattleUnit*> units;  // everybody else
  bool isFight = false, isPlunder = false;
};

// Asks for the pictures of a battle, between resourceProxy->LoadStart() and the change of scene.
namespace loader {

void LoadBattlefield(const BattleCast& cast);
void LoadMap(const std::string& name, int num);
void LoadUnit(const BattleUnit& unit);
void LoadJoystick();

}  // namespace loader
