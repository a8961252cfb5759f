/*
 * Writes small layouts in JSON, lets the game's loader build them, and compares where the elements
 * stand, what they show and how mistakes are told. LayoutWorld stores the text as test/pane in a
 * temporary folder and loads it from there, so a later lay() or make() replaces the earlier one.
 * Most cases use its pane of 200 x 100, and the expected boxes follow from that size. Tests about
 * windows depend on the width of the screen as well.
 */
#include "ui/layouts.h"

#include <gmock/gmock.h>

#include "engine/log.h"
#include "layoutworld.h"
#include "ui/basepane.h"
#include "ui/buttonrow.h"
#include "ui/customtableview.h"
#include "ui/liteframe.h"

namespace {

std::string box(const Node& pane, const std::string& name) {
  // The box is given in the parent's coordinates. The stream writes whole floats without a decimal
  // point, so the expected texts can be short.
  const Rect box = pane.find(name)->getBoundingBox();
  std::ostringstream text;
  text << box.x << " " << box.y << " " << box.width << " " << box.height;
  return text.str();
}

// The frame that the nine-slices here share. Their size is always given beside it, so the picture
// does not affect the boxes.
constexpr const char* kBox = R"("frame": "ui_bg026.png")";

}  // namespace

TEST(Layouts, ElementsStandWhereTheirWordsSay) {
  const LayoutWorld world;
  // "a" covers 10 to 70 across and 10 to 50 upwards, and "b" is 40 x 10. A direction without a
  // word is centred: (200 - 40) / 2 = 80. "left" and "right" together stretch: 200 - 5 - 15 = 180.
  // "at" gives the middle, also after scaling. With "after", "left" is the distance from the
  // other's right edge: 70 + 4 = 74. With "under", "top" is the distance from its lower edge: 10 -
  // 4 - 10 = -4. "move" is added last: 50 - 2 - 10 + 1 = 39.
  const struct {
    const char *place, *box;
  } cases[] = {
      {"", "80 45 40 10"},
      {R"(, "left": 5, "top": 6)", "5 84 40 10"},
      {R"(, "right": 5, "bottom": 6)", "155 6 40 10"},
      {R"(, "left": 5, "right": 15)", "5 45 180 10"},
      {R"(, "at": [30, 20])", "10 15 40 10"},
      {R"(, "at": [30, 20], "scale": [0.5, 2])", "20 10 20 20"},
      {R"(, "in": "a")", "20 25 40 10"},
      {R"(, "in": "a", "top": 2, "move": [3, 1])", "23 39 40 10"},
      {R"(, "after": "a", "left": 4)", "74 25 40 10"},
      {R"(, "before": "a", "bottom": 0)", "-30 10 40 10"},
      {R"(, "under": "a", "top": 4, "left": 0)", "10 -4 40 10"},
      {R"(, "over": "a")", "20 50 40 10"},
      {R"(, "instead": "a")", "20 25 40 10"},
  };
  for (const auto& [place, expected] : cases) {
    // The place is appended to the description of "b", so it has to begin with a comma or be
    // empty.
    const auto pane = world.lay(std::string("{\"NineSlice\": \"a\", ") + kBox +
                                R"(, "size": [60, 40], "left": 10, "bottom": 10}, {"NineSlice": "b", )" +
                                kBox + R"(, "size": [40, 10])" + place + "}");
    EXPECT_EQ(box(*pane, "b"), expected) << place;
  }
}

