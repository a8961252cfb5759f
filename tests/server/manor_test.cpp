/*
 * Sends building, mining, magic and spirit requests to a rich player's manor and checks the
 * status, the price and what is left behind. The fixture fills the purse, the base class carries
 * the requests, `pass` lets time go by, and `spent` measures the remaining wealth against the
 * opening amounts, which must therefore agree with the constructor.
 */
#include "bag.h"
#include "rules.h"

namespace {

struct ManorRules : Rules {
  ManorRules() {
    set("role.hero.level=60 role.gold=100000 manor.town.level=9 manor.town.silver=1000000 "
        "manor.town.jewel=1000000");
  }

  // Moves the player's last sighting back instead of the clock; the empty change then makes the
  // game work off the time that seems to have gone by.
  void pass(int seconds) {
    player->seen -= seconds;
    game->change([] {});
  }
  const pb::manor::Update& manor() { return player->manor(); }
  std::int64_t spent(const char* currency) {
    return (currency == std::string("gold") ? 100000 : 1000000) - wealth(*player, currency);
  }
};

}  // namespace

TEST_F(ManorRules, RefusesWhatAPlayerMayNotDo) {
  const struct {
    const char *state, *request, *fields;
    int status;
  } cases[] = {
      {"role.gold=0", "manor.Upgrade", "name=palace", status::INVALID_MANOR},
      {"manor.town.level=1", "manor.Upgrade", "name=element_mineral", status::TOWN_LEVEL_LOW},
      {"manor.town.level=1 role.hero.level=4", "manor.Upgrade", "name=town", status::NOT_ENOUGH_ROLE_LEVEL},
      {"manor.smithy.level=7", "manor.Upgrade", "name=smithy", status::NOT_EXIST_LEVEL},
      {"manor.town.silver=299", "manor.Upgrade", "name=silver_mineral", status::NOT_ENOUGH_SILVER},
      {"manor.town.jewel=299", "manor.Upgrade", "name=silver_repository", status::NOT_ENOUGH_JEWEL},
      {"role.cur_activity=0", "manor.Upgrade", "name=silver_mineral", status::NOT_ENOUGH_ACTIVITY},
      {"manor.silver_mineral.remain=9", "manor.Upgrade", "name=silver_mineral", status::IN_UPGRADING},
      {"manor.silver_mineral.remain=9", "manor.FinishUpgrade", "name=silver_mineral", status::BEFORE_TIME},
      {"manor.silver_mineral.remain=9 role.gold=0", "manor.QuickenUpgrade", "name=silver_mineral",
       status::NOT_ENOUGH_GOLD},
      {"role.gold=9", "manor.CancelUpgrade", "name=town", status::UPGRADING_FINISHED},
      {"role.gold=0", "manor.Upgrade", "name=plunder_institute sub_id=1001", status::NOT_EXIST_TECHID},
      {R"({"manor": {"plunder_institute": [{"id": 202, "remain": 5}]}})", "manor.Upgrade",
       "name=plunder_institute sub_id=201", status::NOT_ALLOW_MULTI_UPGRADE},
      {"role.gold=0", "manor.GatherElement", "opcode=9", status::INVALID_MANOR},
      {"role.gold=0", "manor.ProductMagic", "magic_id=101", status::UNLOCK_MAGIC_ID},
      {"role.gold=0", "manor.CancelProductMagic", "product_id=1", status::NOT_EXIST_PRODUCT_ID},
      {"role.gold=0", "manor.SpiritUnlock", "sub_id=1001", status::UNLOCK_SPIRIT_ID},
      {"role.gold=0", "manor.Upgrade", "name=spirit sub_id=1001", status::UNLOCK_SPIRIT_ID},
      {R"({"role": {"magics": [{"id": 101}]}})", "manor.Upgrade", "name=magic sub_id=101",
       status::ADVANCE_INSTITUTE_LEVEL_LOW},
  };
  const Parts before = player->parts;
  for (const auto& c : cases) {
    // Each row is laid over the starting parts, so that a lowered level or a running upgrade does
    // not reach the next row.
    player->parts = before;
    set(c.state);
    EXPECT_EQ(ask(c.request, c.fields), c.status) << c.request << " " << c.fields;
  }
}

