/*
 * Tests the layout files, their loading and the tools that look for faults in them. Most tests set
 * up a LayoutWorld, write a small layout or a piece of code into its folder, run a check and
 * compare what it reports. Sound input must give an empty list and faulty input exactly one line,
 * so both missed faults and false alarms are caught. The last test compares the code quoted in a
 * document with the sources.
 */
#include <gmock/gmock.h>

#include <regex>

#include "../ui/layoutworld.h"
#include "harness/layouts/check.h"
#include "harness/layouts/contactsheet.h"
#include "harness/layouts/files.h"

using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;

// One sheet stands for the rest. It is removed first, because a picture left in the folder would
// satisfy the test even if nothing were saved.
TEST(Layouts, AllAreOnContactSheets) {
  const UiWorld world(1760, 1056);
  const std::filesystem::path sheet = "build/pictures/layouts-tongyong-1.png";
  std::filesystem::remove(sheet);  // of an earlier run
  saveContactSheets("build/pictures");
  EXPECT_TRUE(std::filesystem::exists(sheet));
}

TEST(Layouts, AllCanLieInAnother) {
  const LayoutWorld world;
  for (const auto& [directory, name] : layoutFiles()) {
    // Wraps each layout in an outer one that holds it as a pane. For vip/vip the element reads
    // {"Pane": "inner", "layout": "vip/vip"}. The pane must come out as large as the layout made
    // directly.
    const auto outer = world.lay(R"({"Pane": "inner", "layout": ")" + directory + "/" + name + "\"}");
    EXPECT_EQ(outer->get<Pane>("inner")->getContentSize(),
              layouts->create(directory, name)->getContentSize());
  }
}

TEST(Layouts, APreviewReadsItsFileAnew) {
  const LayoutWorld world;
  world.lay(R"({"Label": "old"})");
  // Changes the file after it has been loaded once. The stream is a temporary, so it is closed,
  // and the text written, before the next line reads it.
  std::ofstream(world.folder / "resource/layout/test/pane.json")
      << R"({"size": [9, 9], "elements": [{"Label": "new"}]})";
  // An ordinary create still gives what was loaded before; preview is the one that sees the new
  // file.
  EXPECT_TRUE(layouts->create("test", "pane")->find("old"));
  EXPECT_TRUE(layouts->preview("test", "pane")->find("new"));
}

TEST(Layouts, APatchReplacesASpareOneFromEitherFolder) {
  const LayoutWorld world;
  // If the layout were 9 by 9 to begin with, the comparisons below would prove nothing.
  ASSERT_NE(layouts->create("vip", "vip")->getContentSize(), Size(9, 9));
  for (const char* file : {"vip/spare/vip.json", "vip/vip.json"}) {
    const auto patch = world.folder / "resource/layout" / file;
    std::filesystem::create_directories(patch.parent_path());
    std::ofstream(patch) << R"({"size": [9, 9], "elements": []})";
    // Forgets what is loaded. Otherwise the layout from before the patch could be handed out
    // again.
    layouts->drop();
    EXPECT_EQ(layouts->create("vip", "vip")->getContentSize(), Size(9, 9)) << file;
    // Takes the patch away, so that the second path is not satisfied by the file of the first.
    std::filesystem::remove(patch);
  }
}

