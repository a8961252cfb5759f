#pragma once

#include <string_view>
#include <vector>

#include "battle/fightdata.h"

// A battle that needs neither a server nor a login, for trying out heroes, monsters and maps.
struct TestBattle {
  int hero = 1001, level = 10;
  int copy = 0, sub = 1;       // with its own monsters; 0 is the arena's ground, with a platform
  std::vector<int> monsters;   // more of them, in a row ahead of the hero
  int attributes = 1006;       // of those: a row of monster_attr_config
  int hp = 0;                  // of every monster; 0 leaves it
  std::vector<int> buildings;  // of a fortress, in a row on the ground
  std::vector<int> mercenaries;
  int spirit = 0;
  int enemy = 0;    // a hero that fights as in the arena
  int ai = 1;       // 0: monsters and mercenaries only stand there
  int skill = 0;    // 1 to 4: after half a second the mercenaries, or else the monsters, use it
  int opening = 0;  // 1: the boss makes its entrance

  void set(std::string_view setting);  // "hero=1002", "monsters=1003,1007"; anything else is an error
};

// Changes to its scene. There, a line of text tells what the hero and the nearest enemy are doing, the
// giant's button changes the hero and changes it back, and the viewer's keys restart the battle.
void openTestBattle(const TestBattle& battle = {});
