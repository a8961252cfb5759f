#pragma once

#include "formula/attributes.h"

namespace formula {

// How gifted a mercenary or a beast is; 1 is average.
struct Aptitudes {
  double hp = 0, attack = 0, defence = 0, resist = 0;
};

// A mercenary card of so many stars.
Attributes mercenary_battle_new(const Aptitudes& aptitudes, int star);
double mercenary_power_new(const Attributes& mercenary, double revise);

// A mercenary of the older kind, which has levels: `base` is what it starts with, `added` what it wears.
Attributes mercenary_battle(const Attributes& base, const Aptitudes& aptitudes, int level, int star,
                            const Attributes& added);
double mercenary_power(const Attributes& mercenary, double skill_levels);

// The combat power of a guard beast at a card level. A beast of kind 2 is a fifth stronger.
double get_power(int level, int kind, const Aptitudes& aptitudes);

}  // namespace formula
