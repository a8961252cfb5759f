#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "battle/map/maplayout.h"
#include "formula/military.h"
#include "valueobject/fuben_vo.h"
#include "valueobject/jianzhu_vo.h"
#include "valueobject/juese_vo.h"

struct BattleCast;

struct PlacedMonster {
  std::shared_ptr<BattleUnit> vo;
  Point position;
};

// `row` runs to the right and `column` upwards, both from 1.
struct PlacedBuilding {
  std::shared_ptr<Vo_Jianzhu_Class> vo;
  int row = 1, column = 1;
};

// All that a battle starts from. The battle writes `hp` and `sp` into the records that it is given.
struct FightData {
  struct Map {
    int copy_id = 0, copy_sub_id = 1;
    std::string mapName;  // the main set of sprite sheets,
    int mapNum = 0;       // and how many it has
  } map;
  std::vector<const data::MapSheetsRow*> mapTable;  // every set, the main one first
  const MapLayout* layout = nullptr;                // replaces the one that `map` names; outlives the battle
  bool isSchedule = false;                          // false: only the scenery, for views of a fortress

  std::shared_ptr<Vo_Juese_Class> role, enemy;       // `enemy` is the rival in the arena
  std::optional<Point> rolePosition, enemyPosition;  // instead of the map's start point
  std::vector<std::shared_ptr<Mercenary>> mercenarys;
  std::shared_ptr<Vo_Jingling_Class> spirit;
  std::vector<PlacedMonster> monster;

  std::vector<PlacedBuilding> building;
  std::shared_ptr<Mercenary> beast;
  formula::MilitaryTechs techs;  // of the fortress's owner

  // For the loader and the battle screens; the battlefield does not read these.
  std::optional<Vo_Fuben_Class> copyvo;
  std::optional<PlacedMonster> boss;  // one of `monster`
  std::vector<Point> enterPoint;
  std::vector<MapLoot> loot, exploreLoot;
  int copy_type = 0;    // TYPE_COPY_NORMAL and so on
  int defenceSize = 0;  // screens of the fortress
  bool isFight = false, isGiant = false, isPlunder = false;
  bool is_revenge = false, isExistRandomCopy = false;

  BattleCast cast() const;  // for loader::LoadBattlefield
};
