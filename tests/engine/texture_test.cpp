/*
 * Checks when the pixels of a texture are read, kept and given up, and how they come to the
 * screen. Several tests write a picture into a temporary folder that is a search path and then
 * overwrite it: the colour on the screen tells whether the file was read before or after.
 */
#include "engine/texture.h"

#include <gtest/gtest.h>

#include <fstream>

#include "../support/temporaryfolder.h"
#include "engine/sprite.h"
#include "world.h"

TEST(Texture, IsReadWhenFirstDrawnAndStaysWhileItIsShown) {
  World world;
  const TemporaryFolder folder;
  files->addSearchPath(folder);
  Image::blank(20, 20, {255, 0, 0, 255}).save(folder / "a.png");
  auto sprite = Sprite::fromFile("a.png");
  EXPECT_EQ(sprite->getContentSize(), (Size{20, 20}));
  world.scene->addChild(sprite);
  World::pass(0.1);
  Image::blank(20, 20, {0, 255, 0, 255}).save(folder / "a.png");
  textures->dropUnused();
  EXPECT_EQ(textures->count(), 1U);
  // The first draw comes after the file has turned green, so green proves that no red pixels were
  // kept from creating the sprite or from the frames passed.
  EXPECT_EQ(World::pixel(screen->picture(), 5, 5), (Color{0, 255, 0}));

  textures->remove("a.png");
  EXPECT_EQ(World::pixel(screen->picture(), 5, 5), (Color{0, 255, 0}));
  textures->get("a.png");
  textures->dropUnused();
  EXPECT_EQ(textures->count(), 0U);
}

TEST(Texture, LeavesTheCardOnceItIsNotShownAndTheBudgetIsSpent) {
  World world;
  const TemporaryFolder folder;
  files->addSearchPath(folder);
  // 1600 bytes, room for one of the two pictures; both stay while both are shown, so the changed
  // file isn't read yet.
  textures->budget = std::size_t{20} * 20 * 4;
  const auto show = [&](const std::string& name, float x) {
    Image::blank(20, 20, {255, 0, 0, 255}).save(folder / name);
    auto sprite = Sprite::fromFile(name);
    sprite->setPosition(x, 10);
    world.scene->addChild(sprite);
    return sprite;
  };
  const auto first = show("a.png", 10), second = show("b.png", 30);
  screen->picture();
  Image::blank(20, 20, {0, 255, 0, 255}).save(folder / "a.png");
  EXPECT_EQ(World::pixel(screen->picture(), 10, 10), (Color{255, 0, 0}));

  first->setVisible(false);
  // This picture without the sprite is what makes its texture unused; going straight from hidden
  // to visible would leave no frame in which to drop it.
  screen->picture();
  first->setVisible(true);
  EXPECT_EQ(World::pixel(screen->picture(), 10, 10), (Color{0, 255, 0}));
}

TEST(SpriteFrames, ComeFromAllPagesOfASheet) {
  World world;
  const TemporaryFolder folder;
  files->addSearchPath(folder);
  Image::blank(20, 20, {255, 0, 0, 255}).save(folder / "s.png");
  Image::blank(20, 20, {0, 255, 0, 255}).save(folder / "s-2.png");
  std::ofstream(folder / "s.plist") << R"(<plist><dict><key>frames</key><dict>
<key>a.png</key><dict><key>frame</key><string>{{0,0},{20,20}}</string></dict>
<key>b.png</key><dict><key>frame</key><string>{{0,0},{20,20}}</string><key>page</key><integer>2</integer></dict>
</dict></dict></plist>)";
  spriteFrames->addSheet("s.plist");
  // Both frames have the same rectangle, so the page alone decides the colour. The second sprite
  // is laid over the first, so the pixel belongs to the newer one.
  for (const auto& [name, color] : {std::pair{"a.png", Color{255, 0, 0}}, {"b.png", Color{0, 255, 0}}}) {
    const auto sprite = Sprite::create(name);
    sprite->setAnchor({0, 0});
    world.scene->addChild(sprite);
    EXPECT_EQ(World::pixel(screen->picture(), 5, 5), color) << name;
  }
  spriteFrames->removeSheet("s.plist");
  EXPECT_EQ(textures->count(), 0U);
  EXPECT_FALSE(spriteFrames->find("b.png"));
}

