/*
 * Checks the territory's rules on the models alone, without a scene. Server pushes are written as
 * protobuf text and merged into ManorModel and RoleModel, and tick stands for the clock by calling
 * the model's one-second step. On top of that state the tests look at mines, finished jobs, the
 * factory's queue, prices, the upgrade window, star-ups and techs. Since pushes merge, what one
 * push sets remains for the next until it is overwritten or the model is cleared.
 */
#include <gmock/gmock.h>
#include <manor.pb.h>

#include "../support/messageof.h"
#include "../valueobject/records.h"
#include "config/fortress.h"
#include "formula/effect.h"
#include "modules/beibao/beibao_m.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/interface/windows/factorywindow.h"
#include "modules/lingdi/interface/windows/upgradeoffer.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lingdi/starups.h"
#include "modules/lueduo/lueduo_m.h"

using testing::ElementsAre;
using testing::FieldsAre;
using testing::IsEmpty;

namespace {

struct Territory : Records {
  Territory() {
    owner.make<zarn::Facade>();
    owner.make<ManorModel>();
    owner.make<RoleModel>();
    owner.make<FuncModel>();
    owner.make<BagModel>();
    // Level 4 matters below: the castle's upgrade to level 2 asks for a hero of level 5.
    pushRole("hero { id: 1001 level: 4 }");
  }

  static void push(const std::string& text) { manorModel->Update(messageOf<pb::manor::Update>(text)); }
  static void pushRole(const std::string& text) { roleModel->Update(messageOf<pb::role::Update>(text)); }
  static void tick(int seconds = 1) {
    // One call is one second of game time, so an hour takes 3600 calls.
    for (int i = 0; i < seconds; ++i) manorModel->manorCalculte();
  }
  static std::int64_t store(Manor building) { return manorModel->record(building).store; }
};

}  // namespace

TEST_F(Territory, APushChangesOnlyWhatItTells) {
  push(R"(town { level: 3 silver: 40 jewel: 7 } silver_repository { store: 60 }
          military_institute { id: 1001 level: 2 remain: 60 } magic_factory { products { id: 101 remain: 9 } })");
  // A level or remain of -1 means unchanged, while silver 0 is a real value. Jewel isn't named, so
  // it keeps its 7.
  push(R"(town { level: -1 silver: 0 } military_institute { id: 1001 level: -1 remain: -1 }
          military_institute { id: 1003 level: 1 })");
  EXPECT_EQ(manorModel->getCastleLevel(), 3);
  // The town holds 0 now, and the 60 come from the repository, which this push didn't mention.
  EXPECT_EQ(manorModel->allSilver(), 60);
  EXPECT_EQ(manorModel->allJewel(), 7);
  EXPECT_EQ(manorModel->tech(1001).level, 2);
  EXPECT_EQ(manorModel->tech(1001).remain, 60);
  EXPECT_EQ(manorModel->getDamnTimeAll(), 9);

  // A factory that is named without products has an empty queue. The push before didn't name the
  // factory at all, and so left the queue alone.
  push("magic_factory { level: 1 }");
  EXPECT_THAT(manorModel->products(), IsEmpty());

  manorModel->SetIsInitManor(true);
  manorModel->SetIsInManor(false);
  manorModel->clear();
  EXPECT_EQ(manorModel->tech(1001).level, 0);
  EXPECT_FALSE(manorModel->GetIsInitManor());
  EXPECT_FALSE(manorModel->GetIsInManor());
}

