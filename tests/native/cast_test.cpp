// The figures that the painter makes, as the game will use them.
#include <gtest/gtest.h>

#include <sstream>

#include "../engine/world.h"
#include "engine/log.h"
#include "native/armature.h"
#include "native/figures.h"

// Goes through the folders on disk rather than a list, so a newly made figure is checked without a
// change here. Loading must leave the log empty, and drawing must take one call, which needs all
// parts of a figure to lie on one texture.
TEST(Cast, EveryFigureIsWholeAndDrawnInOneGo) {
  World world;
  makeFigures(world.owner);
  std::string log;
  // The sink refers to the local log, so the former one is kept and put back at the end.
  const auto sink = setLogSink([&](std::string_view line) { log += line; });
  const auto known = files->find("resource/character/hero_1001/hero_1001.json");
  ASSERT_TRUE(known);
  int people = 0;
  // Two steps up from the file of a known hero lies the folder that holds all the figures.
  for (const auto& folder : std::filesystem::directory_iterator(known->parent_path().parent_path())) {
    if (std::filesystem::is_empty(folder)) continue;  // the painter has removed a figure
    const std::string name = folder.path().filename();
    skeletons->LoadArmatureRes("resource/character/" + name + "/", name);
    EXPECT_EQ(log, "") << name;
    const auto skeleton = skeletons->find(name);
    ASSERT_TRUE(skeleton) << name;
    // It has been loaded and checked for log lines like the others, but there is nothing to play.
    if (skeleton->animations.empty()) continue;  // a sheet of looks
    // An effect may have its own name for its animation in place of idle.
    EXPECT_TRUE(skeleton->has("idle") || skeleton->has(name)) << name;
    const auto figure = powerArmature->createEffect(name);
    figure->setPosition(400, 100);
    world.scene->addChild(figure);
    World::pass(0.1);
    screen->picture();
    EXPECT_EQ(screen->renderer().drawCalls(), 1) << name;
    // The next figure must be alone in the scene, or its draw calls would be counted together with
    // this one's.
    figure->removeFromParent();
    ++people;
  }
  // Guards against a loop that passes because it found next to nothing.
  EXPECT_GT(people, 300);
  setLogSink(sink);
}

TEST(Cast, HasTheAnimationsThatTheGameAsksFor) {
  World world;
  makeFigures(world.owner);
  // The space at the end matters: the skills are appended directly, and without it waitstart and
  // the first skill would become one word.
  const std::string fighter =
      "idle walk run attackone attacktwo attackthree attackfour airattackone airattacktwo airattackthree "
      "jumprise "
      "jumpfall jumpland uke sprintstart hurt knockout laydown recover gasp die enter wait waitstart ";
  const struct {
    std::string name, animations;
  } asked[] = {
      {"hero_1001", fighter + "skill101 skill102 skill103 skill104_1 skill104_2"},
      {"hero_1002", fighter + "skill201 skill202 skill203 skill204 skill204_2"},
      {"hero_1003", fighter + "skill301 skill302 skill303 skill304"},
      {"hero_1004", fighter + "skill401 skill402 skill403 skill404_1 skill404_2"},
      {"s_soldier_1001", fighter + "skill101"},
      {"monster_1001", fighter + "skill101"},
      {"monster_2008", fighter + "skill101 skill102 skill103"},
      {"monster_9001", "die_9 die_8 die_7 die_6 die_5 die_4 die_3 die_2 die_1 die_0"},
      {"rec_1012", "rec_1012_a rec_1012_k"},
      {"lingdi_jinjiesuo", "lingdi_jinjiesuo_1 lingdi_jinjiesuo_3_work"},
      {"effect_hero1003_attack", "effect_hero1003_attack effect_attack1 effect_attack2 effect_attack3"},
      {"monster_1004_skill_101", "skill_101_a skill_101_b"},
      {"hero_1002_skill_204", "effect_skill204_a effect_skill204_b"},
      {"hero_1003_skill_304", "skill_304_a skill_304_b"},
      {"effect_shapeshift", "effect_shapeshift effect_shapeshift_d"},
      {"Morph", "monster_2008 monster_2009 monster_2010 monster_2011"},
      {"ui_login_logo", "ui_login_logo ui_login_logo_Copy1"},
      {"ui_novice_shou", "clicklp slide"}};
  for (const auto& [name, animations] : asked) {
    skeletons->LoadArmatureRes("resource/character/" + std::string(name) + "/", name);
    // Splits at white space, so each missing animation is reported by its own name.
    std::istringstream words(animations);
    for (std::string word; words >> word;)
      EXPECT_TRUE(skeletons->find(name)->has(word)) << name << " " << word;
  }
}

// A monster either strikes or throws: not both, and not nothing. Only those listed here may throw, because
// the battle knows the reach of no others.
TEST(Cast, MonstersStrikeOrThrow) {
  World world;
  makeFigures(world.owner);
  std::vector<int> throwers;
  for (int id = 1001; id <= 1080; ++id) {
    const std::string name = "monster_" + std::to_string(id);
    skeletons->LoadArmatureRes("resource/character/" + name + "/", name);
    const auto& first = skeletons->characterOf(name)->get("attackone");
    // Throwing is told by an event in the first attack, striking by a blow with a width.
    const bool throws = std::ranges::any_of(
        first.events, [](const auto& event) { return event.name == "attack" || event.name == "shoot"; });
    // Fails when both are true and also when both are false.
    EXPECT_NE(throws, first.attack.where.width > 0) << name;
    // From 1021 on the ids run in groups of 15, of which the first four count. 1039 gives 18 % 15
    // = 3 and is listed; 1025 gives 4 and is left out. Those left out have still been through the
    // check above.
    const bool onlyAHead =
        id > 1020 && (id - 1021) % 15 >= 4;  // another head for one of the giants before it
    if (throws && !onlyAHead) throwers.push_back(id);
  }
  // The loop rises through the ids, so this list has to be in rising order.
  EXPECT_EQ(throwers, (std::vector{1004, 1013, 1017, 1022, 1024, 1037, 1039, 1052, 1054, 1067, 1069}));
}
