/*
 * Computes stats and combat power for mercenary cards, for the older mercenaries with levels and
 * for guard beasts. Cards depend on aptitudes and stars, and their stars follow from total
 * experience measured against starThreshold. The two power formulas weigh stats differently:
 * mercenary_power_new takes maxhp, while mercenary_power takes hp and also serves get_power.
 */
#include "formula/mercenary.h"

#include <algorithm>
#include <cmath>

#include "data/beast.h"
#include "engine/geometry.h"
#include "formula/wholepart.h"

namespace formula {

Attributes mercenary_battle_new(const Aptitudes& aptitudes, int star) {
  // The star counts twice, in (star + 1) and in the last factor. With an aptitude of 1, hp is 2400
  // + 700 = 3100 at star 0 and 2400 + 15400 = 17800 at star 10.
  const auto stat = [star](double gift, double base, double grow) {
    return roundHalfUp(base * (1 + gift) + (star + 1.0) * grow * gift * (1 + 0.1 * star));
  };
  Attributes card;
  card.hp = card.maxhp = stat(aptitudes.hp, 1200, 700);
  card.normal_attack = stat(aptitudes.attack, 60, 60);
  card.skill_attack = stat(aptitudes.attack, 35, 40);
  card.normal_defence = stat(aptitudes.defence, 14, 25);
  card.skill_defence = stat(aptitudes.defence, 14, 30);
  card.crit = card.tenacity = card.pierce = card.unhurt = card.resist = 8.0 * star;
  return card;
}

double mercenary_power_new(const Attributes& m, double revise) {
  return roundHalfUp(2 * m.normal_attack + 3 * m.skill_attack + 3 * m.normal_defence + 4 * m.skill_defence +
                     0.15 * m.maxhp + 15 * m.crit + 30 * revise);
}

// Star 1 begins at 316.2 and star 2 at 1788.9. A negative star counts as 0, because std::pow of a
// negative base with a fractional exponent is NaN.
static double starThreshold(int star) { return std::pow(10.0 * std::max(star, 0), 2.5); }
static int whole(double value) { return wholePart(roundHalfUp(value)); }

int card_star_exp(int star) { return whole(starThreshold(star)); }

// Compares with the rounded thresholds: 315 is still star 0 and 316 is star 1. The loop ends at
// kTopCardStar, however much experience there is.
int card_star_of(int exp) {
  int star = 0;
  while (star < kTopCardStar && exp >= card_star_exp(star + 1)) ++star;
  return star;
}

// A card without experience of its own is valued by its star: a base of 100 at star 1 gives 100 +
// 126.5, rounded to 226.
int card_material_exp(int base_exp, int star, int exp) {
  return exp > 0 ? exp : whole(base_exp + 0.4 * starThreshold(star));
}

// Subtracts before rounding. At star 1 with 400 experience, progress is 84 of 1473; experience
// below the star's start shows as 0.
StarProgress card_star_progress(int star, int exp) {
  return {std::max(whole(exp - starThreshold(star)), 0),
          whole(starThreshold(star + 1) - starThreshold(star))};
}

Attributes mercenary_battle(const Attributes& base, const Aptitudes& aptitudes, int level, int star,
                            const Attributes& added) {
  const double levels = std::max(level - 1.0, 0.0);
  // A base hp of 1000 with aptitude 1.5 at level 11 and star 2 gives 1000 + 300 + 3 = 1303, plus
  // what is worn.
  const auto stat = [=](Attribute which, double gift, double grow) {
    return roundHalfUp(base.*which + grow * levels * gift + star * gift + added.*which);
  };
  Attributes grown;
  grown.hp = grown.maxhp = stat(&Attributes::hp, aptitudes.hp, 20);
  grown.normal_attack = stat(&Attributes::normal_attack, aptitudes.attack, 2);
  grown.skill_attack = stat(&Attributes::skill_attack, aptitudes.attack, 2);
  grown.normal_defence = stat(&Attributes::normal_defence, aptitudes.defence, 1);
  grown.skill_defence = stat(&Attributes::skill_defence, aptitudes.defence, 1);
  // Resist grows with levels but not with stars, so it cannot go through `stat`.
  grown.resist = roundHalfUp(base.resist + 2 * levels * aptitudes.resist + added.resist);
  // With no aptitude and no growth, these are just base plus equipment, rounded.
  for (const Attribute fixed :
       {&Attributes::crit, &Attributes::tenacity, &Attributes::pierce, &Attributes::unhurt})
    grown.*fixed = stat(fixed, 0, 0);
  return grown;
}

double mercenary_power(const Attributes& m, double skill_levels) {
  return roundHalfUp(2 * m.normal_attack + 3 * m.skill_attack + 6 * m.normal_defence + 6 * m.skill_defence +
                     0.15 * m.hp + 3 * m.crit + 3 * m.tenacity + 10 * m.unhurt + 5 * m.pierce + 3 * m.resist +
                     30 * skill_levels);
}

// A level without a row has power 0. Aptitudes multiply here, so one left at its default of 0
// wipes out its stats; crit, tenacity, pierce and unhurt are not scaled.
double get_power(int level, int kind, const Aptitudes& aptitudes) {
  const data::BeastLevel* row = data::defense_beast_attribute_info().find(level);
  if (!row) return 0;
  const double times = kind == 2 ? 1.2 : 1;
  Attributes beast = statsOf(*row);
  beast.hp *= aptitudes.hp * times;
  beast.normal_attack *= aptitudes.attack * times;
  beast.skill_attack *= aptitudes.attack * times;
  beast.normal_defence *= aptitudes.defence * times;
  beast.skill_defence *= aptitudes.defence * times;
  beast.resist *= aptitudes.resist * times;
  return mercenary_power(beast, 0);
}

}  // namespace formula