TEST_F(Territory, MinesFillAtWholeSecondsUpToTheirCapacity) {
  push(R"(silver_mineral { level: 1 } element_mineral { level: 8 store: 9999 }
          jewel_mineral { level: 1 remain: 1800 })");
  tick(3600);
  // 450 in 3600 seconds is one every 8 seconds.
  EXPECT_EQ(store(Manor::GoldMiner), 450);
  // The store was pushed at 9999, far above what the mine can hold, and is cut to its capacity.
  EXPECT_EQ(store(Manor::ElementMiner), 1680);
  // Production falls on the multiples of 8. From second 1800 to second 3600, both included, there
  // are 226 of them, one more than half of 450.
  EXPECT_EQ(store(Manor::JewelMiner), 226);  // from the second in which its upgrade ended

  for (const auto& [held, fill] :
       {std::pair{49, MineFill::low}, {50, MineFill::collectable}, {2500, MineFill::full}}) {
    // Only the store is pushed, so the mine keeps its level 1. The values sit on the borders: 49
    // is too little to collect, 50 is enough and 2500 is full.
    push(zarn::format("silver_mineral { store: %d }", held));
    EXPECT_EQ(manorModel->CollectCoinOrNot(Manor::GoldMiner), fill) << held;
  }
}

TEST_F(Territory, EveryTimerIsReportedOnce) {
  push(R"(town { level: 1 remain: 3 } silver_mineral { level: 1 remain: 3 } training { level: 1 remain: -1 }
          plunder_institute { id: 201 remain: 3 } jewel_mineral { level: 1 remain: 4 } smithy { remain: 0 })");
  pushRole("spirits { id: 1002 level: 0 remain: 3 }");
  tick();
  // After one second the timers of 3 stand at 2, and nothing is due.
  EXPECT_THAT(manorModel->takeFinishedJobs(), IsEmpty());
  tick();
  // They stand at 1 now, which already counts as finished. The jewel mine started at 4 and isn't
  // due yet; training with -1 and the smithy with 0 had no timer running and don't appear.
  EXPECT_THAT(manorModel->takeFinishedJobs(),
              ElementsAre(ManorJob{"spirit", 1002}, ManorJob{"town"}, ManorJob{"plunder_institute", 201},
                          ManorJob{"silver_mineral"}));
  pushRole("magics { id: 101 remain: 2 } magics { id: 102 remain: 2 }");
  tick(3);                                  // nobody asks in the last seconds, as in the background
  pushRole("magics { id: 102 level: 1 }");  // its end has been heard of
  // Jobs that ended unasked are kept until someone takes them. Magic 102 is missing because the
  // push of its new level has settled it.
  EXPECT_THAT(manorModel->takeFinishedJobs(), ElementsAre(ManorJob{"magic", 101}, ManorJob{"jewel_mineral"}));
  EXPECT_THAT(manorModel->takeFinishedJobs(), IsEmpty());

  // Until the server tells the new level, the price of the next one isn't known.
  tick(11);
  EXPECT_TRUE(manorModel->GetIsUpgrading(Manor::Castle));
  push("town { level: 2 remain: 0 }");
  EXPECT_FALSE(manorModel->GetIsUpgrading(Manor::Castle));

  // The flag can also be set without a countdown; the building then counts as upgrading, but no
  // job is reported for it.
  manorModel->SetIsUpgrading(Manor::Skill);
  EXPECT_TRUE(manorModel->GetIsUpgrading(Manor::Skill));
  EXPECT_THAT(manorModel->takeFinishedJobs(), IsEmpty());
}

TEST_F(Territory, TheFactoryReportsEachPieceAndInsistsOnTheLast) {
  push("magic_factory { products { id: 101 remain: 3600 } products { id: 102 remain: 2100 } }");
  std::vector<int> seconds;
  // The check comes before the tick, so second is the number of ticks done so far.
  for (int second = 0; second <= 3602; ++second, tick())
    if (manorModel->takeFinishedProduct() == 101) seconds.push_back(second);
  // A piece takes 1800 seconds, so 3600 make two pieces. The first is reported once, the last
  // again every second.
  EXPECT_THAT(seconds, ElementsAre(1800, 3600, 3601, 3602));
  // Product 101 has used up its time, and the 2100 of product 102 are untouched: it waits for its
  // turn.
  EXPECT_EQ(manorModel->getDamnTimeAll(), 2100);
}

