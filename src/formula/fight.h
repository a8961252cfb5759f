#pragma once

namespace formula {

// A hit, as the attacker deals it and the target takes it.
struct Blow {
  double attack = 0, crit = 0, pierce = 0;
  double defence = 0, tenacity = 0, unhurt = 0;
  int level = 1;  // of the target
};

struct Hurt {
  double damage = 0;  // a whole number
  bool crit = false;
};

// Both draw from `chance`, always in the same order, so a fight can be played again.
Hurt fight_hurt(const Blow& blow);
Hurt fight_skill_hurt(const Blow& blow, double factor);

double fight_crit_rate(double crit, double tenacity, int level);  // percent
double fight_resist_rate(double resist, int level);               // percent

}  // namespace formula