TEST_F(ManorRules, AnUpgradeHoldsAnActionPointUntilItEnds) {
  ASSERT_EQ(ask("manor.Upgrade", "name=silver_mineral"), status::SUCCESS);
  EXPECT_EQ(player->role().cur_activity(), 1);
  ASSERT_EQ(ask("manor.CancelUpgrade", "name=silver_mineral"), status::SUCCESS);
  // A cancel does not give everything back: 150 silver stay lost although the level remains 0.
  EXPECT_EQ(spent("silver"), 150);
  EXPECT_EQ(manor().silver_mineral().level(), 0);

  ask("manor.Upgrade", "name=silver_mineral");
  // One second before the minute is over the finish is already accepted, and its repeat succeeds
  // without adding a second level.
  pass(59);
  ASSERT_EQ(ask("manor.FinishUpgrade", "name=silver_mineral"), status::SUCCESS);
  EXPECT_EQ(ask("manor.FinishUpgrade", "name=silver_mineral"), status::SUCCESS);
  EXPECT_EQ(manor().silver_mineral().level(), 1);

  ask("manor.Upgrade", "name=smithy");  // takes no time
  EXPECT_EQ(manor().smithy().level(), 2);
  EXPECT_EQ(player->role().cur_activity(), 2);
}

TEST_F(ManorRules, AMineFillsFromTheEndOfItsUpgrade) {
  ask("manor.Upgrade", "name=silver_mineral");
  pass(60 + 3600);
  EXPECT_EQ(manor().silver_mineral().store(), 500);
  // The minute of building yielded nothing and the hour after it 500. A further day at that rate
  // would make 12500, but the gathering brings in 2500 and still empties the mine.
  pass(86400);
  ASSERT_EQ(ask("manor.GatherSilver", "opcode=7"), status::SUCCESS);
  EXPECT_EQ(manor().silver_repository().store(), 2500);
  EXPECT_EQ(manor().silver_mineral().store(), 0);
}

TEST_F(ManorRules, TheQueueHoldsFourBatchesAndDeliversPieceByPiece) {
  set(R"({"role": {"magics": [{"id": 101}, {"id": 102}]}})");
  for (const int magic : {101, 101, 102, 101, 102})
    ASSERT_EQ(ask("manor.ProductMagic", "magic_id=" + std::to_string(magic)), status::SUCCESS);
  // Five orders fit into four batches because the second 101 joins the first. This one is refused
  // although it is for 101 too, since the last batch is of 102.
  EXPECT_EQ(ask("manor.ProductMagic", "magic_id=101"), status::ARRIVED_LIMIT);
  ask("manor.CancelProductMagic", "product_id=2");
  // The cancelled 102 is refunded in full, which leaves 63000.
  EXPECT_EQ(spent("jewel"), 3 * 15000 + 18000);

  pass(1799);
  ask("manor.FinishProductMagic", "product_id=101");
  // The first finish was accepted a second early; this one finds the next piece barely begun and
  // adds nothing.
  ask("manor.FinishProductMagic", "product_id=101");
  EXPECT_EQ(player->role().magics(0).count(), 1);
  pass(3600);
  EXPECT_EQ(player->role().magics(0).count(), 3);
  ask("manor.QuickenProductMagic", "{}");
  // The last piece still needs 2100 seconds, at one gold a minute: 35.
  EXPECT_EQ(spent("gold"), 2100 / 60);
  EXPECT_EQ(player->role().magics(1).count(), 1);
  EXPECT_TRUE(manor().magic_factory().products().empty());
}

TEST_F(ManorRules, SpiritsCostTheirStones) {
  set("manor.spirit_temple.level=1 manor.advance_institute.level=2");
  giveProp(*player, 10701, 5);
  ASSERT_EQ(ask("manor.SpiritUnlock", "sub_id=1001"), status::SUCCESS);
  EXPECT_NE(ask("manor.SpiritUnlock", "sub_id=1001"), status::SUCCESS);
  ASSERT_EQ(ask("manor.Upgrade", "name=spirit sub_id=1001"), status::SUCCESS);
  // Unlock and upgrade together use up the five stones, so the refused second unlock cost none.
  EXPECT_EQ(propCount(*player, 10701), 0);
  pass(7200);
  EXPECT_EQ(player->role().spirits(0).level(), 1);
}