TEST_F(Territory, QueueRowsKeepTheirPositions) {
  push(R"(magic_factory { products { id: 101 remain: 3601 } products { id: 999 remain: 5 }
                          products { id: 101 remain: 3600 } })");
  // 3601 seconds at 1800 a piece are three pieces, with 1 second left for the current one. 3600
  // are two, and the current one has its full 1800, not 0. The unknown product 999 gets no row but
  // keeps position 2, so the next row is 3.
  EXPECT_THAT(GetMagicProducts(),
              ElementsAre(FieldsAre(1, 101, 3, 1800, 1), FieldsAre(3, 101, 2, 1800, 1800)));
}

TEST_F(Territory, ThePriceColumnDecidesTheCurrency) {
  for (const ManorNames& names : kManors) funcModel->SetFuncSwitch(names.function);
  const struct {
    const char* holdings;
    Manor building;
    bool can;
  } cases[] = {{"silver: 300 jewel: 0", Manor::GoldMiner, true},
               {"silver: 299 jewel: 9999", Manor::GoldMiner, false},
               {"silver: 0 jewel: 300", Manor::GoldRepository, true},
               {"silver: 9999 jewel: 299", Manor::GoldRepository, false},
               {"silver: 9999 jewel: 9999", Manor::Castle, false},  // the hero is too low
               {"silver: 9999 jewel: 9999", Manor::HeroAltar, false}};
  // The gold mine costs 300 silver and its repository 300 jewels. One short of the price fails,
  // however much there is of the other currency.
  for (const auto& c : cases) {
    push(zarn::format("town { level: 1 %s }", c.holdings));
    EXPECT_EQ(manorModel->CheckCanUpgrade(c.building), c.can) << namesOf(c.building).key << c.holdings;
  }
  push("silver_repository { remain: 5 }");  // its table has no time
  EXPECT_FALSE(manorModel->manorProgressCount(Manor::GoldRepository));
}

TEST_F(Territory, TheUpgradeWindowSaysWhatIsPossible) {
  using enum UpgradeOffer::State;
  const struct {
    const char* pushed;
    Manor building;
    UpgradeOffer::State state;
    const char *title, *action;
    int price;
  } cases[] = {
      {"town { level: 1 }", Manor::Castle, blocked, "确定升级至2级吗？", "角色等级5级才可以升级", 3000},
      {"town { level: 10 }", Manor::Castle, closed, "已经满级", "你已升到最高级了", 0},
      {"town { level: 1 }", Manor::GoldMiner, ready, "金矿", "解锁", 300},
      {"town { level: 1 }", Manor::ElementMiner, blocked, "精华矿", "城堡等级2级才可以解锁", 1500},
      {"town { level: 3 } silver_repository { level: 2 }", Manor::GoldRepository, ready, "确定升级至3级吗？",
       "升级", 5000},
      {"town { level: 1 } training { level: 1 }", Manor::Skill, blocked, "确定升级至2级吗？",
       "城堡等级2级才可以升级", 2500},
      {"town { level: 2 }", Manor::SoulAlter, blocked, "你确定解锁进阶所吗?", "城堡等级3级才可解锁", 4700},
      {"advance_institute { level: 8 }", Manor::SoulAlter, closed, "进阶所", "已经达到最高等级", 0},
      {"town { level: 9 } magic_factory { level: 1 products { id: 101 remain: 5 } }", Manor::DamnFactory,
       closed, "你确定升至2级吗?", "生产中不能升级", 400000},
      {"town { level: 9 } spirit_temple { level: 3 }", Manor::Elves, ready, "Lv.3精灵圣堂", "升级", 72000},
  };
  for (const auto& c : cases) {
    // Pushes merge, so without this the levels of one case would leak into the next. The hero
    // lives in RoleModel and stays at level 4.
    manorModel->clear();
    push(c.pushed);
    const UpgradeOffer offer = upgradeOffer(c.building);
    EXPECT_THAT(std::tie(offer.state, offer.title, offer.action, offer.price.amount),
                FieldsAre(c.state, c.title, c.action, c.price))
        << namesOf(c.building).key << c.pushed;
  }

  // This comes on top of the last case, without a clear; the castle goes from level 9 down to 2.
  push("town { level: 2 } advance_institute { level: 1 }");
  EXPECT_EQ(upgradeOffer(Manor::Castle).unlocks.size(), 4U);
  EXPECT_EQ(upgradeOffer(Manor::SoulAlter).unlocks.size(), 4U);
  // The mine isn't unlocked, so its present values are 0. The 2500 is the store at which the level
  // 1 mine counted as full above.
  EXPECT_THAT(upgradeOffer(Manor::GoldMiner).gauges,
              ElementsAre(FieldsAre(testing::_, 0, 2500, 100000, true, false),
                          FieldsAre(testing::_, 0, 500, 15000, true, true)));
}

