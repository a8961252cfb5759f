// The developer tools, in a running game.
#include "battle/battlefield.h"
#include "battle/character.h"
#include "engine/director.h"
#include "engine/files.h"
#include "engine/log.h"
#include "harness/benchmark.h"
#include "harness/datachecks.h"
#include "harness/testcode.h"
#include "harness/testconfig.h"
#include "harness/testinputs.h"
#include "played.h"
#include "zarn/text.h"

namespace {

using testing::HasSubstr;

struct Harness : Played {
  Harness() {
    // The sink writes into this object, so the destructor has to put the earlier one back before
    // the log is gone.
    earlier = setLogSink([this](std::string_view line) { log += std::string(line) + "\n"; });
  }
  ~Harness() override { setLogSink(earlier); }

  void open(const std::string& view) { play("start develop view=" + view + "\npass 1"); }
  // Needs a battle in the running scene, as the result of the search is dereferenced unchecked.
  static Battlefield& field() { return *findIn<Battlefield>(*director->getRunningScene()); }

  // Lays a copy of the tools' file over the shipped one, with one text replaced.
  static void edit(const std::string& from, const std::string& to) {
    const auto folder = files->writable() / "edited";
    const std::string text = zarn::replaceAll(files->read("resource/harness.json").value(), from, to);
    std::filesystem::create_directories(folder / "resource");
    // A failed assertion leaves only this function: the search path is then not added, and the
    // case goes on with the old file.
    ASSERT_TRUE(replaceFile(folder / "resource/harness.json", text));
    files->insertSearchPath(folder);
  }

  std::string log;
  LogSink earlier;
};

TEST_F(Harness, TheTestDungeonStartsWithItsHitPointsAndRestartsWithWhatF1HasRead) {
  // The dungeon has to start without any login reaching the server.
  play("start develop view=map_viewer\nwait joystick.attack\nserver got 0 role.Login");
  EXPECT_EQ(field().GetHero()->getName(), "hero_1002");
  EXPECT_EQ(field().GetHero()->userdata->maxhp, 50'000'000);
  EXPECT_EQ(field().GetMercenary().size(), 2U);
  // Asserted first, so that the loop below cannot pass for want of monsters.
  ASSERT_EQ(field().chars().GetCurrentMonsters().size(), mapLayout(1001, 1).monster.size());
  for (const Character* monster : field().chars().GetCurrentMonsters())
    EXPECT_EQ(monster->userdata->maxhp, 50'000);

  // The changed file alone has no effect: key 119 restarts with the old 50,000,000. Only after key
  // 112 has read the file does the same restart give 777.
  edit("50000000", "777");
  play("key 119\npass 0.2");
  EXPECT_EQ(field().GetHero()->userdata->maxhp, 50'000'000);
  play("key 112\nkey 119\npass 0.2");
  EXPECT_EQ(field().GetHero()->userdata->maxhp, 777);

  play("key 501\npass 0.2\nkey 502\npass 0.2");
  EXPECT_THAT(log, HasSubstr("hero_1001 hero_1001 false"));

  // Counted just before the call, because the effect is recognised by the one child that it adds
  // to the layer.
  const int shown = static_cast<int>(field().layer().getChildren().size());
  testcode::OpenAniEvent(field(), *field().GetHero(), 1);
  EXPECT_EQ(std::ssize(field().layer().getChildren()), shown + 1);
}

TEST_F(Harness, TheSwitchesReplaceMonstersAndSheets) {
  open("vo_viewer");
  EXPECT_THAT(log, HasSubstr("uid 512"));
  const auto& places = mapLayout(1001, 1).monster;
  TestConfig config = TestConfig::read();
  // The key is one past the last place of the map, so this monster is added and replaces none.
  // Having no place of its own, it is put at the first one, as the positions below show.
  config.customMonsters.emplace(places.size() + 1, MapMonster{.monsterId = 2004, .attrId = 9005});
  config.MapResource = 1001;
  const FightData fight = testinputs::GetFightInfo(config);
  ASSERT_EQ(fight.monster.size(), places.size() + 1);
  EXPECT_EQ(fight.monster.back().vo->id, 2004);
  EXPECT_EQ(fight.monster.back().position, places.front().position);
  ASSERT_EQ(fight.mapTable.size(), 2U);
  EXPECT_EQ(fight.mapTable[0]->name, "chengqiang");
  EXPECT_EQ(fight.mapTable[1]->id, 1017);
  EXPECT_TRUE(GetMapResource(1).empty());
}

TEST_F(Harness, TheSampleRaidHasOneBrickAndAPlainBeast) {
  open("vo_viewer");
  // Each case reads its own config and changes this copy in memory, not the file.
  TestConfig config = TestConfig::read();
  const FightData fight = testinputs::GetTestPlunderInfo(config);
  EXPECT_EQ(fight.defenceSize, 5);
  ASSERT_EQ(fight.building.size(), 1U);
  EXPECT_EQ(fight.building[0].vo->level, 7);
  EXPECT_EQ(fight.building[0].vo->hp, 50'000);
  EXPECT_EQ(fight.beast->id, 1001);
  EXPECT_EQ(fight.beast->level, 10);
  // Without the beast's entry the raid has to come without a beast, not with a default one.
  config.plunder.beast_info.reset();
  EXPECT_FALSE(testinputs::GetTestPlunderInfo(config).beast);
}

TEST_F(Harness, ZSendsTheSnippetThatF1HasRead) {
  // The slow answer leaves time for the second press of z further down to come before the first
  // has been answered.
  play("start develop\nlogin 1001 newcomer\npass 1\nserver slow activity.GetSeqRewardStatus 1");
  edit("\"snippet\": 3", "\"snippet\": 4");
  // The file is already changed, but the snippet sent is still the one read at the start.
  play("key z\npass 0.2");
  EXPECT_THAT(log, HasSubstr("retcode 1 able"));
  // Emptied so that the search below sees nothing from the first snippet.
  log.clear();
  play("key 112\nkey z\nkey z\npass 3\nserver got 2 activity.GetSeqRewardStatus");
  const std::size_t first = log.find(" index 1\n");
  EXPECT_NE(first, std::string::npos);
  // The first and the last occurrence are the same, so the line was logged once although two
  // requests went out.
  EXPECT_EQ(log.rfind(" index 1\n"), first);
}

TEST_F(Harness, EveryRewardOfTheBoxesHasAViewAndTheCodecKnowsARole) {
  open("vo_viewer");
  // The number returned has to exceed 100, so a check that walked over an empty table would fail.
  EXPECT_GT(check_shop_box_lib(), 100);
  EXPECT_EQ(probeCodec().hero().skills_size(), 4);
}

TEST_F(Harness, TheStopwatchMeasuresLaps) {
  open("vo_viewer");
  // Without a name End() gives the clock's time. The first call for a name has nothing to measure
  // from and gives no value; each later one gives the time since the call before. Two seconds
  // therefore make 2000, and asking again at once makes 0.
  Benchmark watch;
  EXPECT_EQ(watch.End(), gameClock->milliseconds());
  EXPECT_EQ(watch.End("map"), std::nullopt);
  gameClock->advance(2);
  EXPECT_EQ(watch.End("map"), 2000);
  EXPECT_EQ(watch.End("map"), 0);
  EXPECT_THAT(log, HasSubstr("benchmark[map]: 2000(ms)"));
}

}  // namespace
