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
void LoadJoystick();

// A fighter of any kind, with its dress-up and the effects that it brings along.
void LoadUnit(const BattleUnit& unit);
void LoadCharacter(const std::string& key);  // one that has no record yet: "hero_1004", "mercenary_1006"

void LoadFightEffects();
void LoadPlunderEffects();
void LoadCommonEffects();

}  // namespace loader
