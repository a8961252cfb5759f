#include "engine/sprite.h"

#include <gtest/gtest.h>

#include "world.h"

namespace {

// A picture of 3 x 2 fields, each of another colour, with a clear column on its left.
constexpr std::array<std::array<Color, 4>, 2> kFields{{
    {Color{0, 0, 0, 0}, {255, 0, 0}, {0, 255, 0}, {0, 0, 255}},
    {Color{0, 0, 0, 0}, {255, 255, 0}, {0, 255, 255}, {255, 0, 255}},
}};
constexpr int kField = 10;  // pixels

void paint(Image& image, int x, int y, Color color) {
  const Image field = Image::blank(kField, kField, color);
  for (int row = 0; row < kField; ++row) {
    std::copy_n(field.pixels.begin(), kField * 4,
                image.pixels.begin() + ((y * kField + row) * image.width + x * kField) * 4);
  }
}

SpriteFramePtr lyingFlat() {
  Image sheet = Image::blank(4 * kField, 2 * kField);
  for (int y = 0; y < 2; ++y) {
    for (int x = 0; x < 4; ++x) paint(sheet, x, y, kFields[y][x]);
  }
  return std::make_shared<SpriteFrame>(
      SpriteFrame{std::make_shared<Texture>(std::move(sheet)), {0, 0, 40, 20}, {40, 20}});
}

// The same in a sheet that turned it clockwise and left out the clear column.
SpriteFramePtr packed() {
  Image sheet = Image::blank(4 * kField, 4 * kField);
  for (int y = 0; y < 2; ++y) {
    for (int x = 1; x < 4; ++x) paint(sheet, 1 + (1 - y), x, kFields[y][x]);
  }
  return std::make_shared<SpriteFrame>(
      SpriteFrame{std::make_shared<Texture>(std::move(sheet)), {10, 10, 20, 30}, {40, 20}, {5, 0}, true});
}

}  // namespace

TEST(Sprite, LooksTheSameHoweverTheSheetKeepsIt) {
  World world;
  for (const bool flipX : {false, true}) {
    for (const bool flipY : {false, true}) {
      std::vector<Image> pictures;
      for (const auto& frame : {lyingFlat(), packed()}) {
        auto sprite = Sprite::create(frame);
        sprite->setPosition(120, 110);
        sprite->setFlipX(flipX);
        sprite->setFlipY(flipY);
        world.scene->addChild(sprite);
        pictures.push_back(screen->picture());
        sprite->removeFromParent();
      }
      EXPECT_EQ(pictures[0].pixels, pictures[1].pixels) << flipX << flipY;
      const Color topRight = kFields[flipY ? 1 : 0][flipX ? 0 : 3];
      EXPECT_EQ(World::pixel(pictures[0], 135, 115), (topRight.a ? topRight : Color{0, 0, 0}));
    }
  }
}
