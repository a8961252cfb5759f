/*
 * Puts nodes of several kinds into the scene of a World, takes a picture of the screen and
 * compares chosen pixels with colours worked out beforehand. The pictures are made in code from
 * plain fields, so a single pixel tells which part of a picture lies there. Screen points count
 * upwards from the lower left, while the rows of an Image count downwards from the top.
 */
#include "engine/sprite.h"

#include <gtest/gtest.h>

#include "engine/bar.h"
#include "engine/maskedsprite.h"
#include "engine/nineslice.h"
#include "engine/parallax.h"
#include "world.h"

namespace {

// A picture of 3 x 2 fields, each of another colour, with a clear column on its left.
constexpr std::array<std::array<Color, 4>, 2> kFields{{
    {Color{0, 0, 0, 0}, {255, 0, 0}, {0, 255, 0}, {0, 0, 255}},
    {Color{0, 0, 0, 0}, {255, 255, 0}, {0, 255, 255}, {255, 0, 255}},
}};
constexpr int kField = 10;  // pixels

// Here x and y count fields, not pixels, and the image must be large enough, as nothing is
// checked. With 4 bytes a pixel, field 1, 1 of a sheet 40 pixels wide starts at byte (10 * 40 +
// 10) * 4 = 1640.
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
  return SpriteFrame::of(std::make_shared<Texture>(std::move(sheet)));
}

// The same in a sheet that turned it clockwise and left out the clear column.
SpriteFramePtr packed() {
  Image sheet = Image::blank(4 * kField, 4 * kField);
  for (int y = 0; y < 2; ++y) {
    // Turned clockwise, the upper row becomes the right column: field 1 of row 0 goes to column 2,
    // that of row 1 to column 1.
    for (int x = 1; x < 4; ++x) paint(sheet, 1 + (1 - y), x, kFields[y][x]);
  }
  // The rectangle is the painted part as it lies in the sheet, 20 wide and 30 high; 40 x 20 is the
  // full picture lying flat. Without the clear column the middle of the rest is at 25 instead of
  // 20, hence the 5.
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
      // The sprite covers 100 to 140 across and 100 to 120 in height, so 135, 115 is in its upper
      // right field. Flipped sideways, the clear column comes there and black shows through.
      const Color topRight = kFields[flipY ? 1 : 0][flipX ? 0 : 3];
      EXPECT_EQ(World::pixel(pictures[0], 135, 115), (topRight.a ? topRight : Color{0, 0, 0}));
    }
  }
}

namespace {

constexpr Color kRed{255, 0, 0}, kGreen{0, 255, 0}, kNone{0, 0, 0};

// A picture of 30 x 30 points: red, in the middle green.
void addTarget(const std::string& name, Color around = kRed) {
  Image image = Image::blank(3 * kField, 3 * kField, around);
  paint(image, 1, 1, kGreen);
  spriteFrames->add(name, SpriteFrame::of(std::make_shared<Texture>(std::move(image))));
}

struct Spot {
  int x, y;
  Color color;
};

void expectSpots(const char* what, std::initializer_list<Spot> spots) {
  const Image frame = screen->picture();
  for (const auto& [x, y, color] : spots) {
    EXPECT_EQ(World::pixel(frame, x, y), color) << what << " at " << x << ", " << y;
  }
}

}  // namespace

TEST(Sprite, KindsShowWhatTheyAreFor) {
  World world;
  addTarget("target.png");
  addTarget("window.png", {0, 0, 0, 0});
  const auto show = [&world](std::shared_ptr<Node> node, Point place) {
    world.scene->removeAllChildren();
    node->setPosition(place);
    world.scene->addChild(node);
    return node;
  };
  show(NineSlice::create("target.png", {100, 60}), {50, 30});
  expectSpots("nine-slice",
              {{9, 9, kRed}, {16, 15, kGreen}, {84, 44, kGreen}, {92, 48, kRed}, {50, 52, kRed}});

  auto progress = ProgressSprite::create("target.png");
  show(progress, {0, 0});
  progress->setFraction(0.5F);
  expectSpots("from the left", {{12, 15, kGreen}, {17, 15, kNone}});
  progress->setStart({1, 0});
  expectSpots("from the right", {{12, 15, kNone}, {17, 15, kGreen}});

  auto bar = Bar::create({60, 30});
  show(bar, {30, 15});
  EXPECT_TRUE(bar->addPicture("target.png"));
  EXPECT_FALSE(bar->addPicture("nowhere.png"));
  bar->setFullSize({60, 30});
  bar->setFraction(0.5F);
  // The whole picture goes into the 30 points of half the bar, with green from 10 to 20; cut
  // instead of squeezed, 15 would be red.
  expectSpots("squeezed", {{15, 15, kGreen}, {32, 15, kNone}});
  bar->setIndentRight();
  expectSpots("squeezed to the right", {{28, 15, kNone}, {45, 15, kGreen}});

  auto masked = MaskedSprite::create("target.png", "window.png");
  show(masked, {15, 15});
  expectSpots("mask", {{5, 15, kNone}, {15, 15, kGreen}});
  masked->setOffset({-10, 0});
  expectSpots("moved behind its mask", {{5, 15, kNone}, {15, 15, kRed}, {25, 15, kNone}});

  auto dial = SkillSprite::create("target.png");
  show(dial, {15, 15});
  expectSpots("ready", {{3, 15, kRed}, {27, 15, kRed}});
  dial->setPI(0);  // the hand has gone half of its way, clockwise from the top
  expectSpots("half ready", {{3, 15, {89, 0, 0}}, {27, 15, kRed}});
  dial->setPI(-3.1415926F);
  expectSpots("just used", {{3, 15, {89, 0, 0}}, {27, 15, {89, 0, 0}}});

  auto outer = Layer::create({20, 100}), inner = Layer::create({100, 100});
  outer->setClipping(true);
  inner->setClipping(true);
  outer->addChild(inner);
  inner->addChild(Sprite::create("target.png"));
  show(outer, {10, 0});
  // The picture reaches from 5 left of the screen to 25, and outer lets through 10 to 30; the
  // wider inner must not open that again.
  expectSpots("clipped", {{5, 5, kNone}, {12, 2, kGreen}, {22, 2, kRed}, {32, 2, kNone}});

  auto gray = Node::create();
  gray->addChild(Sprite::create("target.png"));
  gray->setGray(true);
  show(gray, {15, 15});
  expectSpots("grey", {{15, 15, {150, 150, 150}}});
  gray->setGray(false);
  expectSpots("no longer grey", {{15, 15, kGreen}});
}

TEST(Parallax, PartsMoveByTheirRatioOnTheScreen) {
  World world;
  auto ground = Layer::create(), far = Layer::create(), near = Layer::create();
  auto scenery = Parallax::create();
  scenery->addPart(far, 1, {0.2F, 0.4F}, {5, 0});
  scenery->addPart(near, 1, {1.2F, 1});
  ground->addChild(scenery);
  world.scene->addChild(ground);
  ground->setPosition(-100, 50);
  director->step();  // also when nothing is drawn
  // -100 * 0.2 + 5 = -15 and 50 * 0.4 = 20: the ratio works on the ground's position, the offset
  // is added after it.
  EXPECT_LT((far->toScreen({}) - Point{-15, 20}).length(), 0.01);
  EXPECT_LT((near->toScreen({}) - Point{-120, 50}).length(), 0.01);
}
