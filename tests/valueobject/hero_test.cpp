/*
 * Follows a hero from message to battle: how level, badge, equipment and grades make up attributes
 * and power, how partial updates merge into the state held, and how talents come and go. Expected
 * values are written as sums where several sources mix, which shows the order in which rates and
 * rounding apply. The last test gets the same kind of figures from a message alone, without a hero
 * object.
 */
#include <common.pb.h>
#include <role.pb.h>

#include "config/kinds.h"
#include "records.h"
#include "valueobject/juese_vo.h"
#include "valueobject/spare/formula_adapt.h"
#include "valueobject/yongbing_vo.h"
#include "valueobject/yongbing_xin_vo.h"

class HeroTest : public Records {
 protected:
  // The badge field is always set, even to 0, so these messages also take off a badge that the
  // hero wore before.
  static pb::Hero heroAt(int level, int badge = 0) {
    pb::Hero message;
    message.set_id(1001);
    message.set_level(level);
    message.set_badge_id(badge);
    return message;
  }

  Vo_Juese_Class hero;
};

// Nine levels above the first give 18 strength, which adds to attack: 30 + 18 = 48. The badge
// multiplies strength and then the whole: (30 + 18 * 1.2) * 1.2 = 61.92, rounded to 62. Power
// stays 292, so it leaves the badge out.
TEST_F(HeroTest, LevelAndBadgeMakeItStrong) {
  struct {
    int level, badge;
    double strength, will, normal_attack, skill_attack, normal_defence, skill_defence, maxhp, crit, power;
  } const heroes[] = {
      {1, 0, 0, 0, 30, 15, 20, 10, 300, 0, 117},
      {10, 0, 18, 9, 48, 29, 29, 19, 570, 9, 292},
      {10, 1, 21.6, 10.8, 62, 37, 37, 25, 749, 13, 292},
  };
  // One hero takes all the rows in turn, so a value left over from an earlier row would show.
  for (const auto& expected : heroes) {
    hero.UpdateHero(heroAt(expected.level, expected.badge));
    EXPECT_DOUBLE_EQ(hero.strength, expected.strength);
    EXPECT_DOUBLE_EQ(hero.will, expected.will);
    EXPECT_EQ(hero.normal_attack, expected.normal_attack);
    EXPECT_EQ(hero.skill_attack, expected.skill_attack);
    EXPECT_EQ(hero.normal_defence, expected.normal_defence);
    EXPECT_EQ(hero.skill_defence, expected.skill_defence);
    EXPECT_EQ(hero.maxhp, expected.maxhp);
    EXPECT_EQ(hero.hp, expected.maxhp);
    EXPECT_EQ(hero.crit, expected.crit);
    EXPECT_EQ(hero.power, expected.power);
    EXPECT_EQ(hero.sp, 200);
  }
}

TEST_F(HeroTest, EquipmentCountsWithTheGradesAndTheBadge) {
  pb::Hero message = heroAt(1, 1);
  message.add_giant_evaluate(3003);  // equipment 10 percent
  message.add_giant_evaluate(4005);  // gems 20 percent
  message.add_giant_evaluate(1005);  // stones 20 percent
  pb::Equip& weapon = *message.add_equips();
  weapon.set_id(105);
  weapon.set_normal_attack_rand(1);
  auto* ruby = weapon.add_holes();
  ruby->set_gem_id(1);
  ruby->set_pos(1);
  weapon.set_ench_stone_level(3);
  weapon.set_enchanting_rand(50);
  weapon.set_attr_one(5);  // normal attack, 40
  weapon.set_attr_two(1);  // strength, 21.33
  hero.UpdateHero(message);

  // The stone's 21.33 is cut to 21 before the rates apply, once for the grade of stones and once
  // for the badge.
  const double strength = 21 * 1.2 * 1.2;
  EXPECT_DOUBLE_EQ(hero.strength, strength);
  // Each source has its own grade, and the badge multiplies the sum before one rounding at the
  // end: 226.84 * 1.2 = 272.208 gives 272.
  EXPECT_EQ(hero.normal_attack, std::floor((30 + strength + 26 * 1.1 + 75 * 1.2 + 40 * 1.2) * 1.2 + 0.5));

  // The equipment grade enters twice, so the piece comes to 97 * 1.21 = 117.37, while the gem
  // comes to 180.
  const double piece = (2 * 26 + 3 * 15) * 1.1 * 1.1, gem = 150 * 1.2;
  // Stones are rounded on their own, 300.8 to 301, before they join the total: 117.37 + 180 + 301
  // gives 598.
  const double stone = std::floor((2 * 40 + 8 * 8000 / 375.0) * 1.2 + 0.5);
  EXPECT_EQ(hero.GetPowerOfKind(POWER_ALLEQUIP), std::floor(piece + gem + stone + 0.5));
  EXPECT_EQ(hero.GetPowerOfKind(POWER_ALLEQUIP_BASE), std::floor(piece + 0.5));
  EXPECT_EQ(hero.GetPowerOfKind(POWER_ALLENCHANT), stone);
  // Asked for alone, gems count without their grade: 150, not the 180 that goes into the total.
  EXPECT_EQ(hero.GetPowerOfKind(POWER_ALLGEM), 150);
  EXPECT_EQ(hero.GetPowerOfKind(POWER_ALLSKILL), 0);
  EXPECT_EQ(hero.power, 117 + hero.GetPowerOfKind(POWER_ALLEQUIP));
}

