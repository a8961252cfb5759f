#include "formula/hero.h"

#include <algorithm>

#include "formula/rounding.h"

namespace formula {

double get_badge_add_percent(int badge) {
  static constexpr double times[] = {1.2, 1.08, 1.05};
  return badge < 1 || badge > 3 ? 1 : times[badge - 1];
}

Attributes role_primary_new(const data::HeroRow& hero, int level, const Attributes& equipment, int badge) {
  const Attribute main = attribute(hero.main_attr);
  Attributes primary;
  for (const Attribute each :
       {&Attributes::strength, &Attributes::agility, &Attributes::wisdom, &Attributes::will}) {
    const double grown = (each == main ? 2 : 1) * (level - 1.0);
    primary.*each = (grown + equipment.*each) * get_badge_add_percent(badge);
  }
  return primary;
}

Attributes role_battle_new(const data::HeroRow& hero, const Attributes& primary, const Attributes& equipment,
                           int badge) {
  const double times = get_badge_add_percent(badge);
  const auto stat = [times](double base, double grown, double added) {
    return halfUp((base + grown + added) * times);
  };
  const double main = value(primary, hero.main_attr);

  Attributes battle;
  battle.hp = battle.maxhp = stat(hero.hp, 15 * primary.strength, equipment.hp);
  battle.normal_attack = stat(hero.normal_attack, main, equipment.normal_attack);
  battle.skill_attack = stat(hero.skill_attack, 0.75 * main, equipment.skill_attack);
  battle.normal_defence = stat(hero.normal_defence, primary.will, equipment.normal_defence);
  battle.skill_defence = stat(hero.skill_defence, primary.wisdom, equipment.skill_defence);
  battle.crit = stat(hero.crit, primary.agility, equipment.crit);
  battle.tenacity = stat(hero.tenacity, 0, equipment.tenacity);
  battle.pierce = stat(hero.pierce, 0, equipment.pierce);
  battle.unhurt = stat(hero.unhurt, 0, equipment.unhurt);
  battle.resist = stat(hero.resist, 0, equipment.resist);
  return battle;
}

double calculate_role_power_new(int level, double equip_power, double skill_power) {
  return halfUp(100 + 16.0 * level + equip_power + skill_power + std::pow(level, 1.5));
}

int level_exp(int level) {
  const auto& levels = data::level_upgrade();
  const data::LevelRow* row = levels.find(std::clamp(level, 1, static_cast<int>(levels.size())));
  return row ? row->exp : 0;
}

}  // namespace formula