TEST_F(Territory, OneStarUpRunsAtATime) {
  using enum StarUpItem::State;
  // The items hold only a kind and an id. Their state is worked out from the models at each call,
  // so these constants follow the pushes below.
  const StarUpItem pillar{StarUpItem::Kind::magic, 101}, ice{StarUpItem::Kind::spirit, 1002};
  EXPECT_EQ(ice.state(), locked);
  EXPECT_EQ(ice.GetUnlockDest(), "精灵圣堂2级解锁");

  pushRole("magics { id: 101 level: 0 } spirits { id: 1002 level: 5 }");
  push("advance_institute { level: 4 } town { silver: 20000 }");
  EXPECT_EQ(ice.state(), top);
  // At the top the next star stays at 5 and doesn't run past the table.
  EXPECT_EQ(ice.nextStar(), 5);
  // The magic needs an institute of level 5, and one level less holds it back even though the
  // silver is there.
  EXPECT_EQ(pillar.state(), instituteLow);
  push("advance_institute { level: 5 }");
  EXPECT_EQ(pillar.state(), ready);
  EXPECT_TRUE(pillar.cost(1).isAffordable());
  EXPECT_THAT(pillar.effectText(3), testing::HasSubstr("4000"));

  pushRole("magics { id: 101 remain: 9 } spirits { id: 1004 level: 1 remain: 9 }");
  // Both records were given a remaining time, but a single job counts as running, here the
  // spirit's, and the magic has to wait for it.
  EXPECT_EQ(StarUpItem::running()->job(), (ManorJob{"spirit", 1004}));
  EXPECT_EQ(pillar.state(), waiting);
}

TEST_F(Territory, TechsServeTheFortressAndTavernLevelsUnlockMercenaries) {
  // A research that was only begun, or was cancelled, stays at level 0.
  push(R"(military_institute { id: 1001 level: 2 } military_institute { id: 1008 level: 0 remain: 60 }
          plunder_institute { id: 202 level: 0 } mercenary_tavern { level: 3 })");
  EXPECT_EQ(PlunderModel::GetPlunderExtraTime(), 0);
  // Level 0 gives no bonus and no record, even while its 60 seconds are running.
  EXPECT_EQ(manorModel->GetMilitaryTech(ID_ARROW), 0);
  EXPECT_FALSE(manorModel->CreateMilitaryVo(ID_ARROW));
  push("military_institute { id: 1008 level: 3 }");
  EXPECT_EQ(manorModel->GetMilitaryTech(ID_ARROW), formula::military_duraction(3, 1008));
  // The lookup by building is static and asks for no research: tech 1003 was never pushed. A
  // building without a tech gives null.
  EXPECT_EQ(ManorModel::CreateMilitaryVoByBuildId(ID_BRICK)->id, 1003);
  EXPECT_FALSE(ManorModel::CreateMilitaryVoByBuildId(ID_STAB));

  // The order is part of the check, and it isn't sorted by id.
  EXPECT_THAT(manorModel->getMercenaryId(), ElementsAre(1002, 1003, 1001));
  EXPECT_FALSE(manorModel->IsMercenaryLock(1008));
}
