/*
 * Builds battle units from the shipped tables and checks the numbers that come out. A unit finds
 * its row through the id and level given to a constructor or through a protobuf message passed to
 * an update method, and figures such as attack rate, zoom and hp are worked out from that row,
 * with the owner's techs where they count. The expected constants are tied to the shipped data and
 * have to follow a change there.
 */
#include <common.pb.h>
#include <role.pb.h>

#include "config/fortress.h"
#include "records.h"
#include "valueobject/guaiwu_vo.h"
#include "valueobject/jianzhu_vo.h"
#include "valueobject/jingling_vo.h"
#include "valueobject/kapai_vo.h"
#include "valueobject/korrin_vo.h"

using UnitTest = Records;

TEST_F(UnitTest, MonstersGrowWithTheirZoom) {
  const data::MonsterAttrRow *boss = nullptr, *other = nullptr;
  // Ends with the last boss row and the last ordinary row. The table must hold both kinds, since
  // both pointers are dereferenced next.
  for (const auto& row : data::monster_attr_config()) (row.isboss ? boss : other) = &row;
  const Vo_Guaiwu_Class leader(1002, boss->id), follower(1002, other->id);
  EXPECT_TRUE(leader.isboss && leader.IsHeadShot());
  EXPECT_FALSE(follower.isboss || follower.IsHeadShot());
  EXPECT_EQ(leader.attack_range, leader.row->attack_range * boss->zoom / 100.0);
  EXPECT_EQ(leader.hp, boss->hp);
  EXPECT_EQ(leader.getHpPercent(), 100);
  EXPECT_NE(leader.GetSkillByIndex(1), nullptr);
}

TEST_F(UnitTest, WhoHasNoBodyRowGetsTheUsualOne) {
  struct Stranger : BattleUnit {
    Stranger() { takeBody("nobody knows", 50); }
  };
  const Stranger stranger;
  EXPECT_EQ(stranger.avatarInfo.width, 50);
  EXPECT_EQ(stranger.avatarInfo.height, 65);
  EXPECT_EQ(stranger.GetAvatarWeight(), 19615);
  EXPECT_EQ(stranger.GetSkillSoundId(0), 0);
  EXPECT_EQ(stranger.GetSkillByIndex(1), nullptr);
}

TEST_F(UnitTest, BuildingsAreStrengthenedByTheirOwnersTechs) {
  pb::Building message;
  message.set_id(ID_ARROW);
  message.set_level(9);
  Vo_Jianzhu_Class tower;
  // Level 9 lies beyond what this building reaches: after the update it stands at 4, the number
  // GetMaxLevel gives.
  tower.Update(message);
  EXPECT_EQ(tower.level, 4);
  EXPECT_EQ(tower.GetMaxLevel(), 4);
  EXPECT_EQ(tower.attack_rate, tower.attr->attack_rate);

  formula::MilitaryTechs techs;
  techs.levels = {{1008, 2}, {1006, 4}};
  const double untaught = Vo_Jianzhu_Class(ID_ARROW).attack_rate;
  // Built twice from the same row: if the first tower wrote its reduced rate back into the table,
  // the second would be short by 0.4 instead of 0.2.
  for (int i = 0; i < 2; ++i)
    EXPECT_DOUBLE_EQ(Vo_Jianzhu_Class(ID_ARROW, 1, techs).attack_rate, untaught - 0.2);
  techs.levels[1008] = 8;  // takes off all of the half second
  EXPECT_GT(Vo_Jianzhu_Class(ID_ARROW, 1, techs).attack_rate, 0);

  EXPECT_EQ(Vo_Jianzhu_Class(ID_SPRING_TRAP, 1, techs).GetAntiVisibleRatio(), 12);
  EXPECT_EQ(tower.GetAntiVisibleRatio(), 1);
  EXPECT_EQ(Vo_Jianzhu_Class(ID_FREEZEN_TRAP).GetBuffLevel(), 1);
  // A tech listed at level 0 counts as not learned, which shows as a buff level of -1.
  techs.levels[1001] = 0;  // it was only begun
  EXPECT_EQ(Vo_Jianzhu_Class(ID_SPIDER, 1, techs).GetBuffLevel(), -1);
}

TEST_F(UnitTest, SpiritsShootByTheirStars) {
  pb::role::Update::Spirit message;
  message.set_id(1001);
  message.set_level(2);
  message.set_remain(60);
  Vo_Jingling_Class spirit;
  spirit.Update(message);
  EXPECT_EQ(spirit.GetSkillAttack(spirit), 1200);
  EXPECT_DOUBLE_EQ(spirit.GetFireBuffOdds(), 0.16);
  EXPECT_EQ(spirit.GetDescAll(), "射出毒弹，造成1200点伤害，有16.00%几率使普通敌人中毒");
  EXPECT_EQ(spirit.zoom, 85);
  spirit.AddSp(10);
  EXPECT_EQ(spirit.sp, 0);

  // An unset protobuf number reads as 0, and the update has to write that over the former 60.
  message.clear_remain();
  spirit.Update(message);
  EXPECT_EQ(spirit.remain, 0);
}

TEST_F(UnitTest, BeastCards) {
  const Vo_Kapai_Class card(1004, 3);
  EXPECT_EQ(card.hp, 18000);
  EXPECT_EQ(card.normal_attack, 480);
  EXPECT_EQ(card.row->hp_aptitude, 1.39);
}

TEST_F(UnitTest, TheGiantStartsWithItsHero) {
  pb::Hero message;
  message.set_id(1001);
  message.set_level(10);
  Vo_Juese_Class hero;
  hero.UpdateHero(message);
  Vo_Korrin_Class giant(hero, 3);
  EXPECT_EQ(giant.zoom, 112);
  EXPECT_EQ(giant.dressup->id, 1013);
  EXPECT_EQ(giant.maxhp, 570);
  EXPECT_EQ(giant.level, 1);
  EXPECT_NE(giant.GetSkillByIndex(4), nullptr);
  EXPECT_EQ(Vo_Korrin_Class(hero).zoom, 84);
  EXPECT_EQ(Vo_Korrin_Class(hero, 0).dressup, nullptr);

  // With the doubled skill attack an ordinary target takes 58 and a boss half of that, 29.
  giant.skill_attack *= 2;
  BattleUnit target;
  EXPECT_EQ(giant.GetSkillAttack(target), 58);
  target.isboss = true;
  EXPECT_EQ(giant.GetSkillAttack(target), 29);
}
