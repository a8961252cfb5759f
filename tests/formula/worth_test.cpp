/*
 * Pins the formulas for prices, growth, power and effects to fixed numbers. The tests call a
 * formula directly or hand it rows of the data tables, and compare with a literal or with a sum
 * written out. Two go further: one walks the tables to see that the effects they name exist, and
 * one builds military techs from a protobuf message.
 */
#include <map>

#include "../data/shipped.h"
#include "config/fortress.h"
#include "data/buff.h"
#include "data/effect.h"
#include "data/magic.h"
#include "data/spirit.h"
#include "data/territory.h"
#include "formula/awakening.h"
#include "formula/effect.h"
#include "formula/equip.h"
#include "formula/hero.h"
#include "formula/mercenary.h"
#include "formula/military.h"
#include "formula/price.h"
#include "formula/skill.h"
#include "plunder.pb.h"

using WorthTest = Shipped;

TEST_F(WorthTest, Prices) {
  // Neighbouring amounts sit on either side of a step: a begun diamond counts whole, so 333 of
  // kind 1 cost 1 and 334 cost 2. Large amounts are cheaper there, since at 333 to the diamond
  // 100000 would cost 301 and not 238.
  struct {
    int kind;
    std::int64_t amount, diamonds;
  } const bought[] = {
      {1, 0, 0},        {1, 333, 1},   {1, 334, 2},   {1, 30000, 91},  {1, 30001, 91},  {1, 100000, 238},
      {1, 100001, 238}, {2, 199, 1},   {2, 200, 2},   {2, 15000, 119}, {2, 15001, 120}, {3, 6, 1},
      {3, 7, 2},        {3, 1000, 79}, {3, 1001, 80}, {4, 49, 1},      {4, 50, 2},      {5, 100, 0},
  };
  for (const auto& [kind, amount, diamonds] : bought)
    EXPECT_EQ(formula::buy_source_cost(kind, amount), diamonds) << kind << ", " << amount;

  // An exact 50 goes on into the next step and leaves another 50 over, and even 0 costs a diamond.
  EXPECT_EQ(formula::military_to_gold(49).surplus, 1);
  EXPECT_EQ(formula::military_to_gold(50).surplus, 50);
  EXPECT_EQ(formula::military_to_gold(0).diamonds, 1);

  EXPECT_EQ(formula::role_sell_equip(1, 1), 40);
  EXPECT_EQ(formula::role_sell_equip(4, 5), 150000);
  EXPECT_EQ(formula::role_sell_equip(1, 0), 150);
  EXPECT_EQ(formula::sell_ench_stone(3, 0), 1000);
  EXPECT_EQ(formula::sell_ench_stone(3, 1), 1012);
  EXPECT_EQ(formula::sell_ench_stone(3, 5), 46000);
  EXPECT_EQ(formula::mercenary_battle_fee(75, 1, 0), 975);
  EXPECT_EQ(formula::spirit_battle_fee(600, 5), 3600);
}

TEST_F(WorthTest, Skills) {
  using Levels = std::map<int, double>;
  for (const auto& [level, exploits] : Levels{{1, 150}, {2, 180}, {10, 470}, {80, 8450}})
    EXPECT_EQ(formula::skill_exploits(level), exploits) << level;
  // Growth gets steeper after 20: up to there a level adds 20 on average, the step to 21 adds 60
  // and the one to 41 adds 90. Levels 0 and 81 lie outside and give 0.
  for (const auto& [level, power] :
       Levels{{0, 0}, {1, 20}, {20, 400}, {21, 460}, {40, 1600}, {41, 1690}, {80, 5800}, {81, 0}})
    EXPECT_EQ(formula::role_active_skill_power_new(level), power) << level;
}

