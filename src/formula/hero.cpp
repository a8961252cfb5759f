/*
 * Works out a hero's attributes, power and experience needs. role_primary_new comes first and its
 * result feeds role_battle_new, with the same Worn and badge. Primary attributes stay fractional;
 * rounding waits for the battle stats.
 */
#include "formula/hero.h"

#include <algorithm>

#include "engine/geometry.h"

namespace formula {

// Returns a factor, not a percentage: badge 2 gives 1.08, and a number outside 1 to 3 gives 1.
double get_badge_add_percent(int badge) {
  static constexpr double times[] = {1.2, 1.08, 1.05};
  return badge < 1 || badge > 3 ? 1 : times[badge - 1];
}

Attributes role_primary_new(const data::HeroRow& hero, int level, const Worn& worn, int badge) {
  const Attribute main = attribute(hero.main_attr);
  Attributes primary;
  for (const Attribute each :
       {&Attributes::strength, &Attributes::agility, &Attributes::wisdom, &Attributes::will}) {
    // Level 1 adds nothing; level 11 adds 20 to the main attribute and 10 to each other one.
    const double grown = (each == main ? 2 : 1) * (level - 1.0);
    primary.*each =
        (grown + worn.pieces.*each + worn.gems.*each + worn.stones.*each) * get_badge_add_percent(badge);
  }
  return primary;
}

Attributes role_battle_new(const data::HeroRow& hero, const Attributes& primary, const Worn& worn,
                           int badge) {
  const double times = get_badge_add_percent(badge), main = value(primary, hero.main_attr);
  Attributes battle = statsOf(hero);
  // Reads the starting value and overwrites it, so a second call for the same stat would apply
  // equipment and badge twice.
  const auto raise = [&](Attribute stat, double grown) {
    battle.*stat =
        roundHalfUp((battle.*stat + grown + worn.gems.*stat + worn.pieces.*stat + worn.stones.*stat) * times);
  };
  raise(&Attributes::hp, 15 * primary.strength);
  raise(&Attributes::normal_attack, main);
  raise(&Attributes::skill_attack, 0.75 * main);
  raise(&Attributes::normal_defence, primary.will);
  raise(&Attributes::skill_defence, primary.wisdom);
  raise(&Attributes::crit, primary.agility);
  // Primary attributes give nothing here, but equipment, badge and rounding still apply.
  raise(&Attributes::tenacity, 0);
  raise(&Attributes::pierce, 0);
  raise(&Attributes::unhurt, 0);
  raise(&Attributes::resist, 0);
  // Has to follow the raise of hp, or maxhp would miss it.
  battle.maxhp = battle.hp;
  return battle;
}

// Level 4 alone gives 100 + 64 + 8 = 172.
double calculate_role_power_new(int level, double equip_power, double skill_power) {
  return roundHalfUp(100 + 16.0 * level + equip_power + skill_power + std::pow(level, 1.5));
}

int level_exp(int level) {
  // With an empty table the upper bound is 0, below the lower one, which std::clamp does not
  // allow.
  const data::LevelRow* row = data::level_upgrade().find(std::min(std::max(level, 1), max_level()));
  return row ? row->exp : 0;
}

// The row count serves as the highest level, which needs ids from 1 without gaps.
int max_level() { return static_cast<int>(data::level_upgrade().size()); }

}  // namespace formula