TEST(CheckLayouts, FindsWhatAPlayerWouldStumbleOver) {
  const LayoutWorld world;
  const struct {
    const char *elements, *fault;  // one, or none
  } cases[] = {
      {R"({"Label": "a", "text": "确定", "size": [60, 20]})", nullptr},
      {R"({"Label": "a", "text": "确定", "size": [20, 20]})", "a has no room for 确定"},
      {R"({"Label": "a", "sample": "角色等级30级", "size": [60, 44]})", nullptr},
      {R"({"Label": "a", "size": [60, 20]})", "a has neither a text nor a sample"},
      {R"({"Label": "a", "text": "无人知晓的字"})", "无人知晓的字 is in no text table"},
      {R"({"Sprite": "a", "frame": "ui_nowhere.png"})", "there is no frame ui_nowhere.png"},
      {R"({"Button": "a", "skin": "nobody"})", "there is no skin nobody"},
      {R"({"Label": "a", "digits": "roman"})", "no such number font: roman"},
      {R"({"Label": "a", "digits": "territory", "sample": "1@"})", "the font territory of a has no @"},
      {R"({"TextButton": "a", "text": "确定", "size": [40, 30]})", "a has no room for 确定"},
      {R"({"Sprite": "a", "frame": "ui_coins.png", "at": [10, 90]})", nullptr},
      {R"({"Sprite": "a", "frame": "ui_coins.png", "at": [-10, 90]})", "a reaches out of the pane"},
      {R"({"Row": [{"Button": "a{1..2}", "size": [50, 50]}], "gap": 4})", nullptr},
      {R"({"Row": [{"Button": "a{1..2}", "size": [50, 50]}], "gap": -10})", "a1 and a2 cover each other"},
      {R"({"Button": "a", "size": [90, 90]}, {"Button": "info", "size": [30, 30], "in": "a", "top": 2})",
       nullptr},
      {R"({"Button": "a", "size": [90, 90]}, {"Button": "b", "size": [90, 90]})", "a and b cover each other"},
      {R"({"Button": "a", "size": [90, 90]}, {"Button": "b", "size": [90, 90], "instead": "a"})", nullptr},
  };
  // Each case is put into a pane of 200 by 100. Two buttons of 50 in a row with a gap of -10
  // overlap by 10 and are reported, while a gap of 4 keeps them apart. An element that lies "in"
  // another or stands "instead" of it may cover it.
  for (const auto& [elements, fault] : cases) {
    world.write("pane", std::string(R"({"size": [200, 100], "elements": [)") + elements + "]}");
    std::vector<std::string> found = checkLayouts();
    // The check goes through all layouts, so lines about others than the pane written here are
    // dropped.
    std::erase_if(found, [](const std::string& line) { return !line.starts_with("test/pane: "); });
    if (fault) {
      // A list with a single matcher also demands that there is no second complaint.
      EXPECT_THAT(found, ElementsAre(HasSubstr(fault))) << elements;
    } else {
      EXPECT_THAT(found, IsEmpty()) << elements;
    }
  }
}

TEST(CheckLayouts, FindsElementsThatWereRenamed) {
  const LayoutWorld world;
  // NAME is filled in by each check, so the layout can be renamed while the code stays the same.
  const std::string slots =
      R"({"size": [9, 9], "elements": [{"Label": "NAME", "text": "1"}, {"Sprite": "icon{1..3}"}]})";
  // Writes an inner layout, a pane that holds it as subpane1, and a source file that opens the
  // pane. The code under test lands on the third line of that file, which is why a fault is
  // expected at screen.cpp:3.
  const auto check = [&](const std::string& name, const std::string& code) {
    world.write("slots", std::regex_replace(slots, std::regex("NAME"), name));
    world.write("pane", R"({"size": [9, 9], "elements": [{"Pane": "subpane1", "layout": "test/slots"}]})");
    std::ofstream(world.folder / "screen.cpp")
        << "void open() {\n  auto pane = uiManager->CreatePane(\"test\", \"pane\");\n  " << code << "\n}";
    return checkElementPaths(world.folder);
  };
  // The same label is reached by a dotted path and by way of a variable that holds the inner pane.
  // Both must be followed.
  for (const char* code : {
           R"(pane->get<Label>("subpane1.shuzi")->setString("2");)",
           R"(auto slot = pane->get<Pane>("subpane1"); slot->get<Label>("shuzi");)",
       }) {
    EXPECT_THAT(check("shuzi", code), IsEmpty()) << code;
    // The layout now says shuzhi, but the code still asks for shuzi.
    EXPECT_THAT(check("shuzhi", code), ElementsAre(HasSubstr("screen.cpp:3: "))) << code;
  }
  // The label exists, but inside subpane1, so the bare name must not be found.
  EXPECT_THAT(check("shuzi", R"(pane->get<Label>("shuzi");)"),
              ElementsAre(HasSubstr("test/pane has no Label shuzi")));
  // The path is right and the type wrong: the element is a Label.
  EXPECT_THAT(check("shuzi", R"(pane->get<Sprite>("subpane1.shuzi");)"),
              ElementsAre(HasSubstr("no Sprite subpane1.shuzi")));
  // The number is added at run time, so the check has just the beginning of the name to go by. It
  // fits icon{1..3}, whereas ikon fits nothing.
  EXPECT_THAT(check("shuzi", R"(pane->get<Sprite>("subpane1.icon" + std::to_string(i));)"), IsEmpty());
  EXPECT_THAT(check("shuzi", R"(pane->get<Sprite>("subpane1.ikon" + std::to_string(i));)"),
              ElementsAre(HasSubstr("ikon")));
  // Code in a comment must not be reported.
  EXPECT_THAT(check("shuzi", R"(// pane->get<Sprite>("subpane1.ikon");)"), IsEmpty());
}