TEST(Texture, ChangesInParts) {
  World world;
  const auto texture = std::make_shared<Texture>(Image::blank(20, 20, {255, 0, 0, 255}));
  auto sprite = Sprite::create(SpriteFrame::of(texture));
  sprite->setAnchor({0, 0});
  world.scene->addChild(sprite);
  screen->picture();
  // The texture has been drawn once, so the change has to reach a picture in use. Position 10, 0
  // counts from the top left, so blue comes to the upper right quarter.
  texture->replace(10, 0, Image::blank(10, 10, {0, 0, 255, 255}));
  const Image frame = screen->picture();
  EXPECT_EQ(World::pixel(frame, 15, 15), (Color{0, 0, 255}));
  EXPECT_EQ(World::pixel(frame, 5, 15), (Color{255, 0, 0}));
  EXPECT_EQ(World::pixel(frame, 15, 5), (Color{255, 0, 0}));
}

TEST(Texture, KeepsItsLookIn16Bits) {
  World world;
  const TemporaryFolder folder;
  files->addSearchPath(folder);
  Image::blank(16, 16, {100, 150, 200, 255}).save(folder / "a.png");
  textures->depth = Texture::Depth::bits16;
  auto sprite = Sprite::fromFile("a.png");
  textures->depth = Texture::Depth::bits32;
  sprite->setAnchor({0, 0});
  world.scene->addChild(sprite);
  const Image frame = screen->picture();
  int sum[3] = {};
  for (int i = 0; i < 16; ++i) {  // the rounding is scattered over 4 x 4 pixels
    const Color c = World::pixel(frame, 4 + i % 4, 4 + i / 4);
    sum[0] += c.r;
    sum[1] += c.g;
    sum[2] += c.b;
  }
  EXPECT_NEAR(sum[0] / 16, 100, 4);
  EXPECT_NEAR(sum[1] / 16, 150, 4);
  EXPECT_NEAR(sum[2] / 16, 200, 4);
}

TEST(Texture, IsSmoothBetweenItsPixelsUnlessToldOtherwise) {
  World world;
  Image image = Image::blank(2, 1, {255, 0, 0, 255});
  // Byte 4 is the red of the second pixel, which becomes black. Enlarged to 200 points, the pixel
  // centres lie at 50 and 150, so 100 is half of each: about 127.
  image.pixels[4] = 0;
  const auto texture = std::make_shared<Texture>(std::move(image));
  auto sprite = Sprite::create(SpriteFrame::of(texture));
  sprite->setScale(100);
  sprite->setPosition(100, 50);
  world.scene->addChild(sprite);
  EXPECT_NEAR(World::pixel(screen->picture(), 100, 50).r, 127, 3);
  texture->setSmooth(false);
  EXPECT_EQ(World::pixel(screen->picture(), 99, 50).r, 255);
  EXPECT_EQ(World::pixel(screen->picture(), 101, 50).r, 0);
}

TEST(Texture, ADensePictureIsMeasuredInPoints) {
  World world;
  const TemporaryFolder folder;
  files->addSearchPath(folder);
  Image image = Image::blank(40, 20, {255, 0, 0, 255});
  for (std::size_t i = 0; i < image.pixels.size(); i += 4) image.pixels[i + 1] = i / 4 % 40 < 20 ? 0 : 255;
  image.save(folder / "a.png");
  std::string png = *files->read("a.png");
  // Byte 33 is right behind 8 bytes of signature and 25 of the IHDR chunk. The new chunk has 4
  // bytes of length, 4 of type, 9 of text and 4 of checksum; the 21 is given because there are
  // zeros among them.
  png.insert(33, "\0\0\0\x09tEXtDensity\0002\x4e\xe4\x1d\x58", 21);
  std::ofstream(folder / "a.png", std::ios::binary) << png;

  const auto sprite = Sprite::fromFile("a.png");
  EXPECT_EQ(sprite->getContentSize(), (Size{20, 10}));
  sprite->setAnchor({0, 0});
  world.scene->addChild(sprite);
  EXPECT_EQ(World::pixel(screen->picture(), 5, 5), (Color{255, 0, 0}));
  // At 2 pixels a point, 15 is column 30, in the yellow half; undivided it would still be red.
  EXPECT_EQ(World::pixel(screen->picture(), 15, 5), (Color{255, 255, 0}));
}
