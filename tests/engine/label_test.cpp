#include "engine/label.h"

#include <gtest/gtest.h>

#include "engine/utf8.h"
#include "world.h"

namespace {

// The text's lines as they are laid out, with "|" between them.
std::string lines(const char* text, float width, float height = 0) {
  const auto font = fonts->get("Arial", 20);
  const TextLayout layout(characters(text), *font, {width, height}, Align::left, VAlign::top);
  std::u32string found;
  float y = layout.places.front().pen.y;
  for (const auto& [character, pen] : layout.places) {
    if (pen.y != y) found += U'|';
    y = pen.y;
    found += character;
  }
  return utf8(found);
}

}  // namespace

TEST(Label, BreaksLinesAsReadersExpect) {
  World world;
  struct Case {
    const char* text;
    float width;
    const char* lines;
  };
  for (const auto& [text, width, expected] : std::initializer_list<Case>{
           {"勇士请留步", 0, "勇士请留步"},
           {"勇士请留步", 61, "勇士请|留步"},
           {"一二三，四五", 61, "一二|三，四|五"},          // no comma begins a line
           {"一二（三四）", 61, "一二|（三|四）"},          // no bracket ends one
           {"the sword breaks", 95, "the sword|breaks"},    // words stay whole
           {"incomprehensible", 60, "incom|prehe|nsible"},  // unless they are longer than a line
           {"升级\n成功", 200, "升级|成功"},
       }) {
    EXPECT_EQ(lines(text, width), expected) << text;
  }
  EXPECT_EQ(lines("一二三四五六", 41, 50), "一二|三四");  // what finds no room isn't shown
}

TEST(Label, IsAsLargeAsItsBoxOrItsText) {
  World world;
  auto label = Label::create("一二三", {.size = 20});
  EXPECT_EQ(label->getContentSize().width, 60);
  const float line = label->getContentSize().height;
  label->setString("一二三四");
  EXPECT_EQ(label->getContentSize().width, 80);
  label->setBox({45, 0});
  EXPECT_EQ(label->getContentSize(), (Size{45, 2 * line}));
  label->setBox({100, 30});
  EXPECT_EQ(label->getContentSize(), (Size{100, 30}));
  label->setBox({});
  label->setString("");
  EXPECT_EQ(label->getContentSize(), (Size{0, line}));
}

TEST(Label, NeighboursAreOneDrawCall) {
  World world;
  for (int i = 0; i < 20; ++i) {
    auto label = Label::create("第" + std::to_string(i) + "章",
                               {.size = 14.0F + static_cast<float>(i % 3), .edge = Edge::outline});
    label->setPosition(400, 20.0F * static_cast<float>(i));
    world.scene->addChild(label);
  }
  screen->picture();
  EXPECT_EQ(screen->renderer().drawCalls(), 1);
}

TEST(Utf8, GoesThereAndBackAndSurvivesBrokenBytes) {
  const std::string text = "a é 勇 😀";
  EXPECT_EQ(characters(text).size(), 7U);
  EXPECT_EQ(utf8(characters(text)), text);
  EXPECT_EQ(characters("\xE5\x8B"), U"\uFFFD\uFFFD");            // cut short
  EXPECT_EQ(characters("\xC0\xAF\xFF"), U"\uFFFD\uFFFD\uFFFD");  // longer than need be, and no start at all
}