TEST_F(WorthTest, HeroesAndTheirBadge) {
  const data::HeroRow &strong = *data::hero_base().find(1001), &quick = *data::hero_base().find(1002);
  // The first level adds nothing, so level 10 has nine steps: 9 * 2 = 18 strength for one hero and
  // 9 * 1 = 9 for the other.
  EXPECT_EQ(formula::role_primary_new(strong, 1, {}, 0).strength, 0);
  EXPECT_EQ(formula::role_primary_new(strong, 10, {}, 0).strength, 18);
  EXPECT_EQ(formula::role_primary_new(quick, 10, {}, 0).strength, 9);
  EXPECT_EQ(formula::role_battle_new(strong, {.strength = 18}, {}, 2).maxhp, 616);

  // Exactly a half, which falls a hair short when the three are added up first.
  const formula::Worn worn{
      {.normal_attack = 75 * 1.15}, {.normal_attack = 345 * 1.15}, {.normal_attack = 50 * 1.15}};
  // The three give 86.25 + 396.75 + 57.5 = 540.5, and the hero's own 30 makes 570.5. That must
  // round up to 571; a hair less would give 570.
  EXPECT_EQ(formula::role_battle_new(strong, {}, worn, 0).normal_attack, 571);

  EXPECT_EQ(formula::level_exp(80), 20560);
  EXPECT_EQ(formula::level_exp(85), 20560);
}

TEST_F(WorthTest, TheFirstGradeOfABonusCounts) {
  EXPECT_EQ(formula::Awakening(std::vector{3002, 3005}).equip_attr_add, 1.05);
  EXPECT_EQ(formula::Awakening(std::vector{3001, 4003}).equip_attr_add, 1);
  EXPECT_EQ(formula::Awakening(std::vector{3001, 4003}).gem_attr_add, 1.1);
  EXPECT_EQ(formula::Awakening(std::vector{9999}).mercenary_hurt, 1);
}

TEST_F(WorthTest, GemsAndStones) {
  EXPECT_EQ(formula::gem_power_new({.normal_attack = 75}), 150);
  EXPECT_EQ(formula::gem_power_new({.normal_attack = 75}, std::vector{4005}), 180);

  // The main attribute and the own kind of damage count more.
  const Attributes stone{.strength = 10, .agility = 10, .zhutun = 2, .mobing = 1};
  // Both heroes get 10 * 8 and 10 * 3 for the two attributes. What differs is the damage, at 100 a
  // point: 2 of zhutun for 1001, 1 of mobing for 1002.
  EXPECT_EQ(formula::enchanting_new(stone, 1001), 80 + 30 + 200);
  EXPECT_EQ(formula::enchanting_new(stone, 1002), 80 + 30 + 100);
  EXPECT_EQ(formula::enchanting_new(stone, 1005), 0);
}

TEST_F(WorthTest, Mercenaries) {
  EXPECT_EQ(formula::mercenary_battle_new({.attack = 0.32}, 0).normal_attack, 98);
  EXPECT_EQ(formula::mercenary_battle_new({.hp = 1}, 5).maxhp, 8700);
  EXPECT_EQ(formula::mercenary_battle_new({}, 5).resist, 40);
  EXPECT_EQ(formula::mercenary_power_new({.crit = 40, .tenacity = 1000}, 0), 600);

  const formula::Aptitudes gift{2, 2, 2, 2};
  const Attributes base{.hp = 100, .normal_attack = 10, .normal_defence = 5, .crit = 1, .resist = 4};
  // A third argument of 0 grows nothing; counted as one step back it would give 100 - 40 + 6 = 66.
  // The 11 below counts as 10 steps.
  EXPECT_EQ(formula::mercenary_battle(base, gift, 0, 3, {}).maxhp, 106);
  const Attributes grown = formula::mercenary_battle(base, gift, 11, 3, {.crit = 2.5});
  EXPECT_EQ(grown.maxhp, 100 + 20 * 10 * 2 + 6);
  EXPECT_EQ(grown.normal_attack, 10 + 2 * 10 * 2 + 6);
  EXPECT_EQ(grown.normal_defence, 5 + 10 * 2 + 6);
  EXPECT_EQ(grown.resist, 4 + 2 * 10 * 2);
  // 1 + 2.5 = 3.5, and the half goes up.
  EXPECT_EQ(grown.crit, 4);

  // A beast of level 1 has 120 attacks, 48 defences, 4500 health and 75 resistance.
  const double power = 5 * 120 + 12 * 48 + 0.15 * 4500 + 3 * 75;
  // 600 + 576 + 675 + 225 = 2076; a second argument of 2 makes it 2491.2, rounded to 2491.
  EXPECT_EQ(formula::get_power(1, 1, {1, 1, 1, 1}), power);
  EXPECT_EQ(formula::get_power(1, 2, {1, 1, 1, 1}), std::floor(power * 1.2 + 0.5));
}