TEST_F(HeroTest, AMessageChangesWhatItCarriesAndNoMore) {
  pb::role::Update push;
  push.set_gold(500);
  // A zero that is set must be taken over, unlike a field left out.
  push.set_energy(0);
  // A negative remainder is stored as 0.
  push.mutable_protected_()->set_remain(-1);
  push.mutable_protected_()->set_cdtime(300);
  // The spirit without a row is skipped and the one after it is still taken in.
  auto* unknown = push.add_spirits();
  unknown->set_id(999);
  auto* spirit = push.add_spirits();
  spirit->set_id(1001);
  spirit->set_level(2);
  push.mutable_hero()->set_id(1003);
  push.mutable_hero()->set_level(5);
  hero.Update(push);
  EXPECT_EQ(hero.gold, 500);
  EXPECT_EQ(hero.energy, 0);
  EXPECT_EQ(hero.military_exploit, 5);
  EXPECT_EQ(hero.protected_.remain, 0);
  EXPECT_EQ(hero.protected_.cdtime, 300);
  EXPECT_EQ(hero.spirits.size(), 1u);
  EXPECT_EQ(hero.name, "圣法师");
  EXPECT_FALSE(hero.IsMale());

  pb::Hero later;
  // Has no id and no level; the hero keeps both from the push.
  later.set_exp(10);
  hero.UpdateHero(later);
  EXPECT_EQ(hero.level, 5);
  EXPECT_EQ(hero.exp, 10);

  // What kind of hero it is stays settled.
  hero.UpdateHero(heroAt(5));
  EXPECT_EQ(hero.name, "圣法师");
  // The icon follows the new id 1001 although the name stays.
  EXPECT_EQ(hero.GetIcon(), data::hero_base().find(1001)->icon);
}

// Slots count from 1 in the order of the hero's row, not of the message: the one skill learnt here
// is second in the row, so slot 2 holds it and slot 1 gives null. Slot 0 has no sound and yields
// 0.
TEST_F(HeroTest, SkillsAndSoundsGoByTheirSlots) {
  pb::Hero message = heroAt(1);
  const int second = data::hero_base().find(1001)->skills.at(1);
  message.add_skills()->set_id(second);
  message.mutable_skills(0)->set_level(21);
  hero.UpdateHero(message);
  EXPECT_EQ(hero.GetSkillByIndex(1), nullptr);  // not learnt
  EXPECT_EQ(hero.GetSkillByIndex(2)->id, second);
  EXPECT_EQ(hero.power, 117 + 460);
  EXPECT_EQ(hero.GetSkillSoundId(2), 2009);
  EXPECT_EQ(hero.GetAttackSoundId(1), 2004);
  EXPECT_EQ(hero.GetSkillSoundId(0), 0);
}

