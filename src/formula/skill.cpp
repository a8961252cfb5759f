/*
 * Turns a skill's level into its damage factor, its training cost and its share of hero power.
 */
#include "formula/skill.h"

#include "engine/geometry.h"

namespace formula {

double skill_factor(double base, double par, int level) { return base / 100 + par / 100 * level; }

// Rounds to tens: level 2 gives 177, so 180.
double skill_exploits(int level) { return roundHalfUp((150 + (level - 1.0) * (level + 25)) / 10) * 10; }

double role_active_skill_power_new(int level) {
  if (level < 1 || level > 80) return 0;
  // Each band starts from the total of the one before: 400 at level 20, 460 at level 21.
  if (level <= 20) return 20 * level;
  if (level <= 40) return 400 + 60 * (level - 20);
  if (level <= 60) return 1600 + 90 * (level - 40);
  return 3400 + 120 * (level - 60);
}

}  // namespace formula
