/*
 * Takes a hero's worn sword through training, strengthening, gems, advance, enchanting and sale,
 * by requests whose effect is read back from the player's state. The accessors of EquipRules
 * return live references to the worn piece and the bags, and tests also write through them to set
 * up a level or quality directly. Most tests give the player just the wealth that the expected
 * steps use up, so that a balance of 0 or a single piece left proves the price. Pieces and stones
 * in the bags are addressed by ids in the order in which they were given.
 */
#include <equip.pb.h>

#include <set>

#include "equipment.h"
#include "formula/price.h"
#include "rules.h"

namespace {

// The requests below spell this id out as 105, so both have to change together.
constexpr int kSword = 105;

struct EquipRules : Rules {
  pb::Equip& sword() { return wornPiece(*player, kSword); }
  auto& pieces() { return player->get<pb::equip::OnOpenEquipList>().all_bag_equip(); }
  auto& stones() { return player->get<pb::equip::onGetEnchStoneList>().stone_list(); }
  std::int64_t coins() { return wealth(*player, "silver"); }
  int gems(int id) {
    const auto& held = player->role().gems();
    // A gem that the player doesn't own has no stack, which counts as 0.
    const auto stack = std::ranges::find(held, id, &pb::Stack::id);
    return stack == held.end() ? 0 : stack->count();
  }
};

}  // namespace

TEST_F(EquipRules, TrainingCostsExploitAndEndsAtTheCampsCap) {
  set("role.military_exploit=329");
  EXPECT_EQ(ask("skill.Upgrade", "skill_id=101"), status::SUCCESS);
  EXPECT_EQ(ask("skill.Upgrade", "skill_id=101"), status::NOT_ENOUGH_EXPLOIT);
  // The first step costs 150, 329 down to 179, and the refused second one takes nothing.
  EXPECT_EQ(wealth(*player, "military_exploit"), 179);
  EXPECT_EQ(ask("skill.Upgrade", "skill_id=105"), status::NOT_EXIST_SKILLID);

  set("role.military_exploit=100000");
  // Trains until the first refusal. The exploit set above has to outlast all steps, or the loop
  // would end before the cap of 8.
  while (ask("skill.Upgrade", "skill_id=101") == status::SUCCESS) {
  }
  EXPECT_EQ(player->role().hero().skills(0).level(), 8);
}

TEST_F(EquipRules, StrengtheningHasItsPrices) {
  // The price for a piece of this level and quality. It jumps between levels 19 and 20.
  const struct {
    int level, quality, price;
  } cases[] = {{1, 1, 81}, {1, 2, 201}, {19, 2, 921}, {20, 2, 1315}};
  set("manor.smithy.level=3");
  for (const auto& [level, quality, price] : cases) {
    sword().set_level(level);
    sword().set_quality(quality);
    set("manor.town.silver=" + std::to_string(price - 1));
    EXPECT_EQ(ask("equip.UpgradeEquip", "equip_id=105"), status::NOT_ENOUGH_SILVER);
    give(*player, "silver", 1);
    EXPECT_EQ(ask("equip.UpgradeEquip", "equip_id=105"), status::SUCCESS);
    EXPECT_EQ(coins(), 0);
    // A success raises the piece by one level, plus the extra levels of luck that the reply
    // reports.
    EXPECT_EQ(sword().level(), level + 1 + reply["up_level"].get<int>());
  }
}

TEST_F(EquipRules, LuckNeverCarriesAPieceOverTheCap) {
  set("manor.smithy.level=3 manor.town.silver=100000000");
  std::set<int> lucks;
  for (int round = 0; round < 20; ++round) {
    // Starts over from level 1 each time. Twenty rounds give luck many chances to jump past 25
    // near the end, and let each of its three sizes turn up.
    sword().set_level(1);
    while (ask("equip.UpgradeEquip", "equip_id=105") == status::SUCCESS)
      lucks.insert(reply["up_level"].get<int>());
    EXPECT_EQ(sword().level(), 25);
  }
  EXPECT_THAT(lucks, testing::ElementsAre(0, 1, 2));
}

TEST_F(EquipRules, GemsAreMountedComposedAndRaised) {
  // Of the three gems, one is mounted and the other two are fused into a single gem 2, which the
  // raise then uses up. The refused requests in between must not touch them.
  give(*player, {"gem", 1, 3});
  EXPECT_EQ(ask("equip.MosaicGem", "equip_id=105 pos=2 gem_id=1"), status::NOT_ENOUGH_HOLE);
  EXPECT_EQ(ask("equip.MosaicGem", "equip_id=105 pos=2 gem_id=11"), status::NOT_ENOUGH_GEM);
  EXPECT_EQ(ask("equip.MosaicGem", "equip_id=105 pos=1 gem_id=1"), status::SUCCESS);
  EXPECT_EQ(ask("equip.MosaicGem", "equip_id=105 pos=1 gem_id=1"), status::HAS_EXISTS_GEM);

  EXPECT_EQ(ask("equip.FusionGem", "gem_id=1 rune_id=2"), status::NOT_ENOUGH_RUNE);
  EXPECT_EQ(ask("equip.FusionGem", "gem_id=10 rune_id=1"), status::GEM_IN_MAX);
  give(*player, {"rune", 2, 1});
  EXPECT_EQ(ask("equip.FusionGem", "gem_id=1 rune_id=2"), status::SUCCESS);
  EXPECT_EQ(gems(1), 0);

  const std::string raise = "equip_id=105 pos=1 current_gem_id=1";
  EXPECT_EQ(ask("equip.UpgradeGem", raise), status::NOT_ENOUGH_SILVER);
  EXPECT_EQ(gems(2), 1);
  set("manor.town.silver=5000");
  EXPECT_EQ(ask("equip.UpgradeGem", raise), status::SUCCESS);
  // The mounted gem has turned from 1 into 2, and both the spare gem and the 5000 silver are gone.
  EXPECT_EQ(std::tuple(sword().holes(0).gem_id(), gems(2), coins()), std::tuple(2, 0, 0));
}

