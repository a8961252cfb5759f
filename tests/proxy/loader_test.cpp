/*
 * Checks which sheets and skeletons the loader asks resourceProxy for. For a battle the requests
 * are gathered after LoadStart() and carried out by LoadEnd(), which has to be called until it
 * returns true. Without LoadStart() a character is loaded at once. Both tests then read the record
 * that resourceProxy keeps of what it loaded.
 */
#include "proxy/loader.h"

#include <common.pb.h>
#include <gmock/gmock.h>

#include "native/skeleton.h"
#include "proxy/resourceproxy.h"
#include "valueobject/guaiwu_vo.h"
#include "valueobject/yongbing_xin_vo.h"
#include "world.h"

using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::Key;
using testing::Not;

TEST(BattleLoader, AsksForAllThatABattleShows) {
  const GameWorld world;
  const data::MapSheetsRow map{.name = "senlin", .num = 2};
  Vo_Juese_Class hero;
  pb::Hero message;
  message.set_id(1002);
  hero.UpdateHero(message);
  const Vo_YongbingXin_Class mercenary(1006);
  resourceProxy->LoadStart();
  loader::LoadBattlefield({.maps = {&map}, .role = &hero, .units = {&mercenary}, .isPlunder = true});
  // Up to here the requests are only noted, so the record is still empty.
  EXPECT_TRUE(resourceProxy->GetRecodeRes().sheets.empty() &&
              resourceProxy->GetRecodeRes().skeletons.empty());

  while (!resourceProxy->LoadEnd()) {
  }
  // num = 2 stands for two sheets, numbered from 01.
  EXPECT_THAT(resourceProxy->GetRecodeRes().sheets,
              ElementsAre(Key("map/senlin_01.plist"), Key("map/senlin_02.plist")));
  EXPECT_THAT(resourceProxy->GetRecodeRes().skeletons,
              AllOf(Contains(Key("hero_1002")), Contains(Key("hero_1002_skill_204")),
                    Contains(Key(mercenary.GetAvatarName())), Contains(Key("effect_newsoldier")),
                    Contains(Key("effect_thunder")), Contains(Key("effect_Death")),
                    Not(Contains(Key("effect_resurrection")))));
  // The record alone doesn't prove that the skeleton can be used, so it is looked up too.
  EXPECT_TRUE(skeletons->find("hero_1002"));
}

TEST(BattleLoader, FindsACharacterByItsKey) {
  const GameWorld world;
  // A mercenary is loaded under its avatar's name and not under its key, while a hero brings its
  // skill along. The list below is exact, so the unknown mercenary_7 and the empty key must
  // neither fail nor leave an entry of their own.
  for (const char* key : {"mercenary_1011", "mercenary_7", "hero_1004", ""}) loader::LoadCharacter(key);
  EXPECT_THAT(resourceProxy->GetRecodeRes().skeletons,
              ElementsAre(Key("effect_boon"), Key("effect_newsoldier"), Key("hero_1004"),
                          Key("hero_1004_skill_402"), Key("s_soldier_1001"), Key("soldier")));
}
