/*
 * Shows labels in a range of sizes, edges, fonts and alignments on one scene. Three columns are
 * filled from the top, each with a y that starts at 425 and is lowered after every label. Two rows
 * of boxed texts follow below, where onGround paints the box so that the alignment can be seen.
 */
#include "engine/director.h"
#include "engine/jointtext.h"
#include "gallery/gallery.h"
#include "gallery/stage.h"

namespace {

constexpr Color kGold{255, 214, 107}, kSky{150, 210, 255}, kLeaf{150, 230, 140}, kRed{255, 120, 110};
constexpr const char* kStory =
    "勇士，欢迎来到这片大陆！\nYour territory 需要守护：建造“要塞”、招募佣兵（最多3名）。\n出发！";

// A colour layer is placed by its lower left corner and the label by its middle, hence the half
// size. A label of 100 by 40 at {300, 155} gets its ground at {250, 135}.
void onGround(Node& scene, const std::shared_ptr<Node>& label, Point place) {
  const Size size = label->getContentSize();
  auto ground = ColorLayer::create({255, 255, 255, 24}, size);
  ground->setPosition(place - Point{size.width / 2, size.height / 2});
  scene.addChild(ground);
  label->setPosition(place);
  scene.addChild(label);
}

}  // namespace

std::shared_ptr<Scene> galleryTexts() {
  auto scene = galleryStage("文字 Texts");
  const float width = director->getSize().width, column = width / 3;
  float y = 425;
  for (const float size : {12.0F, 14.0F, 16.0F, 18.0F, 20.0F, 24.0F, 30.0F}) {
    auto label = Label::create("金币 12,345 Gold", {.size = size});
    // Anchored at the left edge, so that labels of different widths line up.
    label->setAnchor({0, 0.5});
    label->setPosition(16, y);
    scene->addChild(label);
    // The step grows with the size: 12 moves down by 17.4, 30 by 43.5.
    y -= size * 1.45F;
  }
  y = 425;
  for (const Edge edge : {Edge::none, Edge::outline, Edge::shadow}) {
    for (const char* font : {"Arial", "Arial-BoldMT"}) {
      auto label = Label::create("强化成功 +15", {.font = font, .size = 20, .color = kGold, .edge = edge});
      label->setPosition(width / 2, y);
      scene->addChild(label);
      y -= 30;
    }
  }
  y = 425;
  for (const char* font :
       {"ui_main_up_resources_number", "ui_plunder_number", "ui_vip_number", "ui_role_power02"}) {
    auto label = Label::create("0123456789", {.font = "resource/font/" + std::string(font) + ".fnt"});
    label->setPosition(width - column / 2, y);
    scene->addChild(label);
    y -= 40;
  }
  // A part may leave out colour and size. The second sets both, the third its colour only, and the
  // first neither.
  auto report = JointText::create({.size = 16}, {{"你挑战"}, {"风暴骑士", kGold, 22}, {"失败！", kRed}});
  onGround(*scene, report, {width - column / 2, 262});

  float x = column / 2;
  for (const Align align : {Align::left, Align::center, Align::right}) {
    // The box fixes the width, so the long line has to wrap, and leaves the height at 0.
    onGround(*scene,
             Label::create(kStory, {.size = 15, .color = kSky, .box = {column - 24, 0}, .align = align}),
             {x, 155});
    x += column;
  }
  x = column / 2;
  // Here the box is 60 high, more than two lines of size 14 need, which leaves room for the
  // vertical alignment to show.
  for (const VAlign valign : {VAlign::top, VAlign::center, VAlign::bottom}) {
    onGround(
        *scene,
        Label::create(
            "第1章\nPrologue",
            {.size = 14, .color = kLeaf, .box = {column - 24, 60}, .align = Align::center, .valign = valign}),
        {x, 50});
    x += column;
  }
  return scene;
}
