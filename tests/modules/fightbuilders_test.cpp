/*
 * Checks that the builders in meta turn a dungeon, an interrupted battle or a raid target into the
 * right FightData. The builders take part of their input from the models, so the fixture first
 * gives the current role a mercenary, a spirit and two teams. The tests then compare the fields of
 * the FightData, or start a battle from it in the arena and look at the field.
 */
#include "modules/zhandou/shared/fightbuilders.h"

#include <gmock/gmock.h>
#include <role.pb.h>

#include "../battle/arena.h"
#include "config/fortress.h"
#include "config/kinds.h"
#include "modules/juese/juese_m.h"
#include "modules/yongbing/yongbing_m.h"
#include "valueobject/yongbing_xin_vo.h"

namespace {

struct FightBuilders : testing::Test, Arena {
  FightBuilders() {
    owner.make<RoleModel>();
    owner.make<MercenaryModel>();
    Vo_Juese_Class& role = roleModel->GetCurrentRole();
    // This replaces the whole record, so it has to come before the mercenary, the spirit and the
    // teams are added.
    role = *heroRecord();
    role.mercenarys[7] = std::make_shared<Vo_YongbingXin_Class>(1001, 1, 1);
    role.spirits[1001].Update({});
    // The 7 is the key under which the mercenary was stored above. The plunder team below has no
    // mercenary.
    role.teams[TYPE_COPY_NORMAL] = {1001, {{2, 7}}};
    role.teams[TYPE_COYP_PLUNDER] = {1001};
  }

  static Vo_Fuben_Class copyOfKind(int kind) {
    // Takes the first row of that kind. The result of the search is dereferenced unchecked, so the
    // kind must occur in the table.
    return Vo_Fuben_Class(std::ranges::find(data::copy_config(), kind, &data::CopyRow::copy_type)->id);
  }
};

TEST_F(FightBuilders, EachKindOfDungeonBringsItsOwnParts) {
  const Vo_Fuben_Class plain(1001), mystery(5011);
  const struct {
    FightData fight;
    bool companions, giant, loot, exploreLoot;
  } cases[] = {
      {meta::GetFightData(plain, 1), true, true, false, false},
      {meta::GetNewbieData(Vo_Fuben_Class(7001), 1), true, true, false, false},
      {meta::GetFightData(copyOfKind(TYPE_MAP_REWARD), 1), false, true, false, false},
      {meta::GetMysteryFightData(mystery, 1), true, false, true, false},
      {meta::GetExploreFightData(mystery, 1), false, false, false, true},
      {meta::GetArenaData(), false, false, false, false},
  };
  for (const auto& test : cases) {
    SCOPED_TRACE(&test - cases);
    EXPECT_EQ(test.fight.spirit != nullptr, test.companions);
    EXPECT_EQ(test.fight.mercenarys.size(), test.companions ? 1 : 0);
    EXPECT_EQ(test.fight.isGiant, test.giant);
    EXPECT_EQ(!test.fight.loot.empty(), test.loot);
    EXPECT_EQ(!test.fight.exploreLoot.empty(), test.exploreLoot);
    EXPECT_EQ(test.fight.map.mapName, test.fight.mapTable.at(0)->name);
    // Addresses are compared, not values: the hero on the field has to share the live role record
    // instead of a copy.
    EXPECT_EQ(Battlefield::Create(test.fight)->GetHero()->userdata.get(), &roleModel->GetCurrentRole());
  }
}

TEST_F(FightBuilders, AnInterruptedBattleComesBackAsItWas) {
  const Vo_Fuben_Class copy(1001);
  fight = meta::GetFightData(copy, copy.GetSubTotal());
  start();
  ASSERT_TRUE(field->GetBoss());
  field->GetBoss()->userdata->hp = 12;
  field->GetMonsters().at(0)->KillMySelf();
  hero().setPosition(777, 300);
  const FightData back = meta::GetRecoverFightData(copy, copy.GetSubTotal(), RecoverRecord::of(*field));
  EXPECT_EQ(back.rolePosition, (Point{777, 300}));
  // Exactly one monster was killed before the record was taken, so one fewer comes back.
  EXPECT_EQ(back.monster.size(), fight.monster.size() - 1);
  EXPECT_EQ(back.boss->vo->hp, 12);
  EXPECT_EQ(back.mercenarys, fight.mercenarys);
}

TEST_F(FightBuilders, ARaidLeavesItsTargetAsItIsAndUsesUpTheFairy) {
  PlunderTarget target;
  target.rival.set_town_level(7);
  target.rival.set_level(20);
  target.beastInfo.set_mercenary_id(1005);
  target.beastInfo.set_hp_aptitude(150);
  for (const auto& kind : data::defense()) {
    pb::Building& building = target.defenceInfo.emplace_back();
    building.set_id(kind.id);
    // The size already counts the new building, so the rows run 2, 4, 6 and no two buildings share
    // a cell.
    building.set_row(2 * static_cast<int>(target.defenceInfo.size()));
    building.set_column(2);
  }
  fight = meta::GetPlunderData(target);
  EXPECT_EQ(fight.defenceSize, 3);
  EXPECT_EQ(fight.building.at(0).vo->level, 1);
  EXPECT_EQ(fight.beast->id, 1001) << "a record without a star is no real beast";
  EXPECT_TRUE(fight.spirit);
  start();
  pass(5);
  EXPECT_EQ(field->GetBoss()->userdata, fight.beast);
  EXPECT_EQ(field->fortress().GetBrickPosition().size(), 1);
  EXPECT_EQ(field->fortress().GetTreasureBox().size(), 1);

  target.beastInfo.set_star(2);
  Vo_YongbingXin_Class card;
  card.Update(target.beastInfo, 20, {});
  // Two builds from one target must agree. If the builder wrote its scaled values back into the
  // target, the second round would differ.
  for (int again = 0; again < 2; ++again) {
    const FightData raid = meta::GetPlunderData(target);
    EXPECT_EQ(raid.beast->aptitudes.hp, 1.5);
    EXPECT_EQ(raid.beast->hp, 6 * card.maxhp);
    // The first raid had a spirit and was fought; the later ones find none.
    EXPECT_FALSE(raid.spirit);
  }
}

}  // namespace
