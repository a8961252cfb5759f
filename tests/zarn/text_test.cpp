/*
 * Checks the text helpers: formatting, dumping of records, splitting, encoding and translation.
 * The formatting cases stress that a faulty text or argument yields readable output instead of an
 * exception. Translation builds on this: say looks up a wording in the current language, falls
 * back to the default texts and at last to the key itself, then fills in the arguments. Those
 * tests work on a temporary folder with a patch and a packaged tree of language files.
 */
#include "zarn/text.h"

#include <gmock/gmock.h>
#include <google/protobuf/any.pb.h>

#include <cmath>
#include <nlohmann/json.hpp>

#include "../support/temporaryfolder.h"
#include "engine/files.h"
#include "engine/log.h"
#include "zarn/error.h"
#include "zarn/say.h"

using namespace zarn;
using testing::ElementsAre;
using testing::IsEmpty;

TEST(Format, FillsInWhatFitsAndLeavesTheRest) {
  const std::string word = "hello";
  // Rules behind the rows: %d cuts toward zero, so 2.9 gives 2 and -2.9 gives -2, yet 1.15 * 100,
  // which is slightly below 115 as a double, must still give 115. A placeholder whose argument is
  // missing, an empty optional or a null pointer stays as written, as does a form that is not
  // supported, such as %n. Text given to %d is inserted as it is, and NAN counts as 0.
  const struct {
    std::string result, expected;
  } cases[] = {
      {format("体力+%d", 5), "体力+5"},
      {format("%s 和 %0.2f", word, 654.978043234234), "hello 和 654.98"},
      {format("%02d:%0.2d:%d", 7, 8, "9"), "07:08:9"},
      {format("%d %d %s %s", 2.9, -2.9, 2.5, 3.0), "2 -2 2.5 3"},
      {format("%d %s", 1.15 * 100, 1.15 * 100), "115 115"},
      {format("%x %X %5d|%-5d|%+d", 255, 255, 42, 42, 42), "ff FF    42|42   |+42"},
      {format("%s %s", 0.1F, 9007199254740993), "0.1 9007199254740993"},
      {format("附魔成功率%.2f%%", 12.5), "附魔成功率12.50%"},
      // Faults of texts and of arguments.
      {format("附魔成功率%.2f%%"), "附魔成功率%.2f%%"},
      {format("100%附魔成功 %d", 1), "100%附魔成功 1"},
      {format("%d个%s和%s", 3, "剑"), "3个剑和%s"},
      {format("%d %d", 1, std::optional<int>(), 3), "1 %d"},
      {format("%d级", "很高"), "很高级"},
      {format("%n %*d %hhd %999999999d %.999f %", 1, 2), "%n %*d %hhd %999999999d %.999f %"},
      {format("%d %d %f", NAN, INFINITY, 1e308).substr(0, 26), "0 9200000000000000000 1000"},
      {format("%d", 5e-324), "0"},
      {format("%99.99f", -1e308).substr(0, 3), "-10"},
      {format("%s", static_cast<const char*>(nullptr)), "%s"},
  };
  for (const auto& c : cases) EXPECT_EQ(c.result, c.expected);
}

