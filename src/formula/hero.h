#pragma once

#include "data/hero.h"
#include "formula/attributes.h"

namespace formula {

// What an arena badge multiplies: 1 is the best, 3 the least, 0 none.
double get_badge_add_percent(int badge);

// What a hero's equipment adds, awakening included. The parts stay apart because a stat adds them one by one:
// in another order it can round to another number than the game server's.
struct Worn {
  Attributes gems, pieces, stones;
};

// A hero's primary attributes: what its level brings, for the main one of its class twice as much, and what
// its equipment adds, times the badge.
Attributes role_primary_new(const data::HeroRow& hero, int level, const Worn& worn, int badge);

// Its battle stats: what its class starts with, what its primary attributes give and what its equipment adds,
// times the badge once more.
Attributes role_battle_new(const data::HeroRow& hero, const Attributes& primary, const Worn& worn, int badge);

double calculate_role_power_new(int level, double equip_power, double skill_power);

// The experience that leads on from a level, and the highest level, the same for heroes and mercenaries.
int level_exp(int level);
int max_level();

}  // namespace formula
