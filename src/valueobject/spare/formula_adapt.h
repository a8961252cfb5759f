#pragma once

#include "formula/attributes.h"

namespace pb {
class Hero;
class Mercenary;
}  // namespace pb

// What heroes and mercenary cards are worth by their messages alone, as a server holds them.

// A hero's battle stats. Unlike in its record, the equipment's awakening bonus stays out of them, and they
// are rounded down.
Attributes calculate_role_attr(const pb::Hero& hero);
double calculate_role_power_new(const pb::Hero& hero);

// A card's power without its talents, and that of its talents.
double get_mercenary_power_new(const pb::Mercenary& card);
double calculate_mercenary_talent_power(const pb::Mercenary& card);
