#pragma once

namespace formula {

// What a skill makes of the skill attack: 1 leaves it as it is.
double skill_factor(double base, double par, int level);

// The military exploit that training a skill beyond `level` takes.
double skill_exploits(int level);

// What a skill adds to its hero's power; nothing beyond level 80.
double role_active_skill_power_new(int level);

}  // namespace formula
