#pragma once

#include "formula/attributes.h"
#include "formula/awakening.h"

namespace formula {

// What a piece of equipment gives at a strengthening level, without gems and stone. `type` is its slot,
// `coefficient` its quality less one and `growth` what each level adds.
Attributes equip_battle(int type, int coefficient, const Attributes& growth, int level);

// The combat power of a gem, of an enchanting stone in the hands of a hero, and of a piece that holds both.
double gem_power_new(const Attributes& gem, const Awakening& owner = {});
double enchanting_new(const Attributes& stone, int hero_id, const Awakening& owner = {});
double equip_power_new(const Attributes& piece, double gems_power, double stone_power,
                       const Awakening& owner = {});

}  // namespace formula
