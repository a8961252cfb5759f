/*
 * Checks the shop, the goods on its rack, the lottery boxes and the arena's points. Stages link
 * several of these tables: a hero's level gives a stage, and the stage selects goods and lottery
 * pools.
 */
#include "data/shop.h"

#include "data/lottery.h"
#include "data/rival.h"
#include "data/stage.h"
#include "data/token.h"
#include "shipped.h"

using ShopTest = Shipped;

TEST_F(ShopTest, GoodsStandInTheirCategories) {
  // The shop is a table within a table: a category is found by name, then its goods by number.
  EXPECT_EQ(data::shop().find("period_protect")->subobject.find(202)->cd, 57600);
  EXPECT_EQ(data::shop().find("resource")->subobject.find(106)->num, 1000000);
  EXPECT_EQ(data::token_of_type("element")->id, 1006);
  EXPECT_EQ(data::token_of_type("military"), nullptr);
}

TEST_F(ShopTest, TheRackCanBeFilledAtEveryStage) {
  for (int stage = 1; stage <= 6; ++stage) {
    // appear_type is used as an index, so it has to be 0, 1 or 2 for each row that is counted.
    int types[3] = {};
    for (const auto& goods : data::shop_goods())
      if (goods.level_stage == stage) ++types[goods.appear_type];
    // A stage needs at least one piece of type 1 and four of type 2.
    EXPECT_GE(types[1], 1) << stage;
    EXPECT_GE(types[2], 4) << stage;
  }
  EXPECT_EQ(data::shop_goods().find(1008)->goods.id, 71);
}

TEST_F(ShopTest, StagesFollowTheHeroLevel) {
  // Each ladder has its own steps and its own end. In shop_box level 24 is still stage 1 and 25
  // begins stage 2; a level beyond the ladder gives 0, which is no stage.
  const struct {
    const char* ladder;
    int level, stage;
  } cases[] = {{"shop_box", 0, 1},   {"shop_box", 24, 1},    {"shop_box", 25, 2},    {"shop_box", 150, 5},
               {"shop_box", 151, 0}, {"shop_goods", 200, 6}, {"shop_goods", 201, 0}, {"arena_box", 45, 2}};
  for (const auto& c : cases) EXPECT_EQ(data::level_stage(c.ladder, c.level), c.stage) << c.ladder << c.level;
}

TEST_F(ShopTest, ALotteryCardKnowsItsPriceAndPools) {
  const data::BoxCard& gold = *data::shop_box_base().find(2000)->cards.find(3);
  EXPECT_EQ(gold.multiple_cost_num, 2850);
  EXPECT_EQ(gold.drop_desc_pic, "ui_shop_text_slc4.png");

  const data::BoxPools* first = data::shop_box_lib(1000, 1, 1);
  ASSERT_TRUE(first);
  EXPECT_EQ(first->single_lottery.at(0).id_arr.at(9).id, 91);
  EXPECT_EQ(first->high_quality_item.id_arr.size(), 19u);
  // All thirty combinations of box, card and stage must have pools. Stage 5 is the last, the same
  // that the shop_box ladder gives for level 150.
  for (int box : {1000, 2000})
    for (int card = 1; card <= 3; ++card)
      for (int stage = 1; stage <= 5; ++stage) EXPECT_TRUE(data::shop_box_lib(box, card, stage));
  EXPECT_FALSE(data::shop_box_lib(1000, 1, 6));
}

TEST_F(ShopTest, ArenaPointsFallWithTheRank) {
  // The points fit steps that get smaller: 10 a rank from 4 to 9 (380 to 330), 3 from 10 to 29
  // (317 to 260), then 1 from 30 to 74 (254 to 210). Rank 0 and ranks beyond 5000 get nothing.
  const struct {
    int rank, points;
  } cases[] = {{0, 0},    {1, 1000}, {3, 450},  {4, 380},  {9, 330},    {10, 317},
               {29, 260}, {30, 254}, {31, 253}, {74, 210}, {5000, 110}, {5001, 0}};
  for (const auto& c : cases) EXPECT_EQ(data::arena_rank(c.rank), c.points) << c.rank;
  EXPECT_EQ(data::arena_box_base().find(2)->need_point, 8000);
  // Ids may be negative, so they must be kept as signed numbers.
  EXPECT_EQ(data::plunder_resource().find(-3)->punish, 2);
}
