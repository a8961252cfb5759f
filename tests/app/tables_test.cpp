/*
 * Starts the game with an update that brings one whole table and one that is cut off, and checks
 * that the first replaces the built-in table while the second is logged and the built-in one is
 * used.
 */
#include "data/tables.h"

#include "data/prop.h"
#include "data/skill.h"
#include "play.h"

TEST_F(Play, AStartLoadsFewTablesAndAnUpdateReplacesThoseThatItBrings) {
  const std::string bytes = pack({{"resource/data/prop.json", R"([{"id": 10601, "name": "mead", "quality": 1,
                                                                  "icon": "", "describe": ""}])"},
                                  {"resource/data/skill_base.json", R"([{"id": 101, "na)"}});
  web.pages["/A"] = bytes;
  serve({{"res", {{"next", "A"}, {"A", {{"url", web.url("/A")}, {"md5", md5(bytes)}}}}}});
  App game(options);
  game.startApp();
  play(game);
  ASSERT_TRUE(booted()) << log;

  // This has to come before the lookups below, which need their tables loaded.
  for (const char* table : {"copy_config", "defense", "manor_base", "mercenary_all_base", "monster_base",
                            "prop", "shop_goods", "skill_base"})
    EXPECT_FALSE(data::tables->loaded(table)) << table;

  EXPECT_EQ(data::prop().find(10601)->name, "mead");
  EXPECT_EQ(data::skill_base().find(101)->name, "挑斩");
  EXPECT_THAT(log, testing::HasSubstr("BvlKRPatch/resource/data/skill_base.json"));
}
