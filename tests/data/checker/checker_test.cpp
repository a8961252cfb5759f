/*
 * Breaks the shipped data in many small ways at once and compares what the checker finds with the
 * exact list of complaints. The fixture puts a temporary folder in front of the search paths;
 * write places a file there, and change copies a table into it with one text replaced. Since
 * change reads through the same paths, several changes to one table add up. Each list of findings
 * must match in full but in any order, so a complaint too many fails as surely as a missing one.
 */
#include "checker.h"

#include <gmock/gmock.h>

#include <map>

#include "../../support/temporaryfolder.h"
#include "../shipped.h"

using testing::AllOf;
using testing::EndsWith;
using testing::StartsWith;
using testing::UnorderedElementsAre;

// Changes the shipped data in a folder that comes before it.
class CheckerTest : public Shipped {
 protected:
  CheckerTest() { files->insertSearchPath(patch); }

  // The name may contain a folder, as "manor/town" does, so the folders are made first. A failed
  // ASSERT leaves this helper but not the test that called it.
  void write(const std::string& name, const std::string& text) {
    const auto path = patch / ("resource/data/" + name + ".json");
    std::filesystem::create_directories(path.parent_path());
    ASSERT_TRUE(replaceFile(path, text));
  }

  // Replaces the first occurrence and no other, so the text must be long enough to hit the row
  // that is meant. A text that is no longer in the table fails at once, where otherwise the
  // expected finding would be missing without a reason.
  void change(const std::string& name, const std::string& from, const std::string& to) {
    std::string text = files->read("resource/data/" + name + ".json").value();
    const std::size_t place = text.find(from);
    ASSERT_NE(place, std::string::npos) << from << " is not in " << name;
    write(name, text.replace(place, from.size(), to));
  }

  const TemporaryFolder patch;
};

TEST_F(CheckerTest, FindsWhatDoesNotFit) {
  change("monster_base", "[258]", "[2580]");
  change("music", "3005, ", "3905, ");
  change("buff_base", "sprite_bp_bing_dong", "sprite_bp_bingdong");
  change("buff_base", "\"kuang_bao\"", "\"kuang_boa\"");
  change("bossicon", "tittleicon5.png", "titleicon5.png");
  // One wrong look costs two pictures, the head and the head in pain, and so gives two findings.
  change("dressup_base", "\"look\": 6", "\"look\": 7");
  // With a row gone, the complaint names the row behind the gap, 7.
  change("defense_screen", "[6, 2],", "");
  change("manor/town", "\"silver\": 54000", "\"silver\": 5400");
  change("gift", "[\"gem\", 1, 1]", "[\"gem\", 1, 0]");
  // Moving one group gives two findings: function 150 is opened by nobody, and 151 by two groups.
  change("function_open", "[150]", "[151]");
  change("task", "35, \"copy\"", "85, \"copy\"");
  change("task", "20, \"plunder\"", "20, \"plnder\"");
  change("guide", "\"struct\": \"GoldMiner\"", "\"struct\": \"GoldMinr\"");
  change("guide", "\"OP_GEVENT_SHOP_CARD\"", "\"OP_GEVENT_SHOP_CRAD\"");
  change("guide_resource", "GEVENT_PUMP_BACK", "GEVENT_PMUP_BACK");
  // The shortened entry no longer takes in task 12003, which is the one reported.
  change("task_random", "12001, 3", "12001, 2");
  change("loading_res", "连击就不会断", "连击就断不了");
  // The new name breaks two rules: an earlier mercenary already has it, and the description of
  // tavern level 4 does not mention it.
  change("mercenary_all_base", "酒葫芦", "磨刀石");
  change("giant_cond", "25000", "35000");
  // A misspelt key leaves a required field missing. The complaint is then about the file, which is
  // passed over, and not about a single row.
  change("prop", "\"quality\": 1", "\"qualty\": 1");
  change("copy_config", "\"id\": 2005,", "\"id\": 2005, \"pre_id\": 2004,");
  // The box was the one source of mercenary 1035, so leaving him out makes him impossible to get.
  change("shop_box_mercenary", "1034, 1035", "1034");
  change("shop_box_lib", "[\"mercenary\", 4]", "[\"mercenary\", 9]");
  change("notice", "\"id\": 1014", "\"id\": 1041");
  change("server/pump_stage1", "10801", "18001");
  change("giant_passive_skills", "[\"hurt_add\", 15]", "[\"hurt_add\", 1]");  // its text tells of 15
  change("skill_set", "\"skill102\"", "\"skill120\"");
  change("skill_set", "\"SkillHandle2\"", "\"SkillHandleII\"");
  change("skill_set", "\"skill_304_b\"", "\"skill_304_c\"");
  change("skill_set", "\"skill204\", ", "");
  change("battle_effects", "\"boss_needle\", ", "");
  change("height_width", "  [\"monster_9001\", 200, 160, 29923],\n", "");
  // The alias gave mercenary 1035 his skills; under another name all four of his entries are
  // missing.
  change("skill_alias", "mercenary_1035", "mercenary_1053");
  // The row after the changed one is reported: 10 now follows 11.
  change("level_gift", "\"id\": 8", "\"id\": 11");
  change("redpoint", "\"mail\"", "\"post\"");
  change("plunder_resource", "[0, 1],", "");
  change("month_card", "{\"type\": \"gold\", \"cnt\": 120}", "");
  // The second change to this table. It starts from the patched copy, so the one with 151 remains
  // in force.
  change("function_open", "\"worldmap\"", "\"wordmap\"");
  // A table that the game does not read at all, to show that stray files are noticed.
  write("weather", "[[1, \"rain\"]]");

  // Some findings are matched by their beginning, because the rest depends on shipped data, such
  // as the greatest power a mercenary can have. The one on prop is matched at both ends, which
  // leaves out the path of the temporary folder.
  EXPECT_THAT(
      checkData(),
      UnorderedElementsAre(
          "monster_base 1002, skills: no row 2580 in skill_base", "music 2001, skills: no row 3905 in sound",
          "monster_base 9001, avatar: monster_9001 has no row in height_width, and would be as heavy as a "
          "man",
          "buff_base 1001, param: no row sprite_bp_bingdong in effect",
          "buff_base 1005, type: no buff is of the type kuang_boa",
          "bossicon 1: no picture ui_checkpoint_titleicon5.png",
          StartsWith("dressup_base 1005, parts: no monster_head/monster_1024_head_7.png in"),
          StartsWith("dressup_base 1005, parts: no monster_head/monster_1024_pain_7.png in"),
          "defense_screen 7: follows a gap", "manor/town 7, silver: less than in the row before",
          "gift 117, reward: gives nothing", "function_open: 0 groups open function 150",
          "function_open: 2 groups open function 151", "task 4003, open_level: 85 is more than 80",
          "task 1001, arrive: no code knows plnder", "guide 7, words: no code knows GoldMinr",
          "guide 192, words: no code knows OP_GEVENT_SHOP_CRAD",
          "guide_resource 125, event: no code knows PMUP_BACK",
          "task 12003, id: is in no group of task_random, so nobody gets it",
          "loading_res 2, tips: has no Traditional form; run tools/traditional",
          "mercenary_all_base 1007, name: the same as in an earlier row",
          StartsWith("giant_cond 5005, condition: 35000 is more than"),
          "manor/mercenary_tavern 4, desc: does not tell of 磨刀石",
          AllOf(StartsWith("data file passed over"), EndsWith("prop.json id 10101: quality is missing")),
          "copy_config 2005, pre_id: is no normal copy", "mercenary_all_base 1035, id: can be had nowhere",
          "shop_box_lib 1000101, high_quality_item: gives nothing",
          "notice card 1041, id: no row 1041 in defense_beast_base_info",
          "server/pump_stage1 1028: no row 18001 in prop", "weather: has no reader",
          "giant_passive_skills 102, desc: does not tell 1",
          "skill_set hero_1001, entry 2: hero_1001 has no animation skill120",
          "skill_set hero_1001, entry 4: no handler SkillHandleII",
          "skill_set hero_1003, entry 4: hero_1003_skill_304 has no animation skill_304_c",
          "skill_set hero_1002, entry 4: no frame event of hero_1002 runs SkillHero102Skill204",
          "skill_set monster_2006, entry 2: battle_effects loads no boss_needle for monster_2006",
          "skill_set mercenary_1035: no entry 1", "skill_set mercenary_1035: no entry 2",
          "skill_set mercenary_1035: no entry 3", "skill_set mercenary_1035: no entry 4",
          "level_gift 10, id: less than in the row before", "no row called mail in redpoint",
          "no row 0 in plunder_resource", "month_card 1, reward_list: is worth nothing",
          "function_open 112, timing: no place is called wordmap"));
}

