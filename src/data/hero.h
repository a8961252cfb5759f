#pragma once

#include <string>
#include <vector>

#include "data/table.h"

namespace data {

// What all heroes of one class share. The attributes are those of a level-1 hero without equipment.
struct HeroRow {
  int id = 0;
  std::string name, dec;
  std::string avatar;  // "hero_1001", also the key of the body
  int icon = 0, pic = 0, sound = 0, ai_id = 0;
  std::string main_attr;    // grows twice as fast with the level
  std::string damage_attr;  // the enchantment that only this class profits from
  int hp = 0, normal_attack = 0, normal_defence = 0, skill_attack = 0, skill_defence = 0;
  int crit = 0, pierce = 0, resist = 0, tenacity = 0, unhurt = 0;
  int sp = 0;
  std::vector<int> equips;      // weapon, helmet, armour, accessory, shoes
  std::vector<int> skills;      // by slot
  std::vector<int> skill_open;  // the same in the order in which they open
};

// The step that raises a hero, of whatever class, to the star `id`, and all that the hero then has more than
// at star 0.
struct HeroStarRow {
  int id = 0;
  int advance_institute_level = 0, silver = 0;
  int time = 0;  // seconds
  int hp = 0, normal_attack = 0, normal_defence = 0, skill_attack = 0, skill_defence = 0;
};

// The experience that leads from level `id` to the next, the same for heroes and mercenaries. The highest
// level is the number of rows.
struct LevelRow {
  int id = 0, exp = 0;
};

const Table<HeroRow>& hero_base();
const Table<HeroStarRow>& hero_star();
const Table<LevelRow>& level_upgrade();

}  // namespace data
