/*
 * Fills a scene with rows of pictures, each row showing one family of drawing effects. The scene
 * function hands each helper a height and either the full width or a column step. The divisors
 * match the rows: seven sprites, five dials plus two masks, four bars. A helper walks x from left
 * to right and lets exhibit place the node with its caption.
 */
#include "engine/bar.h"
#include "engine/director.h"
#include "engine/maskedsprite.h"
#include "engine/nineslice.h"
#include "engine/shape.h"
#include "gallery/gallery.h"
#include "gallery/stage.h"

using namespace action;

namespace {

void addSprites(Node& scene, float y, float step) {
  std::vector<std::pair<const char*, std::shared_ptr<Sprite>>> row;
  // Returns a shared pointer to the sprite just stored, so the caller can change it while the row
  // keeps it. Places are given later, in the loop.
  const auto add = [&row](const char* caption) {
    return row.emplace_back(caption, Sprite::create("ui_blacksmith_arrow.png")).second;
  };
  add("picture");
  add("flip x")->setFlipX(true);
  add("rotate 30")->setRotation(30);
  add("scale 1.3, 0.7")->setScale(1.3F, 0.7F);
  add("colour")->setColor({120, 220, 255});
  add("opacity 100")->setOpacity(100);
  add("grey")->setGray(true);
  // Half a step in, so that each sprite stands in the middle of its column: with a step of 100 at
  // 50, 150, 250 and so on.
  float x = step / 2;
  for (const auto& [caption, sprite] : row) {
    exhibit(scene, sprite, {x, y}, caption, 36);
    x += step;
  }
}

void addPanels(Node& scene, float y, float width) {
  // The panels take 40 + 70 + half the width, and the circle 54, which makes the 164. The rest is
  // shared by six gaps, the outer two included: 39.3 each at a width of 800.
  const float gap = (width / 2 - 164) / 6;
  float x = gap;
  // Here x is the left edge of the next panel, not its middle, since the widths differ.
  for (const Size size : {Size{40, 40}, {70, 70}, {width / 4, 44}, {width / 4, 76}}) {
    exhibit(scene, NineSlice::create("ui_bg.png", size), {x + size.width / 2, y}, "nine-slice", 50);
    x += size.width + gap;
  }
  // The outline visits every other tip, so its lines cross into a five-pointed star.
  auto star = Shape::create({{-24, 8}, {24, 8}, {-15, -21}, {0, 26}, {15, -21}});
  star->setColor({255, 214, 107});
  star->addChild(Shape::circle(27));
  exhibit(scene, star, {x + 27, y}, "shapes", 50);
}

void addDials(Node& scene, float y, float step) {
  float x = step / 2;
  for (const float angle : {-3.1415926F, -1.6F, 0.0F, 1.6F, 3.1415926F}) {
    // The flag is true for the first three angles and false for 1.6 and 3.14. The caption turns to
    // "ready" at the last angle alone.
    auto dial = SkillSprite::create("ui_icon_skills_102s.png", angle < 1);
    dial->setPI(angle);
    exhibit(scene, dial, {x, y}, angle > 3 ? "ready" : "cooling", 44);
    x += step;
  }
  std::vector<SpriteFramePtr> flames;
  for (int i = 0; i < 10; ++i)
    flames.push_back(spriteFrames->get("ui_effect_1038_0" + std::to_string(i) + ".png"));
  for (const float fraction : {0.3F, 1.0F}) {
    auto gauge = MaskedSprite::create("ui_effect_1038_00.png", "ui_battle_rolezhezhao.png");
    // A fraction of 0.3 gives an offset of -48, and 1.0 gives -13.
    gauge->setOffset({0, -63 + 50 * fraction});
    gauge->runAction(forever(animate(flames, 0.08)));
    exhibit(scene, gauge, {x, y}, "mask", 44);
    x += step;
  }
}

void addBars(Node& scene, float y, float step) {
  float x = step / 2;
  for (const bool right : {false, true}) {
    auto bar = ProgressSprite::create("ui_battle_hp.png");
    bar->setAnchor({0.5, 0.5});
    bar->setStart({right ? 1.0F : 0.0F, 0});
    bar->setFraction(0.7F);
    // Brings the bar to a width of 140 whatever the picture measures: one of 280 is scaled by 0.5.
    bar->setScale(140 / bar->getContentSize().width);
    exhibit(scene, bar, {x, y}, right ? "cut, from the right" : "cut", 22);
    x += step;
  }
  for (const bool right : {false, true}) {
    auto bar = Bar::create({140, 16});
    for (const char* frame : {"ui_main_loadingbg.png", "ui_battle_hp.png", "ui_main_loading.png"})
      bar->addPicture(frame);
    bar->setFullSize({140, 16});
    if (right) bar->setIndentRight();
    bar->setFraction(0.7F, 1);
    bar->setFraction(0.4F, 2);
    exhibit(scene, bar, {x, y}, right ? "squeezed, from the right" : "squeezed", 22);
    x += step;
  }
}

// A window that clips what passes behind it.
void addWindow(Node& scene, float width) {
  auto window = Layer::create({width - 40, 34});
  window->setClipping(true);
  window->setPosition(20, 14);
  auto coins = Node::create();
  for (int i = 0; i < 40; ++i) {
    auto coin = Sprite::create("ui_coins.png");
    coin->setPosition(static_cast<float>(i) * 44, 17);
    coins->addChild(coin);
  }
  // The shift of 440 is ten coins of 44, so the jump back to the start cannot be seen. The last
  // coin ends at 1716 - 450 = 1266, which keeps windows narrower than that filled.
  coins->runAction(forever(sequence({place({-10, 0}), moveBy(4, {-440, 0})})));
  window->addChild(coins);
  scene.addChild(window);
}

}  // namespace

std::shared_ptr<Scene> galleryPictures() {
  auto scene = galleryStage("图片 Pictures");
  const float width = director->getSize().width;
  addSprites(*scene, 420, width / 7);
  addPanels(*scene, 315, width);
  addDials(*scene, 205, width / 7);
  addBars(*scene, 105, width / 4);
  addWindow(*scene, width);
  return scene;
}
