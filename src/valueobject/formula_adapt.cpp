/*
 * Adds up a hero's stats from one message: table stats, primary attributes by level, then each
 * worn piece. The badge multiplies the whole sum at the end, so the primary attributes are
 * reckoned without it.
 */
#include "valueobject/formula_adapt.h"

#include <cmath>

#include "formula/awakening.h"
#include "formula/hero.h"
#include "valueobject/equips.h"

// What primary attributes make of the battle stats.
static Attributes battleOf(const Attributes& primary, const data::HeroRow& hero) {
  // Starts from a copy, so the primary attributes stay in the result. A main attribute of 101 adds
  // 101 normal attack and 75 skill attack.
  Attributes battle = primary;
  const double main = value(primary, hero.main_attr);
  battle.normal_attack += main;
  battle.skill_attack += std::floor(0.75 * main);
  battle.hp += 15 * primary.strength;
  battle.crit += primary.agility;
  battle.skill_defence += primary.wisdom;
  battle.normal_defence += primary.will;
  return battle;
}

Attributes calculate_role_attr(const pb::Hero& hero) {
  const data::HeroRow& row = *rowOf(data::hero_base(), hero.id(), "id %s not found in rolevo");
  const formula::Awakening awakening(hero.giant_evaluate());
  Equips equips;
  UpdateEquips(equips, hero.equips());

  // Stones go through battleOf because they can raise primary attributes too.
  Attributes sum = statsOf(row) + battleOf(formula::role_primary_new(row, hero.level(), {}, 0), row);
  for (const auto& [slot, equip] : equips)
    sum += equip.base + equip.gems * awakening.gem_attr_add +
           battleOf(equip.stone * awakening.enchanting_add, row);
  return floor(sum * formula::get_badge_add_percent(hero.badge_id()));
}
