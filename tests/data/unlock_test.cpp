/*
 * Checks which copy or castle level opens each function of the game, and that the copies named
 * there exist.
 */
#include "data/unlock.h"

#include "data/copy.h"
#include "shipped.h"

using UnlockTest = Shipped;

TEST_F(UnlockTest, GroupsOpenWhereTheGameSaysSo) {
  // Searches the groups in table order and gives the copy and castle level of the first one that
  // lists the function. A function in no group gives -1 for both, which cannot pass as a castle
  // level above 0.
  const auto opener = [](int function) {
    for (const auto& group : data::function_open())
      if (std::ranges::count(group.func, function)) return std::pair(group.finish_copy, group.manor_level);
    return std::pair(-1, -1);
  };
  EXPECT_EQ(opener(119), std::pair(1009, 0));  // 通关第一章第9关《愤怒海神》后解锁精英副本
  EXPECT_EQ(data::copy_config().find(1009)->name, "愤怒海神");
  EXPECT_EQ(opener(120), std::pair(1024, 0));  // 通关第二章第12关《城门之桥》后解锁
  EXPECT_EQ(data::copy_config().find(1024)->name, "城门之桥");
  for (const int byCastle : {104, 112, 113, 114}) EXPECT_GT(opener(byCastle).second, 0) << byCastle;
  for (const int byCopy : {111, 115}) EXPECT_TRUE(data::copy_config().find(opener(byCopy).first)) << byCopy;

  const data::FunctionOpenRow& first = *data::function_open().find(101);
  EXPECT_EQ(first.guide_step, 3);
  EXPECT_EQ(first.word.at(2), "ui_novice_kf_shenshikuang_1");
  EXPECT_TRUE(data::function_open().find(104)->icon.empty());
}
