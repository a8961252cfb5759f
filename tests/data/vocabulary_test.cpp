/*
 * Checks the names and texts that other code relies on: picture sheets, animations, skins, sounds,
 * result codes, word lists and the two language files. A wrong entry here would show only on some
 * screen, so counts, ranges of ids and placeholders are pinned. The language tests read the JSON
 * files directly instead of going through say().
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <regex>

#include "config/sounds.h"
#include "config/status.h"
#include "data/sheets.h"
#include "data/skin.h"
#include "data/sound.h"
#include "data/tables.h"
#include "data/texts.h"
#include "data/ui_animation.h"
#include "engine/json.h"
#include "shipped.h"

using VocabularyTest = Shipped;

TEST_F(VocabularyTest, SheetsFontsAndAnimations) {
  EXPECT_EQ(data::common_png(), "resource/ui/common.png");
  EXPECT_EQ(data::GetPNGPath("xitong"), std::nullopt);         // has no sheet
  EXPECT_EQ(data::GetPNGPath("resourceslist"), std::nullopt);  // is no screen
  EXPECT_TRUE(data::rgba8888("hero_1001"));
  EXPECT_TRUE(data::rgba8888("map/senlin_07.plist"));
  EXPECT_FALSE(data::rgba8888("worldmap/worldmap.plist"));
  // Two screens may share one sheet, so a file does not identify a screen.
  EXPECT_EQ(data::PNGTable().find("plunder")->file, data::PNGTable().find("plunder_score")->file);

  const data::AnimationRow& stars = *data::cfg_ui().find("rewardstar_effect");
  // The frame number is padded to two digits: 7 gives _07, and 11 stays as it is.
  EXPECT_EQ(stars.frame(7), "ui_effect_1025_07.png");
  EXPECT_EQ(stars.frame(11), "ui_effect_1025_11.png");
}

TEST_F(VocabularyTest, ASkinReplacesWhatItNames) {
  // A copy, because add() changes the skin, and the row in the table has to stay as it was.
  data::Skin skin = *data::widget_skin().find("textButton");
  skin.add(*data::cfg_skin().find("textButton6"));
  // Named by textButton6, so it replaces the widget's picture, whereas the gray one below is kept.
  EXPECT_EQ(skin.button_normal, "ui_botton04_up.png");
  EXPECT_EQ(skin.button_Disabled, "ui_botton02_gray.png");  // the widget's own
  EXPECT_EQ(data::cfg_skin().find("textButton3")->button_down_bg, "");
}

TEST_F(VocabularyTest, EverySoundHasAFile) {
  // Both ends of a range count, so 5004 must exist, and 5005 below must not.
  for (const auto& [first, last] :
       {std::pair(1001, 1018), {2001, 2042}, {3001, 3051}, {4001, 4007}, {5001, 5004}})
    for (int id = first; id <= last; ++id) EXPECT_TRUE(data::sound().find(id)) << id;
  EXPECT_TRUE(data::sound().find(BACKGROUND_MUSIC_LOGO));
  EXPECT_FALSE(data::sound().find(5005));
}

TEST_F(VocabularyTest, TextsOfResultCodes) {
  EXPECT_EQ(data::error_info().find(status::HANG_UP_TIMES_NOT_ENOUGH)->chiness, "扫荡次数不足");
  EXPECT_EQ(data::error_info().find(-5)->chiness, "帐号长度应为4~16个字符");
  EXPECT_EQ(data::error_info().find(status::TASK_HAS_ALL_FINISH), nullptr);
  EXPECT_EQ(data::error_info().find(status::SUCCESS)->chiness, "成功 ");
  // center_error() has a numbering of its own beside error_info and gives a null pointer for a
  // code it does not know.
  EXPECT_EQ(*data::center_error(status::WEB_FAIL), "失败");
  EXPECT_EQ(*data::center_error(-4), "密码错误");
  EXPECT_EQ(data::center_error(99), nullptr);
}

// Adding or removing a word fails here, as a reminder that code drawing from these lists depends
// on their length.
TEST_F(VocabularyTest, ListsHaveTheLengthThatTheirReadersDrawFrom) {
  EXPECT_EQ(data::cnword().find("surname")->words.size(), 264);
  EXPECT_EQ(data::cnword().find("male")->words.size(), 448);
  EXPECT_EQ(data::cnword().find("female")->words.size(), 1446);
  EXPECT_EQ(data::games_help().find(6)->name, "掠夺");
  EXPECT_EQ(data::nth(data::notice().find("equip")->child, 4)->id, 102);
}

// Lists the printf placeholders of a text in order, with %% counted as one: "血量高于%.2f%%" gives
// "%.2f" and "%%". A percent sign before other characters, as in "100%附魔成功", is not a placeholder.
static std::vector<std::string> placeholders(const std::string& text) {
  static const std::regex kPlaceholder("%(%|[-+0]*[0-9]*(\\.[0-9]+)?[dsf])");
  // The default-made second iterator marks the end of the matches.
  return {std::sregex_token_iterator(text.begin(), text.end(), kPlaceholder), {}};
}

// One call of say() must fit the texts of both languages.
TEST_F(VocabularyTest, TextsOfBothLanguagesTakeTheSameValues) {
  using Texts = std::map<std::string, std::string>;
  const auto load = [](const char* name) { return parseCommented(files->read(name).value()).get<Texts>(); };
  const Texts zh = load("resource/lang/zh.json"), tw = load("resource/lang/tw.json");

  // The keys of tw are the simplified texts themselves, so each translation is compared with its
  // key. The lists must agree in order too, because values are passed by position.
  for (const auto& [simplified, text] : tw) EXPECT_EQ(placeholders(text), placeholders(simplified));

  // Their callers fill in a number that the key does not show.
  for (const char* key : {"单个屏幕只能摆放5个", "等级上限", "升级材料经验", "作为升级材料经验",
                          "城堡等级限制", "精灵神殿等级限制"}) {
    EXPECT_THAT(placeholders(zh.at(key)), testing::ElementsAre("%d")) << key;
  }
}

TEST_F(VocabularyTest, TraditionalTextsFollowTheUsageOfTaiwan) {
  const auto tw = data::Json::parse(files->read("resource/lang/tw.json").value());
  const std::pair<const char*, const char*> samples[] = {
      {"佣兵信息", "傭兵資訊"},
      {"选择服务器", "選擇伺服器"},
      {"当前屏幕已建：", "當前螢幕已建："},
      {"回到登录界面", "回到登錄介面"},
      {"录像失效", "錄影失效"},
      {"咒物工场", "咒物工廠"},
      {"冲关英雄", "沖關英雄"},
      {"系统设置", "系統設置"},
      {"护城兽卡图鉴", "護城獸卡圖鑒"},
      {"账号", "帳號"},
      {"占地格数:", "占地格數:"},
  };
  // A key that is missing from the file yields an empty text and so fails the comparison instead
  // of throwing.
  for (const auto& [key, text] : samples) EXPECT_EQ(tw.value(key, ""), text);
}
