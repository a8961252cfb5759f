#pragma once

#include "formula/attributes.h"

namespace formula {

// The aptitudes of a mercenary or a beast; 1 is average.
struct Aptitudes {
  double hp = 0, attack = 0, defence = 0, resist = 0;
};

// A mercenary card with this number of stars.
Attributes mercenary_battle_new(const Aptitudes& aptitudes, int star);
double mercenary_power_new(const Attributes& mercenary, double revise);

// Star-ups. A card's experience is a total, which its stars follow.
inline constexpr int kTopCardStar = 10;
int card_star_exp(int star);  // at which that star begins
int card_star_of(int exp);
int card_material_exp(int base_exp, int star, int exp);  // what a card gives when it is used up
constexpr bool card_may_rise(int star, int institute_level) { return star <= institute_level + 2; }

struct StarProgress {
  int progress = 0, need = 0;
};
StarProgress card_star_progress(int star, int exp);  // from that star to the next

// A mercenary of the older kind, which has levels: `base` is what it starts with, `added` what it wears.
Attributes mercenary_battle(const Attributes& base, const Aptitudes& aptitudes, int level, int star,
                            const Attributes& added);
double mercenary_power(const Attributes& mercenary, double skill_levels);

// The combat power of a guard beast at a card level. A beast of kind 2 is a fifth stronger.
double get_power(int level, int kind, const Aptitudes& aptitudes);

}  // namespace formula