TEST_F(HeroTest, LimitsByLevelAndVip) {
  hero.UpdateHero(heroAt(85));
  EXPECT_EQ(hero.GetMaxExp(), 20560);
  // Purchases stop growing at some point: vip 12 gets the same 11 as vip 10.
  for (const auto& [vip, purchases] : std::map<int, int>{{0, 1}, {10, 11}, {12, 11}}) {
    hero.vip = vip;
    EXPECT_EQ(hero.GetMaxBuyEnery(), purchases);
  }
}

// Talents change the live attributes directly, so they pile up until Refresh computes them anew
// from the hero's level and gear.
TEST_F(HeroTest, TalentsLastForOneBattle) {
  hero.UpdateHero(heroAt(10));
  hero.RefreshTalent(10, 8);
  EXPECT_EQ(hero.tenacity, 10);
  EXPECT_EQ(hero.resist, 10);
  // Raises the maximum and the current hp together, from 570 to 670.
  hero.RefreshTalent(100, 5);
  EXPECT_EQ(hero.maxhp, 670);
  EXPECT_EQ(hero.hp, 670);
  hero.hp = 600;
  // Healing stops at the maximum: 600 + 500 ends at 670.
  hero.RefreshTalent(500, 17);
  EXPECT_EQ(hero.hp, 670);

  hero.AddSp(-50);
  // From 150 a gain of 500 stops at 200.
  hero.AddSp(500);
  EXPECT_EQ(hero.sp, 200);
  hero.RefreshTalent(40, 11);
  hero.AddSp(2);
  EXPECT_EQ(hero.sp, 240);  // a gain takes nothing away

  hero.RestoreHpSp();
  EXPECT_EQ(hero.revise, 50);
  // RestoreHpSp has set revise to 50, and Refresh puts it back to 0 and maxhp back to 570.
  hero.Refresh();
  EXPECT_EQ(hero.maxhp, 570);
  EXPECT_EQ(hero.maxsp, 200);
  EXPECT_EQ(hero.revise, 0);
}

TEST_F(HeroTest, ItsMercenariesFightAndRecover) {
  auto card = std::make_shared<Vo_YongbingXin_Class>(1001, 10, 2);
  hero.mercenarys[77] = card;
  // Slot 3 names mercenary 78, whom the hero doesn't own, so the played list skips it.
  hero.teams[TYPE_COPY_NORMAL].mercenarys = {{2, 77}, {3, 78}};
  EXPECT_EQ(hero.GetPlayedMercenary(TYPE_COPY_NORMAL), std::vector<std::shared_ptr<Mercenary>>{card});
  EXPECT_TRUE(hero.GetPlayedMercenary(TYPE_COYP_PLUNDER).empty());
  EXPECT_EQ(hero.GetPlayedSpirit(TYPE_COPY_NORMAL), nullptr);

  const double crit = card->crit;
  card->hp = 0;
  // The extra crit must be gone after RestoreHpSp, which refills hp and undoes talents on the
  // cards as well.
  card->RefreshTalent(30, 6);
  hero.RestoreHpSp();
  EXPECT_EQ(card->hp, card->maxhp);
  EXPECT_EQ(card->crit, crit);
}

TEST_F(HeroTest, AServerReckonsByTheMessageAlone) {
  const Attributes first = calculate_role_attr(heroAt(1));
  EXPECT_EQ(first.hp, 300);
  EXPECT_EQ(first.normal_attack, 30);
  // Ten levels above the first: hp 300 + 10 * 30 = 600, attack 30 + 10 * 2 = 50.
  const Attributes later = calculate_role_attr(heroAt(11));
  EXPECT_EQ(later.hp, 600);
  EXPECT_EQ(later.maxhp, 600);
  EXPECT_EQ(later.normal_attack, 50);
  EXPECT_EQ(later.skill_attack, 30);
  EXPECT_EQ(later.crit, 10);
  EXPECT_EQ(later.normal_defence, 30);
  EXPECT_EQ(later.skill_defence, 20);
  // 30 * 1.05 = 31.5 is rounded down.
  EXPECT_EQ(calculate_role_attr(heroAt(1, 3)).normal_attack, 31);
  // Agrees with the power that the hero object reaches at level 10.
  EXPECT_EQ(calculate_role_power_new(heroAt(10)), 292);
}
