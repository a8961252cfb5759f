/*
 * Tests raids on fortresses in a running battle. Most tests place buildings, which begin() wraps
 * in a plunder target and puts on the director's stage as a RaidBattle, while listeners note the
 * removed traps and the outcome. Then the test strikes with hit() or moves the hero, lets time go
 * by with pass() and looks at the field. The last test instead lets the bot raid designed
 * fortresses.
 */
#include <gmock/gmock.h>

#include "battle/character.h"
#include "bot/advisedhero.h"
#include "bot/botworld.h"
#include "bot/raidrun.h"
#include "data/territory.h"
#include "defence.h"
#include "engine/director.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/lueduo/events.h"
#include "modules/lueduo/interface/raidbattle.h"
#include "modules/yongbing/yongbing_m.h"
#include "modules/zhandou/shared/fightbuilders.h"

namespace {

constexpr int kSecond = 60;  // frames

struct Raids : testing::Test, BotWorld {
  struct Placed {
    int kind, row, column = 3;
  };

  Raids() {
    owner.make<FuncModel>();
    owner.make<MercenaryModel>();
  }

  // Halfway from that castle to the next.
  static int levelOf(int castle) {
    const auto& levels = data::manor_levels("town");
    // Rounded down: levels 10 and 15 would give 12. The next castle must be in the table as well.
    return (levels.find(castle)->role_level + levels.find(castle + 1)->role_level) / 2;
  }

  // Equips the hero as advised for the last normal copy, in the order of the table, that is open
  // at this castle's level. If none is, the first copy serves.
  static auto heroOf(int hero, int castle) {
    const data::CopyRow* last = data::copy_config().find(data::copyId(data::kNormalCopy, 1, 1));
    for (const auto& copy : data::copy_config()) {
      if (copy.copy_type == data::kNormalCopy && copy.chapter_id > 0 && copy.open_level <= levelOf(castle))
        last = &copy;
    }
    return advisedHero(hero, *last);
  }

  static PlunderTarget fortressWith(const std::vector<pb::Building>& buildings, int castle) {
    PlunderTarget target{.defenceInfo = buildings};
    target.rival.set_town_level(castle);
    target.rival.set_level(levelOf(castle));
    return target;
  }

  void begin(const PlunderTarget& target, const std::shared_ptr<Vo_Juese_Class>& hero) {
    FightData fight = meta::GetPlunderData(target);
    fight.role = hero;
    // A test may begin several raids, and nothing noted in one may show up in the next.
    outcome.reset();
    traps.clear();
    raid = std::make_shared<RaidBattle>(fight, 0);
    raid->AddListener(this, Event::EVENT_PLUNDER_FIGHT_OVER,
                      [this](const pb::plunder::over& end) { outcome = end; });
    raid->AddListener(this, Event::EVENT_PLUNDER_DELETE_MONSTER, [this](int uid) { traps.push_back(uid); });
    const auto stage = Scene::create();
    stage->addChild(raid);
    director->replaceScene(stage);
    pass(4.1);
  }

  // The buildings are numbered from 1. The hero outlasts them all.
  void begin(const std::vector<Placed>& placed, int castle = 1) {
    std::vector<pb::Building> buildings;
    buildings.reserve(placed.size());
    for (const auto& [kind, row, column] : placed) {
      buildings.push_back(fortress::toWire({.uid = fortress::Uid{static_cast<int>(buildings.size()) + 1},
                                            .kind = fortress::Kind(kind),
                                            .level = 1,
                                            .cell = {row, column}}));
    }
    begin(fortressWith(buildings, castle), heroOf(1001, 8));
  }

  static void pass(double seconds) {
    // Counts game time, not real time: 4.1 s are 246 frames.
    for (int frame = 0; frame < seconds * kSecond; ++frame) director->step();
  }

  Battlefield& field() const { return raid->GetBattle(); }
  Character& hero() const { return *field().GetHero(); }
  // Null once the building is gone, which the tests use to see that it died.
  Character* building(int uid) const {
    for (Character* each : field().chars().GetSceneCharacters(TYPE_CHARACTER_BUILDING)) {
      if (static_cast<const Vo_Jianzhu_Class&>(*each->userdata).uid == uid) return each;
    }
    return nullptr;
  }
  // Takes the hit points directly, with no blow of the hero, and so has to report the hurt in his
  // name and kill the target itself.
  void hit(Character& target, double damage = 1e6) const {
    target.HurtWithNum(damage);
    field().reportHurt({.damage = damage, .target = &target, .attacker = &hero()});
    if (target.GetHp() <= 0) target.BeKill(&hero());
  }
  // Lets a second go by first, so each call moves the battle on. The way is open when the fight
  // area reaches the right end of the map.
  bool isWayOpen() const {
    pass(1);
    return field().GetFightArea().second == field().GetMapSize().width;
  }

  static int starsOfBot(int hero, int own, int castle) {
    std::vector<pb::Building> buildings;
    const fortress::Grid grid = designFortress(castle, hero);
    for (const auto& [uid, building] : grid.buildings()) buildings.push_back(fortress::toWire(building));
    return playRaid(fortressWith(buildings, castle), heroOf(hero, own)).stars;
  }