TEST_F(WorthTest, WhatTechsCurseItemsAndSpiritsBring) {
  struct {
    const char* name;
    int level, id;
    double brings;
  } const effects[] = {
      {"manor_plunder", 1, 201, 300},        {"manor_plunder", 1, 202, 20},
      {"manor_plunder", 1, 203, 0.04},       {"manor_plunder", 2, 204, 0.08},
      {"manor_plunder", 1, 205, 0},          {"military_duraction", 1, 1001, 3.5},
      {"military_duraction", 1, 1002, 0.12}, {"military_duraction", 2, 1003, 410},
      {"military_duraction", -1, 1003, 0},   {"magic_hurt", 2, 101, 3000},
      {"magic_duration", 0, 103, 3},         {"magic_duration", 0, 104, 6},
      {"spirit_fire_odds_a", 0, 0, 0.1},     {"spirit_barrage_hurtC", 0, 0, 750},
      {"no such formula", 1, 0, 0},
  };
  // What can't be looked up brings 0 and no error, be it an unknown name or a level of -1. One
  // name may bring whole amounts for one id and fractions for another: 300 for 201, but 0.04 for
  // 203.
  for (const auto& [name, level, id, brings] : effects)
    EXPECT_DOUBLE_EQ(formula::effect(name, level, id), brings) << name << " " << id;

  EXPECT_EQ(formula::buffParam("sprite_bp_zhong_du", 4).duration, 5);
  EXPECT_EQ(formula::buffParam("sprite_bp_zhong_du", 4).ratio, 0.02);
  EXPECT_DOUBLE_EQ(formula::buffParam("defence_bp_qiang_li_fu_she", 2).duration, 0.9);
  EXPECT_EQ(formula::BoomHurtByMaxHp(ID_BOOM_TRAP), 0.05);
  EXPECT_EQ(formula::BoomHurtByMaxHp(ID_MAGIC_EYE), 0);
}

// A name without an entry would quietly bring 0, so a misspelt one in the tables has to show here.
TEST_F(WorthTest, EveryEffectThatATableNamesExists) {
  const auto expectLine = [](const std::string& name, int id = 0) {
    const data::EffectRow* row = data::effect().find(name);
    EXPECT_TRUE(row && row->lines.find(id)) << name << " " << id;
  };
  for (const data::ManorRow& building : data::manor_base())
    for (const data::TechRow& tech : building.child) expectLine(tech.formula, tech.id);
  for (const data::MagicRow& magic : data::magic_upgrade()) expectLine(magic.duration, magic.id);
  for (const data::SpiritRow& spirit : data::spirit_base()) {
    expectLine(spirit.barrage_hurt);
    expectLine(spirit.fire_odds);
  }
  for (const data::BuffRow& buff : data::buff_base()) {
    expectLine(buff.param);
    if (!buff.fire_odds.empty()) expectLine(buff.fire_odds);
  }
}

TEST_F(WorthTest, MilitaryTechsCountForTheirKindsOnceResearched) {
  pb::plunder::onMatch first, second;
  for (const int tech : {1003, 1008}) {
    auto* known = first.add_military();
    known->set_id(tech);
    known->set_level(2);
  }
  formula::MilitaryTechs techs(first.military());
  EXPECT_EQ(techs.GetMilitaryResearch(ID_BRICK), 2);
  EXPECT_EQ(techs.GetMilitaryTech(ID_BRICK), 410);
  EXPECT_DOUBLE_EQ(techs.GetMilitaryTech(ID_ARROW), 0.2);
  EXPECT_EQ(techs.GetMilitaryTech(ID_SPIDER), 0);
  EXPECT_FALSE(techs.GetMilitaryResearch(ID_BOX));

  second.add_military()->set_id(1003);  // begun or cancelled: its level is 0
  // The new list replaces the old one whole, so the level 2 that brick had from the first message
  // must not linger.
  techs = formula::MilitaryTechs(second.military());
  EXPECT_FALSE(techs.GetMilitaryResearch(ID_BRICK));
  EXPECT_EQ(techs.GetMilitaryTech(ID_BRICK), 0);
}
