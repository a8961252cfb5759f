#pragma once

#include <string>
#include <vector>

#include "data/table.h"

namespace data {

// An area of the fortress grid in cells.
struct GridSize {
  int width = 0, height = 0;
};

// A kind of fortress building.
struct DefenseRow {
  int id = 0;
  std::string name, desc, icon;
  std::string blood_icon;        // small head beside the health bar; empty = none
  int ai_id = 0;                 // 0 = none
  int attack_range_type = 0;     // 1 for those that attack
  int buff = 0;                  // put on an enemy that it hits, by a statue on one that hits it; 0 = none
  bool disvisible = false;       // hidden from raiders and visitors
  bool anti_disvisible = false;  // reveals hidden enemies
  bool floats = false;           // may stand in the air
  int screen_num = 0;            // most of the kind on one screen
  GridSize occupy_space;
  GridSize exclude_space;  // only shown; it keeps nothing away
  std::vector<int> skills;
  std::vector<int> child;  // the rows of defense_attr of levels 1, 2, ...
};

// A kind of fortress building at one level.
struct DefenseLevel {
  int id = 0;
  int hp = 0;
  int normal_attack = 0, skill_attack = 0, normal_defence = 0, skill_defence = 0;
  int attack_range = 0, guard_range = 0;
  double attack_rate = 0;  // seconds between attacks
  int statue_effect = 0;   // damage that a statue adds to or takes from the hits on its screen
  std::string avatar, pic_name;
  int jewel = 0, time = 0, town_level = 0;  // what reaching the level takes; time in seconds
  int zoom = 100;                           // percent
  int crit = 0, pierce = 0, resist = 0, tenacity = 0, unhurt = 0;
};

// A cell of the building catalogue.
struct DefenseCell {
  int id = 0;  // from 0
  int kind = 0;
};

struct DefenseScreens {
  int id = 0;  // castle level
  int screen_num = 0;
};

struct DefenseAllowance {
  int id = 0;            // kind
  std::vector<int> num;  // most of the kind in a fortress of castle level 1, 2, ...
};

const Table<DefenseRow>& defense();
const Table<DefenseLevel>& defense_attr();
const Table<DefenseCell>& defense_build_list();
const Table<DefenseScreens>& defense_screen();
const Table<DefenseAllowance>& defense_unlock();

// The kind at a level. Level 0, a building still being built, counts as 1, and a level above the highest as
// the highest.
const DefenseLevel& defense_level(const DefenseRow& kind, int level);

}  // namespace data
