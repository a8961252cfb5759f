/*
 * Lays out sample labels in one scene: a column of sizes at the left, two fonts with each kind of
 * edge at the right, and boxed texts with each alignment below. The samples mix Chinese with Latin
 * letters and digits, so both appear on the same lines.
 */
#include "engine/label.h"
#include "harness/gallery/gallery.h"

namespace {

constexpr Color kGold{255, 214, 107}, kSky{150, 210, 255}, kLeaf{150, 230, 140}, kBox{255, 255, 255, 28};
constexpr const char* kStory =
    "勇士，欢迎来到这片大陆！Your territory 需要守护：建造“要塞”、招募佣兵（最多3名），然后出发冒险。";

void box(Scene& scene, const std::shared_ptr<Label>& label, Point place) {
  auto ground = ColorLayer::create(kBox, label->getContentSize());
  // The layer is placed by its lower left corner, the label by its middle. A label of 190 by 100
  // at (110, 170) gets its ground at (15, 120).
  ground->setPosition(place - Point{label->getContentSize().width / 2, label->getContentSize().height / 2});
  scene.addChild(ground);
  label->setPosition(place);
  scene.addChild(label);
}

}  // namespace

std::shared_ptr<Scene> galleryTexts() {
  auto scene = Scene::create();
  scene->addChild(ColorLayer::create({38, 44, 66, 255}, {854, 480}), -1);
  float y = 455;
  for (const float size : {12.0F, 14.0F, 16.0F, 18.0F, 20.0F, 24.0F, 32.0F}) {
    auto label = Label::create("金币 12,345 Fortress 等级", {.size = size});
    label->setAnchor({0, 0.5});
    label->setPosition(12, y);
    scene->addChild(label);
    // The step follows the size just drawn: after 12 the next line stands at 455 - 16.8 = 438.2.
    y -= size * 1.4F;
  }
  y = 455;
  for (const Edge edge : {Edge::none, Edge::outline, Edge::shadow}) {
    for (const char* font : {"Arial", "Arial-BoldMT"}) {
      auto label =
          Label::create("强化成功 +15 Power", {.font = font, .size = 20, .color = kGold, .edge = edge});
      label->setAnchor({0, 0.5});
      label->setPosition(420, y);
      scene->addChild(label);
      y -= 28;
    }
  }
  float x = 110;
  for (const Align align : {Align::left, Align::center, Align::right}) {
    // A height of 0 lets the label grow with its wrapped lines, while the boxes further down are
    // fixed at 60 to make the vertical alignment visible.
    box(*scene, Label::create(kStory, {.size = 16, .color = kSky, .box = {190, 0}, .align = align}),
        {x, 170});
    x += 210;
  }
  x = 60;
  for (const VAlign valign : {VAlign::top, VAlign::center, VAlign::bottom}) {
    box(*scene,
        Label::create(
            "第1章\nPrologue",
            {.size = 14, .color = kLeaf, .box = {100, 60}, .align = Align::center, .valign = valign}),
        {x, 50});
    x += 110;
  }
  return scene;
}
