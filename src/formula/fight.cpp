#include "formula/fight.h"

#include <algorithm>

#include "engine/geometry.h"
#include "engine/random.h"

namespace formula {

namespace {

// What armour lets through. The more of it there is, the less each further point helps.
double through(const Blow& blow) {
  return blow.attack * (1 - blow.defence / (std::pow(blow.defence, 1.01) + 1000));
}

// The points of an attribute that make its chance a certainty against a target of that level.
double fullChance(int level) { return 1000 + 90.0 * level; }

// The damage of a hit that armour or toughness absorbs completely.
int scratch() { return (*chance)(1, 3); }

Hurt land(double hit, const Blow& blow) {
  if (hit < 0) hit = scratch();
  const bool crit = (*chance)(1, 100) <= fight_crit_rate(blow.crit, blow.tenacity, blow.level);
  const double spread = (*chance)(95, 105) / 100.0;
  const double felt = std::max(0.0, hit * (crit ? 1.5 : 1) * spread - blow.unhurt) + blow.pierce;
  return {roundHalfUp(felt < 0 ? scratch() : felt), crit};
}

}  // namespace

Hurt fight_hurt(const Blow& blow) { return land(through(blow) - 0.3 * blow.defence, blow); }

Hurt fight_skill_hurt(const Blow& blow, double factor) {
  return land((through(blow) - 0.5 * blow.defence) * factor, blow);
}

double fight_crit_rate(double crit, double tenacity, int level) {
  return roundHalfUp(std::max(0.0, 0.05 + (crit - tenacity) / fullChance(level)) * 100);
}

double fight_resist_rate(double resist, int level) {
  return roundHalfUp(std::max(0.0, resist / fullChance(level)) * 100);
}

}  // namespace formula
