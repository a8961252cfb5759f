/*
 * Checks the tables behind a hero's growth: gems, talents, levels, equipment, giants, mercenaries,
 * skills and props. Most checks pin single rows, some follow an id from one table into another,
 * and the mercenaries are also compared as a whole against a rule on their quality.
 */
#include "data/body.h"
#include "data/equip.h"
#include "data/gem.h"
#include "data/giant.h"
#include "data/hero.h"
#include "data/mercenary.h"
#include "data/prop.h"
#include "data/skill.h"
#include "shipped.h"

using GrowthTest = Shipped;

TEST_F(GrowthTest, GemsAndTalentsGrowFromTheirFirstLevel) {
  EXPECT_EQ(data::gem().size(), 100u);
  const int red[] = {75, 150, 225, 300, 450, 900, 1350, 1800, 2700, 3600};
  // Ids 1 to 10 are the ten levels of one gem, so the id serves as the level and red[level - 1]
  // holds its amount: level 1 adds 75, level 10 adds 3600.
  for (int level = 1; level <= 10; ++level) EXPECT_EQ(data::gem().find(level)->add.amount, red[level - 1]);
  EXPECT_EQ(data::gem().find(31)->add.amount, 30);  // begins small
  EXPECT_EQ(data::gem().find(32)->add.amount, 80);
  EXPECT_EQ(data::gem().find(33)->add.amount, 150);
  EXPECT_EQ(data::gem().find(11)->add.name, "skill_attack");
  EXPECT_EQ(data::gem().find(10)->rune_num, 5);
  EXPECT_EQ(data::gem().find(3)->icon, "1_3");

  EXPECT_EQ(data::mercenary_talent().size(), 90u);
  // Row 10 is the fifth level of its talent, as the V in its name and the 5 in its icon show. With
  // five levels to a type, the 90 rows make 18 types, which is the type that row 90 must have.
  const data::TalentRow& ten = *data::mercenary_talent().find(10);
  EXPECT_EQ(ten.talent_name, "技巧V");
  EXPECT_EQ(ten.coefficient_a, 200);
  EXPECT_EQ(ten.coefficient_b, 100);
  EXPECT_EQ(ten.power, 600);
  EXPECT_EQ(ten.icon, "102_5");
  EXPECT_EQ(data::mercenary_talent().find(90)->type, 18);
}

TEST_F(GrowthTest, HeroesAndWhatTheyWear) {
  EXPECT_EQ(data::level_upgrade().size(), 80u);
  EXPECT_EQ(data::level_upgrade().find(80)->exp, 20560);
  // The extra parentheses keep the macro from taking the commas between the braces as separators
  // of its own arguments.
  EXPECT_EQ(data::hero_base().find(1002)->skill_open, (std::vector{106, 105, 107, 108}));
  EXPECT_EQ(data::hero_base().find(1004)->ai_id, 6004);
  EXPECT_EQ(data::hero_star().find(3)->hp, 8000);

  // nth() gives a null pointer past the end of the list, as the check for 5 below shows, so the
  // pointer is tested before it is read.
  const data::EquipQuality* best = data::nth(data::base_equip().find(103)->info, 4);
  ASSERT_TRUE(best);
  EXPECT_EQ(best->icon, "301_4");
  EXPECT_EQ(best->coefficient, 3);
  EXPECT_EQ(best->next_lv, 50);
  EXPECT_EQ(best->normal_attack_grow, 18);
  EXPECT_EQ(data::nth(data::base_equip().find(103)->info, 5), nullptr);
}

TEST_F(GrowthTest, GiantsAndTheirLooks) {
  EXPECT_EQ(data::giant_cond().find(4002)->condition.num, 3);
  EXPECT_EQ(data::giant_cond().find(3004)->add.amount, 15);
  EXPECT_EQ(data::giant_cond().find(3001)->add.name, "");
  EXPECT_EQ(data::giant_base().find(4)->material.num, 80);
  EXPECT_EQ(data::giant_base().find(5)->par.skill_base, 1050);

  // changed_id is a key of dressup_base: the look at index 2 of giant 1002 leads to row 1025
  // there, whose avatar is monster_2011.
  const data::GiantLook& look = data::gaint_config_base().find(1002)->level_change.at(2);
  EXPECT_EQ(look.changed_id, 1025);
  EXPECT_EQ(look.zoom, 112);
  EXPECT_EQ(data::dressup_base().find(look.changed_id)->avatar, "monster_2011");
  const data::DressupPart& head = data::dressup_base().find(1001)->info.at(0);
  EXPECT_EQ(head.part, "monster_1024/monster_1024_head.png");
  EXPECT_EQ(head.frame, "monster_head/monster_1024_head_2.png");
  EXPECT_EQ(
      data::character_hit_force().find("hero_1001")->states.find("kActionStateSpecialSkill4")->force.at(3),
      -70);
}

TEST_F(GrowthTest, MercenariesAndTheirThings) {
  const data::MercenaryRow& archer = *data::mercenary_all_base().find(1002);
  EXPECT_EQ(archer.battle_factor, 400);
  EXPECT_EQ(archer.defence_aptitude, 1.33);
  EXPECT_EQ(archer.talent_random.at(3).id, 38);
  EXPECT_TRUE(data::mercenary_all_base().find(1036)->is_material);
  constexpr int kPurple = 3, kGolden = 4;
  // Quality must show in battle_factor: purple reaches 500 at most and golden starts there, so 500
  // itself is allowed for both. Mercenaries that serve as material are left out, and other
  // qualities are not held to a limit.
  for (const data::MercenaryRow& one : data::mercenary_all_base()) {
    if (one.is_material) continue;
    if (one.quality == kPurple) EXPECT_LE(one.battle_factor, 500) << one.id;
    if (one.quality == kGolden) EXPECT_GE(one.battle_factor, 500) << one.id;
  }
  EXPECT_EQ(data::skill_base().find(102)->par, 1.8);
  EXPECT_EQ(data::skill_base().find(112)->sp_cost, 45);
  EXPECT_EQ(data::prop().find(10201)->reward.at(0).num, 1200);
  EXPECT_TRUE(data::prop().find(10601));
}
