#include <gmock/gmock.h>

#include "ui/adaptcontainer.h"
#include "ui/align.h"
#include "ui/aniplayer.h"
#include "ui/flowtext.h"
#include "ui/older/popupmenus.h"
#include "ui/touchrect.h"
#include "world.h"

using testing::ElementsAre;

TEST(AdaptContainer, KeepsToItsPlaceOnEveryScreen) {
  for (const int width : {640, 854}) {
    const UiWorld world(width);
    const auto corner = AdaptContainer::create(ADAPTER_DOWNRIGHT, {150, 90});
    EXPECT_EQ(corner->getScreenBox(), (Rect{static_cast<float>(width) - 150, 0, 150, 90}));
    EXPECT_EQ(corner->getParent(), world.scene);
    const auto top = Layer::create({100, 20});
    align(*top, UI_ALIGNMENT_TOPMID);
    EXPECT_EQ(top->getBoundingBox(), (Rect{static_cast<float>(width) / 2 - 50, 460, 100, 20}));
  }
}

TEST(TouchRect, TellsWhetherTheFingerIsInside) {
  const UiWorld world;
  std::string heard;
  const auto note = [&](char event) {
    return [&heard, event](float, float, bool inside) {
      heard += inside ? event : static_cast<char>(event - 32);
    };
  };
  const auto rect = TouchRect::create({.began =
                                           [&](float x, float, bool inside) {
                                             note('b')(0, 0, inside);
                                             return x != 500;
                                           },
                                       .moved = note('m'),
                                       .ended = note('e')});
  world.scene->addChild(rect);
  input->begin(0, {150, 150});
  input->move(0, {250, 150});
  input->end(0, {199, 199});
  input->tap({100, 150});  // on its edge
  input->tap({500, 100});  // not claimed
  EXPECT_EQ(heard, "bMeBEB");
  heard.clear();
  rect->SetAnchorPoint(0.5F, 0.5F);
  rect->setScale(0.5F);
  input->tap({60, 60});
  EXPECT_EQ(heard, "be");
}

TEST(AniPlayer, TellsTheEndOfEachRound) {
  const UiWorld world;
  for (const char* frame : {"t_00.png", "t_02.png"})
    spriteFrames->add(frame, spriteFrames->get("ui_coins.png"));
  AniPlayer player({.num = 3, .startname = "t_", .time = 0.5F});  // of which one frame is missing
  int ends = 0;
  player.AddListener([&] { ++ends; });
  const auto once = Sprite::create(), forever = Sprite::create();
  world.scene->addChild(once);
  world.scene->addChild(forever);
  once->runAction(player.initAni(3));
  World::pass(2.9);
  EXPECT_EQ(ends, 0);
  World::pass(0.2);
  EXPECT_EQ(ends, 1);
  forever->runAction(player.initAniForever(2));
  World::pass(6.1);
  EXPECT_EQ(ends, 3);
}

TEST(FlowText, BreaksAtItsWidth) {
  const UiWorld world;
  const auto text =
      FlowText::create(100, {.size = 20}, {{"勇士勇士勇士"}, {.icon = "ui_coins.png"}, {"大", {}, 40.0F}});
  std::vector<float> lines;
  for (const auto& character : text->getChildren()) lines.push_back(character->getPosition().y);
  EXPECT_EQ(lines[0], lines[4]);
  EXPECT_GT(lines[4], lines[5]);
  EXPECT_EQ(lines[5], 0);
  EXPECT_EQ(lines[7], 0);
}

TEST(PopupMenus, ShowsOneAtATime) {
  const auto first = Node::create(), second = Node::create(), parent = Node::create(),
             window = Node::create();
  PopupMenus menus;
  menus.add("1", first);
  menus.add("2", second);
  menus.allClose();
  parent->addChild(window);
  menus.addCureentPane(window);
  EXPECT_EQ(menus.show("1"), first);
  EXPECT_FALSE(window->getParent());
  EXPECT_EQ(menus.show("1"), nullptr);
  EXPECT_EQ(menus.show("2"), second);
  EXPECT_FALSE(first->isVisible());
}