TEST_F(CheckerTest, FindsMapsAndScriptsThatDoNotWork) {
  // The region runs from 500 to 1500, so the monster at 1600 and the portal at 400 lie outside.
  // The monster at 900 is inside, but neither its id 1999 nor its attributes 3999 exist. With the
  // picture that no sheet holds and the missing exit portal, this one map gives six findings.
  write("map/1003_1", R"([{"width": 2400, "height": 960, "resource": 1015, "region": [500, 1500],
    "middle_scene": [["senlin_stone_1.png", [0, 0]]], "monsterenter": [[400, 200]],
    "monster": [[1003, 3002, [1600, 200]], [1999, 3999, [900, 200]]]}])");
  change("ai", "[205, 204, 201]", "[205, 214, 201]");
  change("ai", "\"target\": \"master\"", "\"target\": \"mister\"");
  change("monster_base", "\"ai_id\": 1002", "\"ai_id\": 1020");
  // Script 1005 exists, so the check of ids is content; what is reported is that a monster with
  // skills gets a script that uses none.
  change("monster_base", "\"鱼人\", \"ai_id\": 1001", "\"鱼人\", \"ai_id\": 1005");
  change("map_pack", "[1038, 13, 1],", "");  // so the maps of two copies cannot be made

  EXPECT_THAT(checkData(), UnorderedElementsAre(
                               "map 1003_1: senlin_stone_1.png is in none of its sheets",
                               "map 1003_1: a monster at x 1600 is outside the locked region",
                               "map 1003_1: a spawn portal at x 400 is outside the locked region",
                               "map 1003_1: no monster 1999", "map 1003_1: no attributes 3999",
                               "map 1003_1: has no exit portal", "ai 1003, events 206, combo: no event 214",
                               "ai 2006, events 207, target: is an unknown selector",
                               "monster_base 1007, ai_id: no row 1020 in ai",
                               "monster_base 1006, ai_id: script 1005 uses no skill",
                               "map_lineup 1107, kinds: map_pack: no row for monster 1038",
                               "map_lineup 3009, kinds: map_pack: no row for monster 1038"));
}
