/*
 * Feeds protobuf messages to equipment, enchanting stones, gems and runes, and checks the
 * attributes, power and icons that result. Equipment keeps its base values, holes and stone apart,
 * and GetTotal adds them up. The tests update one object several times, because a field that is
 * absent from a message means something else than a field set to zero.
 */
#include <common.pb.h>
#include <equip.pb.h>

#include "records.h"
#include "valueobject/peifang_vo.h"
#include "valueobject/zhuangbei_vo.h"

using EquipmentTest = Records;

// The same object takes two updates, and the second replaces the base values instead of adding to
// them.
TEST_F(EquipmentTest, StrengtheningRaisesIt) {
  pb::Equip message;
  message.set_id(105);
  message.set_normal_attack_rand(1);
  message.set_skill_attack_rand(1);
  Vo_Zhuangbei_Class weapon;
  weapon.Update(message);
  EXPECT_EQ(weapon.base.normal_attack, 26);
  EXPECT_EQ(weapon.base.skill_attack, 20);
  EXPECT_EQ(weapon.base.hp, 0);

  message.set_level(80);
  message.set_quality(4);
  message.set_normal_attack_rand(1.5);
  weapon.Update(message);
  EXPECT_EQ(weapon.base.normal_attack, 2204);
  ASSERT_EQ(weapon.GetAttrBaseData().size(), 2u);
  EXPECT_EQ(weapon.GetAttrBaseData().at(0).next, 2204);
  EXPECT_EQ(weapon.GetIconFileName(), "ui_icon_equipment_104_4.png");
  EXPECT_EQ(weapon.GetPower_null(), 2 * (44 + 27) + 3 * (30 + 11));

  // Qualities without a meaning, on either side of 1 to 4, fall back to 1.
  for (const int unknown : {0, 5}) {
    message.set_quality(unknown);
    weapon.Update(message);
    EXPECT_EQ(weapon.quality, 1);
  }
}

TEST_F(EquipmentTest, GemsAndStoneStayUnlessAMessageSaysOtherwise) {
  pb::Equip message;
  message.set_id(101);
  auto* hole = message.add_holes();
  hole->set_gem_id(1);
  hole->set_pos(1);
  message.set_ench_stone_level(3);
  message.set_enchanting_rand(50);
  message.set_attr_one(9);
  message.set_attr_three(5);
  Vo_Zhuangbei_Class helmet;
  helmet.Update(message);
  // The helmet's own 1000 hp plus 533.33 from the stone. The attack below is 75 from the gem and
  // 40 from the stone.
  EXPECT_DOUBLE_EQ(helmet.GetTotal().hp, 1000 + 8000 / 15.0);
  EXPECT_EQ(helmet.GetTotal().normal_attack, 75 + 40);
  EXPECT_EQ(helmet.stone.crit, 0);

  // Carries a level and nothing else, not even an id, so the gem and the stone must survive and
  // the attack stays 75 + 40 = 115.
  pb::Equip strengthened;
  strengthened.set_level(2);
  helmet.Update(strengthened);
  EXPECT_EQ(helmet.GetTotal().normal_attack, 115);

  pb::Equip emptied;
  // Zero that is set explicitly takes the stone off, and its hp bonus goes with it, while the
  // holes that the message doesn't mention stay.
  emptied.set_ench_stone_level(0);
  helmet.Update(emptied);
  EXPECT_EQ(helmet.holes.size(), 1U);
  EXPECT_FALSE(helmet.enchstone);
  EXPECT_EQ(helmet.GetTotal().hp, 1000);
}

TEST_F(EquipmentTest, AnUnknownIdCostsOnlyItself) {
  pb::Equip message;
  message.set_id(101);
  message.set_ench_stone_level(3);
  message.set_enchanting_rand(50);
  message.set_attr_one(9);
  Vo_Zhuangbei_Class helmet;
  helmet.Update(message);

  // The stone level and the gem have no rows. The update doesn't throw; it drops the earlier stone
  // too and leaves the helmet with its own 1000 hp.
  message.set_ench_stone_level(99);
  message.add_holes()->set_gem_id(999);
  helmet.Update(message);
  EXPECT_FALSE(helmet.enchstone);
  EXPECT_EQ(helmet.GetTotal().hp, 1000);

  const Vo_Zhuangbei_Class nothing(999);
  EXPECT_EQ(nothing.GetTotal().hp, 0);
  EXPECT_EQ(nothing.GetIconFileName(), "ui_icon_equipment_.png");
}

TEST_F(EquipmentTest, Stones) {
  // For prefixes 1 to 5 ratio and cost add up to 100, such as 70 and 30 for prefix 2. Prefix 0 has
  // neither.
  struct {
    int prefix, ratio, cost;
    double pride;
  } const stones[] = {{0, 0, 0, 1000},   {1, 100, 0, 1012}, {2, 70, 30, 1021},
                      {3, 50, 50, 1300}, {4, 40, 60, 4600}, {5, 20, 80, 46000}};
  pb::equip::onGetEnchStoneList::Stone message;
  message.set_level(3);
  for (const auto& [prefix, ratio, cost, pride] : stones) {
    message.set_prefix(prefix);
    Vo_Fumoshi_Class stone;
    stone.Update(message);
    EXPECT_EQ(stone.GetRatio(), ratio);
    EXPECT_EQ(stone.GetCost(), cost);
    EXPECT_EQ(stone.GetPride(), pride);
    EXPECT_EQ(stone.GetPower(1001), 0);
  }
  // Twice the same attribute is listed twice and counts once.
  message.set_enchanting_rand(100);
  // At this level a rand of 100 gives 80 attack for the attribute, so a sum over both slots would
  // show 160.
  message.set_attr_two(5);
  message.set_attr_four(5);
  Vo_Fumoshi_Class stone;
  stone.Update(message);
  EXPECT_EQ(stone.GetAttrs().size(), 2u);
  EXPECT_EQ(stone.GetAllAttr().normal_attack, 80);

  message.set_level(13);
  // A stone updated directly throws for a level without a row, before it changes anything: level
  // is still 3.
  EXPECT_THROW(stone.Update(message), zarn::Error);
  EXPECT_EQ(stone.level, 3);
}

TEST_F(EquipmentTest, GemsAndRunesOfTheBag) {
  EXPECT_TRUE(Vo_Baoshi_Class(1, 1).CanInsertPos(1, 1));
  EXPECT_FALSE(Vo_Baoshi_Class(1, 1).CanInsertPos(1, 2));
  EXPECT_FALSE(Vo_Baoshi_Class(1).CanInsertPos(1, 1));
  EXPECT_FALSE(Vo_Baoshi_Class(2, 9).CanInsertPos(1, 1));
  EXPECT_EQ(Vo_Baoshi_Class(1).GetPower(), 150);
  EXPECT_EQ(Vo_Baoshi_Class(5).GetUpgradeInfo()->num, 20);
  EXPECT_EQ(Vo_Baoshi_Class(9).GetNextGem()->level, 10);
  // Level 10 is the last, so there is no next gem to return.
  EXPECT_FALSE(Vo_Baoshi_Class(10).GetNextGem());
  EXPECT_EQ(Vo_Baoshi_Class(9999).GetPower(), 0);

  pb::Stack message;
  message.set_id(3);
  Vo_Peifang_Class rune;
  // The message carries no count, and for a rune that means zero, so the 5 must not survive.
  rune.count = 5;
  rune.Update(message);
  EXPECT_EQ(rune.count, 0);
  EXPECT_EQ(rune.row->level, 3);
}
