/*
 * Works out battle stats and power from messages alone. The stats are summed here from the hero's
 * row, level and equipment, while both power figures of whole heroes and cards come from filling a
 * temporary record and reading what it computed.
 */
#include "valueobject/spare/formula_adapt.h"

#include <common.pb.h>

#include <array>
#include <cmath>

#include "formula/awakening.h"
#include "formula/hero.h"
#include "valueobject/juese_vo.h"
#include "valueobject/yongbing_xin_vo.h"

// What primary attributes make of the battle stats.
static Attributes battleOf(const Attributes& primary, const data::HeroRow& hero) {
  // The primary attributes stay in the result and the stats are added to them. With strength 10 as
  // the main attribute, normal attack gains 10, skill attack floor(7.5) = 7 and hit points 150.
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

  Attributes sum = statsOf(row);
  for (const auto& [slot, equip] : equips) {
    sum += equip.base;
    for (const auto& [hole, gem] : equip.holes) sum += gem.GetAdd() * awakening.gem_attr_add;
    // The stone goes through battleOf because its primary attributes must be turned into stats as
    // well; the awakening scales it before that, so the bonus carries through.
    sum += battleOf(equip.stone * awakening.enchanting_add, row);
  }
  sum += battleOf(formula::role_primary_new(row, hero.level(), {}, 0), row);
  // Set only when all hit points are summed, and before the badge, so that both figures are scaled
  // and rounded alike.
  sum.maxhp = sum.hp;
  return floor(sum * formula::get_badge_add_percent(hero.badge_id()));
}

double calculate_role_power_new(const pb::Hero& hero) {
  Vo_Juese_Class record;
  record.UpdateHero(hero);
  return record.power;
}

double get_mercenary_power_new(const pb::Mercenary& card) {
  Vo_YongbingXin_Class record;
  // The message names no owner, so level 1 and a default awakening stand in.
  record.Update(card, 1, {});
  return record.power;
}

double calculate_mercenary_talent_power(const pb::Mercenary& card) {
  const std::array talents{card.talent_one(), card.talent_two(), card.talent_three(), card.talent_four()};
  double sum = 0;
  // An id without a row adds nothing.
  for (const data::TalentRow* talent : rowsOf(data::mercenary_talent(), talents)) sum += talent->power;
  return sum;
}