  std::shared_ptr<RaidBattle> raid;
  std::optional<pb::plunder::over> outcome;
  std::vector<int> traps;
};

TEST_F(Raids, ABuildingDiesWithTheLastBrickThatHoldsIt) {
  // Box 3 rests on bricks 1 and 2, trap 4 on brick 2 alone, so the second brick takes both down.
  begin({{ID_BRICK, 5}, {ID_BRICK, 7}, {ID_BOX, 6, 5}, {ID_BOOM_TRAP, 8, 5}, {ID_GOBLIN, 20}, {ID_BOX, 25}},
        5);
  hit(*building(3), 100);
  hit(*building(1));
  EXPECT_TRUE(building(3));
  hit(*building(2));
  EXPECT_FALSE(building(3));
  EXPECT_THAT(traps, testing::ElementsAre(4));

  hit(*building(6), 1000);
  hit(*building(6));
  EXPECT_FALSE(isWayOpen()) << "the turret stands";
  hit(*building(5));
  EXPECT_TRUE(isWayOpen());
  // His death ends the raid. With the boxes and the turret gone but the beast alive, two stars are
  // due.
  hit(hero());
  pass(2.1);
  ASSERT_TRUE(outcome);
  EXPECT_EQ(outcome->star(), 2);
  ASSERT_EQ(outcome->box_size(), 2);
  // Both boxes report 3000 although the blows differ: 100 and then a fall with the bricks for one,
  // 1000 and then a million for the other.
  for (const auto& box : outcome->box()) EXPECT_EQ(box.hurt(), 3000) << "screen " << box.screen();
}

TEST_F(Raids, TheBeastWakesBehindTheLastBoxAndIsWorthAllStars) {
  begin({{ID_BOX, 10}, {ID_BATHOLE, 5}, {ID_BOOM_TRAP, 1, 3}});
  hero().setPosition(field().GetFightArea().second, 110);
  EXPECT_FALSE(isWayOpen());
  EXPECT_EQ(field().GetBoss()->getActionState(), kActionStateNone);
  hit(*building(1));
  EXPECT_TRUE(isWayOpen());
  EXPECT_GT(field().GetFightArea().first, 0);
  EXPECT_NE(field().GetBoss()->getActionState(), kActionStateNone);
  hit(*field().GetBoss());
  pass(2.1);
  ASSERT_TRUE(outcome);
  EXPECT_EQ(outcome->star(), 3);
  EXPECT_EQ(outcome->beastdead(), 1);
}

TEST_F(Raids, WhereNobodyGuardsTheWayItIsOpen) {
  begin({{ID_STAB, 10}});
  EXPECT_TRUE(isWayOpen());
}

TEST_F(Raids, WhatStandsOutsideTheLairIsNoTargetForThoseInIt) {
  // The brick is left standing; only the box keeps the way shut.
  begin({{ID_BRICK, 13}, {ID_BOX, 10}});
  hit(*building(2));
  ASSERT_TRUE(isWayOpen());
  hero().setPosition(field().GetBoss()->getPosition() - Point{300, 0});
  pass(1);
  EXPECT_THAT(field().chars().GetEnemyCamp(hero().side), testing::ElementsAre(field().GetBoss()));
}

TEST_F(Raids, TheRaidersOwnDeathEarnsNoStar) {
  begin({{ID_BOX, 10}});
  hit(hero());
  pass(2.1);
  ASSERT_TRUE(outcome);
  EXPECT_EQ(outcome->star(), 0);
}

TEST_F(Raids, ATrapAtTheEntranceWaitsForTheFirstStep) {
  begin({{ID_BOOM_TRAP, 1}});
  pass(2);
  EXPECT_TRUE(traps.empty());
  // Five points are enough to set it off, while two seconds of standing still were not.
  hero().setPosition(hero().getPosition() + Point{5, 0});
  pass(1);
  EXPECT_THAT(traps, testing::ElementsAre(1));
}

TEST_F(Raids, EveryKindOfBuildingActsOnAHeroWhoWalksIn) {
  for (const Placed placed : {Placed{ID_ARROW, 9},
                              {ID_FREEZEN_TRAP, 5},
                              {ID_SPRING_TRAP, 5},
                              {ID_BOOM_BALLOON, 5, 4},
                              {ID_FOLLOW_BALLOON, 5, 6},
                              {ID_BOOM_TRAP, 5},
                              {ID_MAGIC_EYE, 9},
                              {ID_BATHOLE, 9},
                              {ID_STAB, 3},
                              {ID_SPIDER, 9},
                              {ID_DRAGON, 9},
                              {ID_GOBLIN, 9}}) {
    begin({placed});
    bool struck = false;
    // Added after begin(), which makes a new field for each kind.
    field().AddListener(this, Event::EVENT_CHARACTER_HURT, [&struck](const HurtReport&) { struck = true; });
    const float goal = building(1)->getPosition().x;
    for (int frame = 0; frame < 20 * kSecond && !struck; ++frame) {
      if (hero().getPosition().x < goal) hero().setPosition(hero().getPosition() + Point{1, 0});
      // Being knocked out counts as well as a hurt report. This is set before the step because an
      // assignment after it would wipe out what the listener has just noted.
      struck = hero().getActionState() == kActionStateKnockedOut;
      director->step();
    }
    EXPECT_TRUE(struck) << placed.kind;
    pass(3);
    // Only kinds marked `disvisible` are expected to be removed once they have acted.
    EXPECT_EQ(traps.size(), fortress::Kind(placed.kind)->disvisible ? 1 : 0) << placed.kind;
    // The listener refers to `struck` of this round and must not outlive it.
    field().RemoveListener(this);
  }
}

TEST_F(Raids, TheBotMostlyBeatsAFortressOfItsOwnStrengthButNoMuchStrongerOne) {
  int wins = 0, raids = 0;
  for (int castle = 2; castle <= 9; ++castle) {
    for (int hero = 1001; hero <= 1004; ++hero, ++raids) {
      if (starsOfBot(hero, castle, castle) > 0) ++wins;
    }
  }
  // Of 8 castles with 4 heroes each, 32 raids, at least 17 must be won.
  EXPECT_GT(2 * wins, raids);
  for (int hero = 1001; hero <= 1004; ++hero) EXPECT_EQ(starsOfBot(hero, 3, 7), 0) << hero;
}

}  // namespace
