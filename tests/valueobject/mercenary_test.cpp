/*
 * Covers the two kinds of fighters a hero brings along: cards, which grow by star, aptitude and
 * talents, and companions, which grow by level and wear equipment. The card's figures are also
 * compared with the free functions that reckon from a message, so both ways must stay in step.
 */
#include <common.pb.h>

#include "valueobject/mercenary.h"

#include "records.h"
#include "valueobject/spare/formula_adapt.h"
#include "valueobject/yongbing_vo.h"
#include "valueobject/yongbing_xin_vo.h"

using MercenaryTest = Records;

TEST_F(MercenaryTest, StarsAndAptitudesMakeACardStrong) {
  Vo_YongbingXin_Class card(1001, 10, 2);
  EXPECT_EQ(card.GetDeployCost(), 5400);
  EXPECT_EQ(Vo_YongbingXin_Class(1001).normal_attack, 98);
  EXPECT_EQ(Vo_YongbingXin_Class(1001, 1, 5).pierce, 40);
  EXPECT_EQ(card.power, formula::mercenary_power_new(card, 20));

  pb::Mercenary message;
  message.set_hp_aptitude(100);
  message.set_star(5);
  message.set_talent_one(3);
  message.set_talent_three(7);
  message.set_talent_four(999);  // unknown
  // Talents 3 and 7 add 360 and 240 on top of power, which itself leaves them out. The unknown 999
  // adds nothing and doesn't throw.
  card.Update(message, 11, {});
  EXPECT_EQ(card.maxhp, 8700);
  EXPECT_EQ(card.aptitudes.attack, 0.32);
  EXPECT_EQ(card.GetTotalPower(), card.power + 360 + 240);

  message.set_mercenary_id(1001);
  EXPECT_EQ(get_mercenary_power_new(message), card.power);
  EXPECT_EQ(calculate_mercenary_talent_power(message), 360 + 240);

  // Multiplies both hp and its maximum by 6: 8700 becomes 52200.
  card.PlunderScaleHp();
  EXPECT_EQ(card.hp, 52200);
  EXPECT_EQ(card.maxhp, 52200);
}

TEST_F(MercenaryTest, TheGradesOfItsOwnerHelpIt) {
  Vo_YongbingXin_Class guard(1001);
  // Copied first, because Refresh overwrites the card in place. The grades raise maxhp by 20
  // percent but leave power alone.
  const double power = guard.power, maxhp = guard.maxhp;
  guard.Refresh(std::vector{2003, 5005});
  EXPECT_DOUBLE_EQ(guard.add_attack_rate, 1.1);
  EXPECT_EQ(guard.maxhp, std::floor(maxhp * 1.2 + 0.5));
  EXPECT_EQ(guard.power, power);
}

TEST_F(MercenaryTest, AMaterialCardDoesNotFight) {
  const Vo_YongbingXin_Class card(1038);
  EXPECT_EQ(card.power, 0);
  EXPECT_EQ(card.maxhp, 0);
  EXPECT_EQ(card.sp, 200);
  EXPECT_EQ(card.GetNormalIconHeadName(), "ui_head_mercenary_1036.png");
  EXPECT_EQ(card.GetIconHeadName(), "ui_smallhead_mercenary_1038.png");
}

TEST_F(MercenaryTest, ACompanionGrowsAndWearsEquipment) {
  pb::Companion message;
  message.set_id(1003);
  message.set_level(1);
  Vo_Yongbing_Class companion;
  companion.Update(message);
  const double attack = companion.normal_attack, power = companion.power;

  pb::Equip& weapon = *message.add_equips();
  weapon.set_id(105);
  weapon.set_normal_attack_rand(1);
  message.add_equips()->set_id(9999);
  message.set_level(11);
  companion.Update(message);
  // Ten more levels and the weapon are rounded together: 9.6 + 26 + 0.5 is cut to 36.
  EXPECT_EQ(companion.normal_attack, attack + std::floor(20 * 0.48 + 26 + 0.5));
  EXPECT_GT(companion.power, power);
  // The piece with id 9999 has no row and is left out.
  EXPECT_EQ(companion.equips.size(), 1u);

  EXPECT_EQ(companion.revise, 20);
  companion.RestoreHpSp();
  companion.Refresh();
  EXPECT_EQ(companion.revise, 50);
}
