/*
 * Feeds broken pictures, sheets and fonts to the loaders and draws what comes out, to check that
 * damage ends in log lines and something that can be shown. One helper makes the broken variants
 * from a good file, and each kind of file goes through the same round: write it, load it, draw it,
 * count the log lines. The last test covers files that are well formed but ask for too much.
 */
#include <gtest/gtest.h>

#include <fstream>

#include "../support/temporaryfolder.h"
#include "engine/json.h"
#include "engine/label.h"
#include "engine/log.h"
#include "engine/sprite.h"
#include "world.h"

namespace {

// The bytes cut short at several places, and some that were never a good file.
std::vector<std::string> damaged(const std::string& good) {
  std::vector<std::string> found{"", "garbage", std::string(5000, '\xFF')};
  for (const std::size_t share : {1, 10, 30, 60, 90})
    found.push_back(good.substr(0, good.size() * share / 100));
  // At most seven copies, each with four bytes overwritten at another place. The step is a little
  // more than a seventh of the size, so it is never zero, even for tiny input.
  for (std::size_t i = 8; i < good.size(); i += good.size() / 7 + 1) {
    found.push_back(good);
    found.back().replace(i, 4, "\xFF\x7F-9");
  }
  return found;
}

// One frame of 30 x 20. It names no picture itself; the test puts sheet.png beside it.
constexpr const char* kSheet = R"(<?xml version="1.0"?><plist version="1.0"><dict><key>frames</key><dict>
<key>a.png</key><dict><key>frame</key><string>{{2,2},{30,20}}</string><key>offset</key><string>{0,0}</string>
<key>rotated</key><false/><key>sourceSize</key><string>{30,20}</string></dict></dict></dict></plist>)";

// Describes one character, 48, which is the digit 0 that the test's label shows.
constexpr const char* kFont = R"(info face="n" size=20
common lineHeight=24 base=20 scaleW=64 scaleH=32 pages=1
page id=0 file="sheet.png"
chars count=1
char id=48 x=1 y=1 width=14 height=20 xoffset=0 yoffset=2 xadvance=15 page=0 chnl=0
)";

}  // namespace

TEST(Damage, CostsALogLineAndAPlaceholderNeverACrash) {
  World world;
  const TemporaryFolder folder;
  files->addSearchPath(folder);
  Image::blank(64, 32, {200, 100, 50, 255}).save(folder / "sheet.png");
  const std::string picture = *readFile(folder / "sheet.png");
  // Without this font on the machine the text is empty, and the round below still runs with its
  // variants of nothing.
  const std::string textFont =
      readFile("/usr/share/fonts/truetype/wqy/wqy-microhei.ttc").value_or("").substr(0, 2'000'000);

  const auto write = [&folder](const std::string& name, std::string_view bytes) {
    std::ofstream(folder / name, std::ios::binary) << bytes;
  };
  int logged = 0;
  // The sink refers to a local counter, so the former one must be put back before the test ends.
  const auto before = setLogSink([&](std::string_view) { ++logged; });
  const auto show = [&](const std::shared_ptr<Node>& node) {
    node->setPosition(400, 240);
    world.scene->addChild(node);
    // Draws the node, since some damage might first matter when its picture is used.
    screen->picture();
    node->removeFromParent();
  };
  for (const std::string& bytes : damaged(picture)) {
    write("bad.png", bytes);
    // Forgets the texture of the round before, or the same name could bring back the old one
    // instead of reading the new bytes.
    textures->remove("bad.png");
    show(Sprite::fromFile("bad.png"));
  }
  // Three that never were a picture and five cut short make eight. The overwritten ones don't have
  // to log.
  EXPECT_GE(logged, 8);
  logged = 0;
  for (const std::string& bytes : damaged(kSheet)) {
    write("sheet.plist", bytes);
    spriteFrames->addSheet("sheet.plist");
    show(Sprite::create("a.png"));
    spriteFrames->remove("a.png");
  }
  EXPECT_GE(logged, 5);
  logged = 0;
  int number = 0;
  for (const std::string& bytes : damaged(kFont)) {
    // A new name each time, so that no font from an earlier round can be handed out again.
    const std::string name = std::to_string(++number) + ".fnt";
    write(name, bytes);
    auto label = Label::create("0", {.font = name});
    EXPECT_GT(label->getContentSize().height, 0);
    show(label);
  }
  EXPECT_GE(logged, 5);
  logged = 0;
  for (const std::string& bytes : damaged(textFont)) {
    write("bad.ttc", bytes);
    Fonts own((folder / "bad.ttc").string());
    const auto font = own.get("Arial", 20);
    EXPECT_GT(font->advance(U'勇'), 0);
    font->glyph(U'勇', 1);
  }
  EXPECT_GE(logged, 3);
  setLogSink(before);
}

// A few bytes can ask for gigabytes of pixels, or for a call within a call without end.
TEST(Damage, HasNoPartInWhatAFileMayAskFor) {
  World world;
  const TemporaryFolder folder;
  files->addSearchPath(folder);
  // A side of 4096 is still loaded as it is; one more, and a picture 8 wide comes instead.
  for (const auto& [side, kept] : {std::pair{4096, 4096}, {4097, 8}}) {
    Image::blank(side, 1).save(folder / "wide.png");
    EXPECT_EQ(Image::load("wide.png").width, kept);
  }
  // The brackets match, so only their depth can be refused. A parser that calls itself for each
  // level would run out of stack before it could throw.
  const std::string deep = std::string(100'000, '[') + std::string(100'000, ']');
  EXPECT_THROW(parseCommented(deep), nlohmann::json::exception);
}
