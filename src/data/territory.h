#pragma once

#include <optional>
#include <string>
#include <vector>

#include "data/table.h"

namespace data {

// A tech that an institute researches.
struct TechRow {
  int id = 0;
  std::string name;
  std::string desc;     // a format for the one number that `formula` gives for a level
  std::string formula;  // name of the operation that computes the effect
  std::string icon;     // the part of the picture's name that differs
  int unlock = 0;       // castle level from which it can be researched
};

// A building of the territory, in the order of the buildings' numbers 1 to 15.
struct ManorRow {
  std::string id;  // as the server names it: "town", "silver_mineral"
  std::string name, desc;
  int town_level = 0;    // castle level at which the building appears
  Table<TechRow> child;  // an institute's techs, in the order of its window
};

// Something that a castle level brings: `num` of a building, or with the kind "defense" of a fortress
// building.
struct CastleUnlock {
  std::string kind;
  int id = 0;  // the fortress building
  int num = 0;
};

// A level of a building: what it is there, and what reaching it takes. What a building lacks is 0 or empty.
struct ManorLevel {
  int id = 0;                 // the level
  int silver = 0, jewel = 0;  // the price, in the currency of the column that is filled
  int time = 0;               // seconds
  int town_level = 0;         // castle level needed
  int icon = 1;               // stage of the picture, 1 to 3
  std::string desc;

  int capacity = 0;     // units that a mine or repository holds
  int prod_rate = 0;    // units that a mine brings an hour
  int upper_limit = 0;  // of strengthening in the smithy, of skills in the training camp
  int unlock = 0;       // the mercenary, curse item or spirit that comes with the level

  int role_level = 0;  // the rest is the castle's: the hero level needed, ...
  int silver_limit = 0, jewel_limit = 0;
  int monster_limit = 0;
  std::vector<CastleUnlock> unlock_list;
};

// What reaching a level of a tech takes.
struct TechCost {
  int jewel = 0;
  int time = 0;  // seconds
  int town_level = 0;
};

const Table<ManorRow>& manor_base();

// The levels of a building of manor_base. An institute's levels are those of each of its techs.
const Table<ManorLevel>& manor_levels(const std::string& building);

const TechRow* tech(int id);
std::optional<TechCost> tech_cost(int id, int level);

}  // namespace data
