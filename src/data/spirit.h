#pragma once

#include <string>
#include <vector>

#include "data/table.h"

namespace data {

// A spirit that follows the hero into battle.
struct SpiritRow {
  int id = 0;
  std::string name;
  std::string desc;  // a format for the damage of a shot and the chance of the effect in percent
  int icon = 0;
  std::string avatar;
  int ai_id = 0;
  double attack_rate = 0;               // shots a second
  std::string barrage_hurt, fire_odds;  // names of the operations that give damage and chance for a star
  int battle_factor = 0;                // base of the fee for taking the spirit along
  int buff = 0;                         // 0 = none
  int proportion = 0, growth = 0;       // size in percent at star 0, and what each star adds
  std::vector<int> skills;
  int prop = 0;  // unlocks the spirit and raises its stars
  int spirit_temple_level = 0;
};

// What unlocking a spirit (star 0) or raising it to a star takes.
struct SpiritStar {
  int id = 0;   // the star
  int num = 0;  // pieces of the spirit's `prop`
  int advance_institute_level = 0;
  int time = 0;  // seconds
};

const Table<SpiritRow>& spirit_base();
const Table<SpiritStar>& spirit_child();

}  // namespace data
