/*
 * Checks how text is cut into lines, measured and drawn, down to single pixels for a bitmap font,
 * and how UTF-8 is read and written. Line breaks are tested on the layout itself, without a label,
 * through a helper that turns the laid-out characters back into a string. The other label tests go
 * through a node and, where drawing matters, through a picture of the screen. The expected sizes
 * rest on Chinese characters being as wide as the font size.
 */
#include "engine/label.h"

#include <gtest/gtest.h>

#include <fstream>

#include "../support/temporaryfolder.h"
#include "engine/jointtext.h"
#include "engine/utf8.h"
#include "world.h"

namespace {

// The text's lines as they are laid out, with "|" between them.
std::string lines(const char* text, float width, float height = 0) {
  const auto font = fonts->get("Arial", 20);
  const TextLayout layout(characters(text), *font, {width, height}, Align::left, VAlign::top);
  std::u32string found;
  // Needs at least one character that was laid out, as front() of an empty list isn't allowed.
  float y = layout.places.front().pen.y;
  for (const auto& [character, pen] : layout.places) {
    // Characters of one line share one height of the pen, so a change of it means a new line. A
    // space or line feed at a break doesn't show up in the result.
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
  // Characters are 20 wide, so 61 has room for three. In the row with the comma, the third
  // character moves down along with it, because the comma would otherwise begin the next line.
  // Width 0 sets no limit.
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
  // Two characters fit into 41, and two lines into 50, so the third pair is left out.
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
  // Two characters fit into 45, so four need two lines; a box of height 0 grows with them.
  EXPECT_EQ(label->getContentSize(), (Size{45, 2 * line}));
  label->setBox({100, 30});
  EXPECT_EQ(label->getContentSize(), (Size{100, 30}));
  label->setBox({});
  label->setString("");
  // Empty text still has the height of a line, so a layout around it doesn't collapse.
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
  // Three sizes and twenty labels in one call are possible only if their characters share a
  // texture.
  EXPECT_EQ(screen->renderer().drawCalls(), 1);
}

TEST(Label, BitmapFontsPlaceTheirPicturesAsTheFileSays) {
  World world;
  const TemporaryFolder folder;
  files->addSearchPath(folder);
  Image::blank(32, 32, {255, 0, 0, 255}).save(folder / "digits.png");
  std::ofstream(folder / "digits.fnt") << R"(info face="my digits" size=20
common lineHeight=24 base=20 scaleW=32 scaleH=32 pages=1 packed=0
page id=0 file="digits.png"
char id=48 x=0 y=0 width=10 height=16 xoffset=1 yoffset=2 xadvance=12 page=0 chnl=0
char id=49 x=0 y=0 width=4 height=16 xoffset=1 yoffset=2 xadvance=6 page=0 chnl=0
kernings count=1
kerning first=49 second=48 amount=-2
)";
  auto label = Label::create("10金", {.font = "digits.fnt"});
  // The 1 advances by 6, the kerning before the 0 takes back 2, and the 0 advances by 12, which
  // makes 16. The height is the file's lineHeight.
  EXPECT_EQ(label->getContentSize(), (Size{16, 24}));  // what the font lacks takes no room
  label->setAnchor({0, 0});
  world.scene->addChild(label);
  const Image frame = screen->picture();
  const auto row = [&frame](int y) {
    std::string dots;
    for (int x = 0; x < 16; ++x) dots += World::pixel(frame, x, y).r > 128 ? '#' : '.';
    return dots;
  };
  EXPECT_EQ(row(5), "................");
  // Rows count from below. The pictures begin 2 under the top of 24 and are 16 high, so they fill
  // rows 6 to 21. The 1 covers columns 1 to 4; the 0 starts from 4, is shifted by 1 and covers 5
  // to 14.
  EXPECT_EQ(row(6),
            ".####"
            "##########.");
  EXPECT_EQ(row(21),
            ".####"
            "##########.");
  EXPECT_EQ(row(22), "................");
}

TEST(JointText, PutsItsPartsSideBySideAboutOneMiddle) {
  World world;
  auto text = JointText::create({.size = 20}, {{"你挑战"}, {"骑士", Color{255, 255, 0}, 30}});
  const auto& parts = text->getChildren();
  // Three characters of 20 and two of 30 are 60 each, so the second part begins at 60.
  EXPECT_EQ(text->getContentSize().width, 120);
  EXPECT_EQ(parts[1]->getBoundingBox().x, 60);
  EXPECT_EQ(parts[0]->getBoundingBox().center().y, parts[1]->getBoundingBox().center().y);
  text->setText({{"12"}});
  // The reference taken above still shows the current parts, as it refers to the node's own list.
  EXPECT_EQ(parts.size(), 1U);
}

TEST(Utf8, GoesThereAndBackAndSurvivesBrokenBytes) {
  const std::string text = "a é 勇 😀";
  EXPECT_EQ(characters(text).size(), 7U);
  EXPECT_EQ(utf8(characters(text)), text);
  // Each byte that can't be read becomes one replacement character, so two bytes of a three-byte
  // character give two.
  EXPECT_EQ(characters("\xE5\x8B"), U"\uFFFD\uFFFD");            // cut short
  EXPECT_EQ(characters("\xC0\xAF\xFF"), U"\uFFFD\uFFFD\uFFFD");  // longer than need be, and no start at all
}
