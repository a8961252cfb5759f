/*
 * Fills one scene with rows of picture nodes: changed sprites, stretched panels and shapes, dials
 * and masks, two kinds of bars, and a strip of spinning coins. Each row places its nodes by a
 * running x, which some neighbouring loops share, so their order decides where things stand.
 */
#include "engine/bar.h"
#include "engine/director.h"
#include "engine/maskedsprite.h"
#include "engine/nineslice.h"
#include "engine/shape.h"
#include "harness/gallery/gallery.h"
#include "harness/gallery/stage.h"

using namespace action;

namespace {

std::shared_ptr<Sprite> arrow() { return Sprite::create("gallery_arrow.png"); }

void addSprites(Node& scene, float y, float step) {
  std::vector<std::pair<const char*, std::shared_ptr<Sprite>>> row;
  // The new arrow is stored and also returned, so a caller can change it in the same line. The
  // first one is left plain for comparison.
  const auto add = [&row](const char* caption) { return row.emplace_back(caption, arrow()).second; };
  add("picture");
  add("flip x")->setFlipX(true);
  add("rotate 30")->setRotation(30);
  add("scale 1.4, 0.7")->setScale(1.4F, 0.7F);
  add("colour")->setColor({120, 220, 255});
  add("opacity 100")->setOpacity(100);
  add("grey")->setGray(true);
  // Starting half a step in centres each arrow in its column; seven arrows at a seventh of the
  // width fill the row.
  float x = step / 2;
  for (const auto& [caption, sprite] : row) {
    exhibit(scene, sprite, {x, y}, caption, 32);
    x += step;
  }
}

}  // namespace

std::shared_ptr<Scene> galleryPictures() {
  auto scene = galleryStage("图片 Pictures");
  const float width = director->getSize().width;
  addSprites(*scene, 420, width / 7);

  float x = width / 8;
  for (const Size size : {Size{30, 30}, {60, 60}, {width / 4, 40}, {width / 4, 72}}) {
    exhibit(*scene, NineSlice::create("gallery_panel.png", size), {x, 320}, "nine-slice", 48);
    // The step takes in half of the panel just placed, so a wide one pushes its successor further
    // away.
    x += size.width / 2 + width / 7;
  }

  // The five points go to every second corner, which makes the outline cross itself as a star.
  // They lie about 26 from the centre, just within the circle of 27.
  auto star = Shape::create({{-24, 8}, {24, 8}, {-15, -21}, {0, 26}, {15, -21}});
  star->setColor({255, 214, 107});
  star->addChild(Shape::circle(27));
  exhibit(*scene, star, {width - 44, 320}, "shapes", 48);

  x = width / 14;
  for (const float angle : {-3.1415926F, -1.6F, 0.0F, 1.6F, 3.1415926F}) {
    // The flag is false for the first two dials and true for the other three, whose x starts at
    // about 0.338 of the width.
    auto dial = SkillSprite::create("gallery_gem.png", x > width / 3);
    dial->setPI(angle);
    // Only the last angle exceeds 3, so the full dial alone is called ready.
    exhibit(*scene, dial, {x, 215}, angle > 3 ? "ready" : "skill", 40);
    x += width / 7.5F;
  }
  for (const float fraction : {0.2F, 0.8F}) {
    auto gauge = MaskedSprite::create("gallery_fill.png", "gallery_mask.png");
    // The offset rises with the fraction: 0.2 gives -53 and 0.8 gives -23. These gauges carry on
    // from the x where the dials stopped.
    gauge->setOffset({0, -63 + 50 * fraction});
    exhibit(*scene, gauge, {x, 215}, "mask", 44);
    x += width / 7.5F;
  }

  x = width / 8;
  for (const bool right : {false, true}) {
    auto trough = Sprite::create("gallery_trough.png");
    auto bar = ProgressSprite::create("gallery_bar.png");
    // The inset of 4 matches the trough's rim, as the -4 does for the squeezed bars below.
    bar->setPosition(4, 4);
    bar->setStart({right ? 1.0F : 0.0F, 0});
    bar->setFraction(0.7F);
    trough->addChild(bar);
    exhibit(*scene, trough, {x, 110}, right ? "cut, from the right" : "cut", 24);
    x += width / 4;
  }
  // The x is not reset, so these two stand at 5/8 and 7/8 of the width.
  for (const bool right : {false, true}) {
    auto bar = Bar::create({132, 18});
    bar->addPicture("gallery_trough.png", {-4, -4});
    bar->addPicture("gallery_bar.png");
    bar->addPicture("gallery_bar.png");
    bar->getChildren().back()->setColor({130, 255, 130});
    if (right) bar->setIndentRight();
    // The second number picks the picture. Number 0, the trough, stays whole, and the shorter
    // green bar lies over the longer one.
    bar->setFraction(0.7F, 1);
    bar->setFraction(0.4F, 2);
    exhibit(*scene, bar, {x, 110}, right ? "squeezed, from the right" : "squeezed", 24);
    x += width / 4;
  }

  auto window = Layer::create({width - 40, 34});
  // The last of the 24 coins sits at 1012, so on a narrower window the clipping cuts the row off.
  window->setClipping(true);
  for (int i = 0; i < 24; ++i) {
    auto coin = Sprite::create("gallery_coin00.png");
    coin->setPosition(static_cast<float>(i) * 44, 17);
    window->addChild(coin);
    std::vector<SpriteFramePtr> frames;
    // Each coin starts one frame after its left neighbour: coin 3 shows 3 to 7 and then 0 to 2.
    // This makes a wave run along the strip.
    for (int frame = 0; frame < 8; ++frame)
      frames.push_back(spriteFrames->get("gallery_coin0" + std::to_string((frame + i) % 8) + ".png"));
    coin->runAction(forever(animate(frames, 0.08)));
  }
  scene->addChild(window);
  window->setPosition(20, 22);
  return scene;
}