TEST(CheckLayouts, FindsElementsOfClassesAndOfHelpers) {
  const LayoutWorld world;
  world.write("pane", R"({"size": [9, 9], "elements": [{"Label": "zhanli", "text": "1"}]})");
  const struct {
    const char *code, *fault;
  } cases[] = {
      {R"(Card() : BaseCustomPane("test", "pane") { get<Label>("zhanli"); })", nullptr},
      {R"(Card() : BaseCustomPane("test", "pane") { get<Label>("shuzi"); })", "has a Label shuzi"},
      {R"(void show(Node& card) { card.get<Label>("zhanli"); })", nullptr},
      {R"(void show(Node& card) { card.get<Label>("zhanlii"); })", "no layout has a Label zhanlii"},
  };
  // A class names its layout in the call to its base. A helper that takes a Node names none, so
  // its element has to be sought in all layouts, as the fault for zhanlii says.
  for (const auto& [code, fault] : cases) {
    // Opening the stream empties the file, so no case sees the code of the one before.
    std::ofstream(world.folder / "screen.cpp") << code;
    if (fault) {
      EXPECT_THAT(checkElementPaths(world.folder), ElementsAre(HasSubstr(fault))) << code;
    } else {
      EXPECT_THAT(checkElementPaths(world.folder), IsEmpty()) << code;
    }
  }
}

// A block of code that begins with the name of a file quotes it; a line of three dots leaves something out.
TEST(Architecture, QuotesTheCodeAsItIs) {
  const std::string document = readFile("docs/architecture.md").value(), opening = "```cpp\n// src/",
                    gap = "...\n";
  // Without a single quote the loop would not run and the test would pass without having compared
  // anything.
  ASSERT_NE(document.find(opening), std::string::npos);
  for (auto at = document.find(opening); at != std::string::npos; at = document.find(opening, at + 1)) {
    // The path runs from "src/" to the end of its line, and the quoted code starts on the next
    // one.
    const std::size_t name = document.find("src/", at), first = document.find('\n', name);
    const std::string code = readFile(document.substr(name, first - name)).value();
    // The count takes in the newline before the closing fence, so a line of dots at the very end
    // is still recognised as a gap.
    const std::string quote = document.substr(first + 1, document.find("\n```", first) - first);
    // Cuts the quote at each gap: "a\n...\nb\n" gives "a\n" and "b\n". After the last gap, to is
    // npos and the piece reaches to the end. Each piece is sought in the whole file, so their
    // order is not checked.
    for (std::size_t from = 0, to = 0; to != std::string::npos; from = to + gap.size()) {
      to = quote.find(gap, from);
      EXPECT_THAT(code, testing::HasSubstr(quote.substr(from, to - from)));
    }
  }
}