TEST_F(EquipRules, AnAdvanceKeepsLevelAndGems) {
  set("manor.town.silver=120000");
  // The bag ids follow this order: 1 is a piece of another kind, 2 a sword of quality 3, 3 a sword
  // of quality 2.
  for (const auto& [kind, quality] : {std::pair{106, 2}, {kSword, 3}, {kSword, 2}})
    give(*player, {"equip", kind, 1, quality, 4});
  sword().set_level(29);
  sword().add_holes()->set_gem_id(3);
  EXPECT_EQ(ask("equip.DegreeUp", "self_equip_id=105 target_id=1"), status::NOT_EXIST_EQUIPID);
  // Quality 3 is out of reach at level 29, while quality 2 is allowed. After that advance level 29
  // is still too low for it, and level 30 will do.
  EXPECT_EQ(ask("equip.DegreeUp", "self_equip_id=105 target_id=2"), status::NOT_FIT_CONDITION);
  EXPECT_EQ(ask("equip.DegreeUp", "self_equip_id=105 target_id=3"), status::SUCCESS);
  EXPECT_EQ(reply["code"], 3);
  EXPECT_EQ(ask("equip.DegreeUp", "self_equip_id=105 target_id=2"), status::NOT_FIT_CONDITION);
  sword().set_level(30);
  EXPECT_EQ(ask("equip.DegreeUp", "self_equip_id=105 target_id=2"), status::SUCCESS);
  // Quality and prefix come from the piece used up, whereas level and gem hole stay those of the
  // sword.
  EXPECT_EQ(std::tuple(sword().level(), sword().quality(), sword().prefix(), sword().holes_size()),
            std::tuple(30, 3, 4, 1));
  EXPECT_GE(sword().normal_attack_rand(), 1.3);
  // Both advances have used up their target and together all the silver; the piece of kind 106
  // remains.
  EXPECT_EQ(std::tuple(pieces().size(), coins()), std::tuple(1, 0));
}

TEST_F(EquipRules, EnchantingUsesTheStoneUpAndCertaintyCostsDiamonds) {
  constexpr int kTries = 200;
  give(*player, {"enchanting", 3, kTries + 2, 0, 5});
  // The set has six members only if the four attributes differ from each other and none of them is
  // 0 or 1000.
  for (const auto& stone : stones())
    EXPECT_EQ(
        std::set({stone.attr_one(), stone.attr_two(), stone.attr_three(), stone.attr_four(), 0, 1000}).size(),
        6U);

  // Type 2 always succeeds here and takes 80 of the 100 gold, so there isn't enough for a second.
  // The refusal leaves stone 202 in the bag, while stone 201 is spent.
  EXPECT_EQ(ask("equip.EquipEnchanting", "ench_type=2 equip_id=105 stone_id=201"), status::SUCCESS);
  EXPECT_EQ(std::tuple(sword().ench_stone_level(), wealth(*player, "gold")), std::tuple(3, 20));
  EXPECT_EQ(ask("equip.EquipEnchanting", "ench_type=2 equip_id=105 stone_id=202"), status::NOT_ENOUGH_GOLD);
  EXPECT_EQ(ask("equip.EquipEnchanting", "ench_type=1 equip_id=105 stone_id=201"),
            status::NOT_ENOUGH_METERIAL);

  int enchanted = 0;
  for (int stone = 1; stone <= kTries; ++stone) {
    ask("equip.EquipEnchanting", "ench_type=1 equip_id=105 stone_id=" + std::to_string(stone));
    enchanted += reply["code"].get<int>();
  }
  // One try in five succeeds, about 40 of 200. The spread is the root of 200 * 0.2 * 0.8, about
  // 5.7, so 18 either way is more than three times that.
  EXPECT_NEAR(enchanted, kTries / 5.0, 18);
  // Failed tries use their stone up as well: only number 202 is left.
  EXPECT_EQ(stones().size(), 1);
}

TEST_F(EquipRules, APieceIsSoldOnce) {
  // Only the entry for hero 1001 reaches the bag, so the sword becomes piece 1.
  give(*player, {.type = "equip", .per_hero = {{1002, 107, 1, 1}, {1001, kSword, 2, 3}}});
  ASSERT_EQ(pieces().at(0).equip_id(), kSword);
  const std::int64_t before = coins();
  // Piece 1 is named twice and piece 9 doesn't exist, so one sale is reported and paid.
  ask("equip.SellEquip", R"({"sell_equip_list": [{"equip_id": 1}, {"equip_id": 1}, {"equip_id": 9}]})");
  EXPECT_EQ(reply["operate_success_list"].size(), 1U);
  EXPECT_EQ(coins() - before, formula::role_sell_equip(2, 3));
}