TEST(Format, LogLinesJoinTheirValuesAndDumpRecords) {
  // With placeholders in the first text the values are filled in; without them they are appended,
  // separated by spaces, and an empty optional prints as nil.
  EXPECT_EQ(sputs("Downloading:", {50, true, std::nullopt}), "Downloading: 50 true nil");
  EXPECT_EQ(sputs("[%s] in [%s]", {"OnUse", "bag"}), "[OnUse] in [bag]");
  EXPECT_EQ(sputs("100%s", {}), "100%s");
  EXPECT_EQ(sputs(nlohmann::json{{"a", 1}}, {}), "{\n  a = 1,\n}");
  // The JSON object keeps its keys sorted, so access_token is printed ahead of role. Its value is
  // masked, and list entries are numbered from 1.
  const nlohmann::json login = {{"role", {{"nick", "a\"b"}, {"list", {true, 2.5}}}}, {"access_token", "abc"}};
  EXPECT_EQ(
      dump(login),
      "{\n  access_token = ***,\n  role = {\n    list = {\n        1 = true,\n        2 = 2.5,\n    },\n"
      "    nick = \"a\\\"b\",\n  },\n}");
  google::protobuf::Any message;
  EXPECT_EQ(dump(message), "{\n}");

  nlohmann::json deep = 1;
  // Wraps the value in one more array per turn. A dump that followed all 100,000 levels would far
  // exceed the limit below, so it has to stop at some depth.
  for (int i = 0; i < 100'000; ++i) deep = nlohmann::json::array({std::move(deep)});
  EXPECT_LT(dump(deep).size(), 20'000U);
  // Long lists are cut as well: of 5000 entries the last one printed is number 1001, followed by
  // dots.
  EXPECT_THAT(dump(nlohmann::json(std::vector<int>(5000))), testing::EndsWith("  1001 = 0,\n  ...\n}"));
}

TEST(Text, Pieces) {
  // split drops empty pieces and treats its second argument as a set of separator characters, so
  // ",; " cuts at a comma, a semicolon or a space. explode keeps empty pieces, and an empty text
  // gives one of them. Neither trims spaces around a piece.
  EXPECT_THAT(split("a, b,,c", ","), ElementsAre("a", " b", "c"));
  EXPECT_THAT(split(",,", ","), IsEmpty());
  EXPECT_THAT(explode(",a,,b", ","), ElementsAre("", "a", "", "b"));
  EXPECT_THAT(split(",a b;c", ",; "), ElementsAre("a", "b", "c"));
  EXPECT_THAT(explode("a, b, c, d", ","), ElementsAre("a", " b", " c", " d"));
  EXPECT_THAT(explode("copy.getList", "."), ElementsAre("copy", "getList"));
  EXPECT_THAT(explode("", ","), ElementsAre(""));
  const TemporaryFolder folder;
  const auto csv = folder / "player.csv";
  ASSERT_TRUE(replaceFile(csv, "name,age\nann,,18\n"));
  // The empty middle field is kept, or 18 would slip into the wrong column; the final newline does
  // not start another row.
  EXPECT_THAT(loadcsv(csv).value(), ElementsAre(ElementsAre("name", "age"), ElementsAre("ann", "", "18")));
  ASSERT_TRUE(replaceFile(csv, "name,sex,age\n"));
  EXPECT_THAT(loadcsv(csv).value(), ElementsAre(ElementsAre("name", "sex", "age")));
  // A path below a regular file cannot be opened, which gives an empty result.
  EXPECT_FALSE(loadcsv(csv / "none"));
  EXPECT_EQ(replaceAll("SHOW_A_SHOW", "SHOW", "HIDE"), "HIDE_A_HIDE");
  EXPECT_EQ(trim(" \t a b\n"), "a b");
  EXPECT_EQ(trim(" \n"), "");
  EXPECT_EQ(camelCase("foo_bar-baz"), "fooBarBaz");
}

TEST(Text, Codes) {
  EXPECT_EQ(escape("a b&c=%\n剑"), "a+b%26c%3D%25%0A剑");
  EXPECT_EQ(unescape(escape("a b&c=%\n剑")), "a b&c=%\n剑");
  // A plus becomes a space, while a percent sign without two hex digits after it stays as it is.
  EXPECT_EQ(unescape("100%+%zz%4"), "100% %zz%4");
  EXPECT_EQ(decodeEntities("1 &lt; 2 &amp;&nbsp;&what; &times"), "1 < 2 & &what; &times");
  // Lengths 0 to 4 cover the three possible remainders of a division by 3, and with them no, one
  // and two padding signs.
  for (const std::string bytes : {"", "f", "fo", "foo", "foob"})
    EXPECT_EQ(decodeBase64(encodeBase64(bytes)), bytes);
  EXPECT_EQ(encodeBase64("foob"), "Zm9vYg==");
  for (const char* wrong : {"Zm9", "Z===", "====", "Zm9*"})
    EXPECT_EQ(decodeBase64(wrong), std::nullopt) << wrong;
  EXPECT_EQ(commaSeperate(-1234567.5), "-1,234,567.5");
  EXPECT_EQ(tocurrency(999), "$999");
  // Month 13 adds nothing to the sum, so a number out of range gives an empty text.
  EXPECT_EQ(tomonth(12) + tomonth(13), "十二月");
}

class SayTest : public testing::Test {
 protected:
  SayTest() {
    std::filesystem::create_directories(folder / "patch/resource/lang");
    std::filesystem::create_directories(folder / "packaged/resource/lang");
    owner.make<Files>(folder);
    // The patch folder is added ahead of the packaged one, so that a patched language file is
    // tried first.
    files->addSearchPath(folder / "patch");
    files->addSearchPath(folder / "packaged");
    owner.make<I18n>();
  }

  // Declared ahead of owner and thus destroyed after it: the folder outlives the objects that read
  // from it.
  const TemporaryFolder folder;
  Owner owner;
};

TEST_F(SayTest, TheLanguageThenTheFallbackThenTheKey) {
  i18n->set("确定", "好的%d");
  i18n->set("取消", "算了");
  i18n->setnamespace("tw");
  i18n->set("确定", "確定%d");
  EXPECT_EQ(say("确定", 1), "確定1");
  EXPECT_EQ(say("取消"), "算了");
  EXPECT_EQ(say("体力+%d", 5), "体力+5");
  // get looks in the current language alone, whereas say found the same key in the default texts a
  // moment ago.
  EXPECT_EQ(i18n->get("取消"), nullptr);
  i18n->setnamespace("en");
  i18n->set("确定", "OK %d");
  EXPECT_EQ(say("确定", 1), "OK 1");
}

TEST_F(SayTest, ABrokenPatchLeavesThePackagedTexts) {
  ASSERT_TRUE(replaceFile(folder / "packaged/resource/lang/zh.json", "{}"));
  ASSERT_TRUE(replaceFile(folder / "packaged/resource/lang/tw.json", R"({"确定": "確定"})"));
  // The number 5 is not a text, so this file is rejected with a log line and the packaged one is
  // used in its place.
  ASSERT_TRUE(replaceFile(folder / "patch/resource/lang/tw.json", R"({"确定": 5})"));
  std::string log;
  const LogSink before = setLogSink([&log](std::string_view line) { log += line; });
  i18n->load("tw");
  setLogSink(before);
  EXPECT_EQ(say("确定"), "確定");
  EXPECT_THAT(log, testing::HasSubstr("patch/resource/lang/tw.json is not used"));
  // No folder holds a file for this language, and that is an error instead of a silent fallback.
  EXPECT_THROW(i18n->load("fr"), Error);
}

TEST_F(SayTest, ATranslationBelongsToTheWordingNotToTheKey) {
  ASSERT_TRUE(replaceFile(folder / "patch/resource/lang/zh.json",
                          R"({"生命": "生命值:", "hp": "生命", "lost": "新的"})"));
  ASSERT_TRUE(replaceFile(folder / "patch/resource/lang/tw.json",
                          R"({"生命": "體力", "生命值:": "生命值：", "旧的": "舊的"})"));
  // Lookup takes two steps: key to zh wording, then that wording to tw. The key "生命" becomes
  // "生命值:" and then "生命值：", not "體力", which belongs to the wording "生命" and is reached from the
  // key "hp". "新的" has no entry in tw and stays.
  i18n->load("tw");
  EXPECT_EQ(say("生命"), "生命值：");
  EXPECT_EQ(say("hp"), "體力");
  EXPECT_EQ(say("lost"), "新的");
}

TEST_F(SayTest, DevelopersCollectWhatHasNoTextOnce) {
  const auto csv = folder / "lang.csv";
  ASSERT_TRUE(replaceFile(csv, "旧的,translated\n"));
  i18n->set("确定", "确定");
  // A fresh object in the second run knows what was collected only through the file, so it must
  // find the key there and not append it again. Within a run the repeated key also counts once.
  for (int run = 0; run < 2; ++run) {
    I18n fresh;
    fresh.set("确定", "确定");
    fresh.collectMissing(csv);
    for (const char* key : {"确定", "旧的", "行动力不足,直接完成", "行动力不足,直接完成"})
      fresh.translate(key, {});
  }
  EXPECT_EQ(readFile(csv), "旧的,translated\n行动力不足,直接完成,行动力不足,直接完成\n");
}