TEST(Layouts, GroupsStandInLines) {
  const LayoutWorld world;
  // Builds one group of three elements of 20 x 10 and one of 30 x 20. m2 is not reported, as its
  // place follows from its neighbours.
  const auto group = [&](const std::string& kind, const std::string& rest) {
    const auto pane =
        world.lay("{\"" + kind + R"(": [{"NineSlice": "m{1..3}", )" + kBox + R"(, "size": [20, 10]},
        {"NineSlice": "big", )" +
                  kBox + R"(, "size": [30, 20]}])" + rest + "}");
    return box(*pane, "m1") + " | " + box(*pane, "m3") + " | " + box(*pane, "big");
  };
  // The small ones are centred on the height of the tallest: (20 - 10) / 2 = 5. The second row has
  // no gap but two edges, so the free space is shared out: (180 - 90) / 3 = 30 between neighbours.
  EXPECT_EQ(group("Row", R"(, "gap": 10, "left": 0, "bottom": 0)"), "0 5 20 10 | 60 5 20 10 | 90 0 30 20");
  EXPECT_EQ(group("Row", R"(, "left": 10, "right": 10, "top": 0, "align": "top")"),
            "10 90 20 10 | 110 90 20 10 | 160 80 30 20");
  // Downwards from 100: three times 10 and a gap of 2, then the big one at 66 - 2 - 20 = 44.
  EXPECT_EQ(group("Column", R"(, "gap": 2, "left": 0, "top": 0, "align": "left")"),
            "0 90 20 10 | 0 66 20 10 | 0 44 30 20");
  // A column is as wide as its widest element and a line as high as its tallest. The second column
  // begins at 20 + 4 = 24, and the second line is 20 high, which centres m3 at 66 + 5 = 71.
  EXPECT_EQ(group("Grid", R"(, "columns": 2, "gap": 4, "left": 0, "top": 0)"),
            "0 90 20 10 | 0 71 20 10 | 24 66 30 20");
}

TEST(Layouts, ALineMayStandForSeveralElements) {
  const LayoutWorld world;
  // The range keeps its leading zero, and the list of texts is dealt out in order. Two ranges of
  // the same length are paired, so wenzi1 stands under biaoti09 and wenzi2 under biaoti10.
  const auto pane = world.lay(R"({"Row": [{"Label": "biaoti{09..10}", "text": ["佣兵", "装备"]}]},
                                 {"Label": "wenzi{1..2}", "under": "biaoti{09..10}"})");
  EXPECT_EQ(pane->get<Label>("biaoti09")->getString(), "佣兵");
  EXPECT_EQ(pane->get<Label>("biaoti10")->getString(), "装备");
  EXPECT_LT(pane->get<Label>("wenzi1")->getPosition().x, pane->get<Label>("wenzi2")->getPosition().x);
  EXPECT_EQ(pane->get<Label>("wenzi2")->getString(), "wenzi2");  // until the game says something
}

TEST(Layouts, PartsMayBeToldOnTheSpot) {
  const LayoutWorld world;
  // The same text serves as a pane within the pane and as the item of a list.
  const std::string part = R"({"size": [50, 20], "elements": [{"Label": "shuzi", "digits": "territory"}]})";
  const auto pane =
      world.lay(R"({"Pane": "subpane1", "layout": )" + part +
                R"(}, {"CustomTableView": "liebiao", "size": [100, 100], "layout": )" + part + "}");
  // A dot leads into the inner pane, so equal names in different panes do not clash.
  EXPECT_EQ(pane->get<Label>("subpane1.shuzi")->getString(), "0");
  const auto list = pane->get<CustomTableView>("liebiao");
  // Neither size nor make is given: both come from the item's layout. Items of 50 stand two in a
  // row of 100, so row 2 begins with index 4.
  list->AddCell({.total = 5, .update = [](Node& item, int index, auto&) {
                   item.get<Label>("shuzi")->setString(std::to_string(index));
                 }});
  EXPECT_EQ(list->cellAt(2)->getChildren().front()->get<Label>("shuzi")->getString(), "4");  // two in a row
}

TEST(Layouts, AWindowSpreadsWhatLiesInItsLayout) {
  // On "layout" a place across is scaled with the screen: 400 of 800 becomes 320 on a screen of
  // 640. On "window" the number is kept as it is.
  for (const auto& [width, x] : {std::pair{640, 320.0F}, {800, 400.0F}, {854, 427.0F}}) {
    const LayoutWorld world(width);
    const auto pane = world.make(R"({"window": "背包", "size": [800, 480], "elements": [
      {"Sprite": "a", "attach": "layout", "at": [400, 10]},
      {"Sprite": "b", "attach": "window", "at": [400, 10]},
      {"Sprite": "c", "at": [400, 10]},
      {"Button": "d", "size": [50, 50], "skin": "btnjia", "attach": "window", "right": 10}]})");
    const auto window = std::dynamic_pointer_cast<LiteFrame>(pane);
    EXPECT_EQ(window->get<Sprite>("a")->getPosition(), (Point{x, 10}));
    EXPECT_EQ(window->get<Sprite>("b")->getPosition(), (Point{400, 10}));
    EXPECT_EQ(window->get<Sprite>("c")->getParent(), window->containLayer);
    // "right" is measured from the real edge of the window: 10 and half of the button's 50 make
    // 35.
    EXPECT_EQ(window->get<Node>("d")->getPosition().x, static_cast<float>(width) - 35);
  }
}

TEST(Layouts, AClassMayBeTheRoot) {
  struct Card : BaseCustomPane {
    Card() : BaseCustomPane("test", "pane") {}
  };
  struct Window : BaseWindow {
    Window() : BaseWindow("test", "window") {}
  };
  const LayoutWorld world;
  // lay() also writes the file that Card reads, so it has to come before Card is made.
  const auto plain = world.lay(R"({"Label": "a", "left": 0}, {"Label": "b", "after": "a"})");
  EXPECT_EQ(box(*std::make_shared<Card>(), "b"), box(*plain, "b"));

  world.write("window", R"({"window": "背包", "size": [400, 200], "elements": [{"Label": "a"}]})");
  // openWindow puts the window in the middle of 800 x 480: (800 - 400) / 2 = 200 and (480 - 200) /
  // 2 = 140. What it returns turns empty when the window closes, so callers must test it before
  // later use.
  auto window = openWindow<Window>(1);
  EXPECT_EQ(window->getScreenBox(), (Rect{200, 140, 400, 200}));
  EXPECT_EQ(window->get<Label>("a")->getParent(), window->containLayer);
  window->ToClose();
  EXPECT_FALSE(window);
}

TEST(Layouts, WhatIsAttachedToNothingIsReachableAndHidden) {
  const LayoutWorld world;
  const auto pane = world.lay(R"({"Sprite": "gem", "attach": "nothing"}, {"Node": "batchnode"},
                                 {"Sprite": "m_sprite0", "attach": "batchnode", "left": 0})");
  const auto gem = pane->get<Sprite>("gem");
  // The element hangs under a hidden parent, which keeps it alive until the game puts it
  // somewhere.
  EXPECT_FALSE(gem->getParent()->isVisible());
  // Moving it elsewhere in the pane does not break the lookup by name, and it needs no removal
  // first.
  pane->addChild(gem);
  EXPECT_EQ(pane->get<Sprite>("gem")->getParent(), pane);
  EXPECT_EQ(pane->get<Sprite>("m_sprite0")->getParent(), pane->get<Node>("batchnode"));
}

TEST(Layouts, OfSeveralElementsWithOneNameTheLastCounts) {
  // This layout is one that ships, so no folder of the test's own is needed. Names in such layouts
  // may repeat, nine times here.
  const UiWorld world;
  const auto strip = layouts->create("tongyong", "common_ziyuan_2");
  EXPECT_EQ(strip->get<Sprite>("ziyuan")->getPosition(), (Point{611.5F, 26}));
  EXPECT_EQ(std::ranges::count(strip->getChildren(), "ziyuan", [](const auto& c) { return c->getName(); }),
            9);
}

TEST(Layouts, MistakesNameThemselves) {
  const LayoutWorld world;
  std::string log;
  // The old sink is kept and put back at the end, because the new one writes to a local string.
  const auto sink = setLogSink([&log](std::string_view line) { log += line; });
  const struct {
    const char *elements, *fault;
  } cases[] = {
      {R"({"Label": "a", "fnt": 18})", "pane.json: Label a: has a column that nothing reads"},
      {R"({"Label": "a", "color": "mauve"})", "Label a: there is no color mauve"},
      {R"({"name": "a"})", "no kind"},
      {R"({"Lable": "a"})", "a is of an unknown kind: Lable"},
      {R"({"Colum": [{"Label": "a"}]})", "a Row, Column or Grid holds a list"},
      {R"({"Label": "a", "in": "b"})", "no element b"},
      {R"({"Pane": "a", "layout": "test/pane"})", "contains itself"},
  };
  for (const auto& [elements, fault] : cases) {
    log.clear();
    try {
      world.lay(elements);
      ADD_FAILURE() << elements;
    } catch (const std::exception& error) {
      // Some mistakes are logged and some are only in the exception, so both texts are joined
      // before the search. Loading has to throw in either case.
      log += error.what();
    }
    EXPECT_THAT(log, testing::HasSubstr(fault));
  }
  const auto pane = world.lay(R"({"Label": "shuzi"})");
  EXPECT_THROW(
      {
        try {
          pane->get<Label>("shuzhi");
        } catch (const std::logic_error& error) {
          EXPECT_STREQ(error.what(), "no such element: shuzhi in pane");
          // Thrown again so that EXPECT_THROW sees it. The inner catch is there to compare the
          // text.
          throw;
        }
      },
      std::logic_error);
  setLogSink(sink);
}
