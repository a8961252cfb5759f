/*
 * Tries the small helpers around the widgets one at a time, without the game. All but the
 * PopupMenus test set up a UiWorld first, which provides the scene and the screen, and then act on
 * the globals that go with it, such as input and spriteFrames. Time moves only by World::pass, so
 * ends and delays can be checked to a tenth of a second.
 */
#include <gmock/gmock.h>

#include "enginewrap/nodetimers.h"
#include "enginewrap/spare/animationcache.h"
#include "enginewrap/visiblerect.h"
#include "ui/adaptcontainer.h"
#include "ui/align.h"
#include "ui/aniplayer.h"
#include "ui/controls.h"
#include "ui/smartlayer.h"
#include "ui/spare/flowtext.h"
#include "ui/spare/labelatlas.h"
#include "ui/spare/menupassive.h"
#include "ui/spare/popupmenus.h"
#include "ui/spare/shapewidget.h"
#include "ui/spare/widgetlayout.h"
#include "ui/touchrect.h"
#include "world.h"

using testing::ElementsAre;

TEST(AdaptContainer, KeepsToItsPlaceOnEveryScreen) {
  // The points are kept as functions because they depend on the screen's width, and are asked for
  // only once the world of that width stands.
  constexpr std::pair<Adapter, Point (*)()> places[] = {
      {ADAPTER_TOPLEFT, VisibleRect::leftTop},      {ADAPTER_TOPMID, VisibleRect::top},
      {ADAPTER_TOPRIGHT, VisibleRect::rightTop},    {ADAPTER_MIDLEFT, VisibleRect::left},
      {ADAPTER_MIDMID, VisibleRect::center},        {ADAPTER_MIDRIGHT, VisibleRect::right},
      {ADAPTER_DOWNLEFT, VisibleRect::leftBottom},  {ADAPTER_DOWNMID, VisibleRect::bottom},
      {ADAPTER_DOWNRIGHT, VisibleRect::rightBottom}};
  for (const int width : {640, 854}) {
    const UiWorld world(width);
    for (const auto& [place, point] : places)
      EXPECT_EQ(AdaptContainer::create(place)->getPosition(), point()) << place;
    const auto corner = AdaptContainer::create(ADAPTER_DOWNRIGHT, {150, 90});
    // On the narrow screen its left edge is at 640 - 150 = 490.
    EXPECT_EQ(corner->getScreenBox(), (Rect{static_cast<float>(width) - 150, 0, 150, 90}));
    // Nobody added the container: creating it puts it into the running scene.
    EXPECT_EQ(corner->getParent(), world.scene);
    const auto top = Layer::create({100, 20});
    align(*top, UI_ALIGNMENT_TOPMID);
    // At a width of 640 the layer starts at 320 - 50 = 270, and its height of 20 ends at the upper
    // edge, 480.
    EXPECT_EQ(top->getBoundingBox(), (Rect{static_cast<float>(width) / 2 - 50, 460, 100, 20}));
  }
}

TEST(TouchRect, TellsWhetherTheFingerIsInside) {
  const UiWorld world;
  std::string heard;
  const auto note = [&](char event) {
    // The letter is captured by value, since it is a parameter that is gone when the handler runs.
    // Inside gives the small letter, outside the capital, which is 32 lower in ASCII.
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
  // Begun inside, moved out and ended inside gives "bMe". The tap on the edge counts as outside
  // and gives "BE". The last touch is declined by began, so only its "B" is heard.
  EXPECT_EQ(heard, "bMeBEB");
  heard.clear();
  rect->setAnchor({0.5F, 0.5F});
  rect->setScale(0.5F);
  // This point was outside before. Anchor and scale have to be taken into account for it to be
  // inside.
  input->tap({60, 60});
  EXPECT_EQ(heard, "be");
}

TEST(AniPlayer, TellsTheEndOfEachRound) {
  const UiWorld world;
  for (const char* frame : {"t_00.png", "t_02.png"})
    spriteFrames->add(frame, spriteFrames->get("ui_coins.png"));
  // The missing frame is skipped: two frames of half a second make a round of one second, so three
  // rounds end at 3 seconds, between the two checks.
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
  // The three rounds of initAni(3) are told as one end, not as three.
  EXPECT_EQ(ends, 1);
  forever->runAction(player.initAniForever(2));
  World::pass(6.1);
  EXPECT_EQ(ends, 3);
}

TEST(FlowText, BreaksAtItsWidth) {
  const UiWorld world;
  const auto text =
      FlowText::create(100, {.size = 20}, {{"勇士勇士勇士"}, {.icon = "ui_coins.png"}, {"大", {}, 40.0F}});
  // Each character and the icon is a child of its own: 0 to 5 are the small characters, 6 the
  // icon, 7 the large one. Five characters of size 20 fill the width of 100, so the sixth begins
  // the last line, whose height is 0, and the rest still fits beside it.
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
  // Showing a menu also takes the current pane off its parent.
  EXPECT_FALSE(window->getParent());
  // Asking for the menu that is already open gives nothing.
  EXPECT_EQ(menus.show("1"), nullptr);
  EXPECT_EQ(menus.show("2"), second);
  EXPECT_FALSE(first->isVisible());
}

TEST(SmartLayer, KnowsWhatWasAddedThroughIt) {
  const UiWorld world;
  const auto other = WidgetLayout::create();
  const auto first = Node::create(), gone = Node::create(), last = Node::create();
  SmartLayer layout(*world.scene);
  world.scene->addChild(other);
  layout.addChild(first, 400, 10);
  layout.addChild(gone);
  // Only what is added from here on goes to the other parent. The list still covers both, without
  // the node that was removed in between.
  layout.setParent(*other);
  layout.addChild(last);
  gone->removeFromParent();
  EXPECT_THAT(layout.getChildren(), ElementsAre(first, last));
  EXPECT_EQ(last->getParent(), other);
}

TEST(MenuPassive, TakesNoTouches) {
  const UiWorld world;
  int taps = 0;
  for (const auto& menu : std::vector<std::shared_ptr<Menu>>{MenuPassive::create(), Menu::create()}) {
    // Checked again in the second round, after the passive menu was tapped. The ordinary one then
    // shows that a tap at this place does reach an item.
    EXPECT_EQ(taps, 0);
    menu->addChild(MenuItem::create(Layer::create({40, 40}), nullptr, nullptr, [&](int) { ++taps; }));
    menu->setPosition(100, 100);
    world.scene->addChild(menu);
    World::pass(0.3);  // else it would be a double tap
    input->tap({100, 100});
  }
  EXPECT_EQ(taps, 1);
}

TEST(NodeTimers, EndWithTheirNode) {
  const UiWorld world;
  const auto node = Node::create();
  world.scene->addChild(node);
  std::string heard;
  schedule(
      *node, [&] { heard += 's'; }, 1);
  performWithDelay(
      *node, [&] { heard += 'd'; }, 1.5);
  node->stopAction(performWithDelay(
      *node, [&] { heard += 'x'; }, 1));
  World::pass(3.2);
  node->removeFromParent();
  World::pass(2);
  // The timer runs at 1, 2 and 3 seconds and the delay at 1.5, which gives "sdss". The stopped
  // action adds no x, and the 2 seconds after the node's removal add nothing.
  EXPECT_EQ(heard, "sdss");
}

TEST(AnimationCache, KeepsTheLastOfEachName) {
  const UiWorld world;
  const auto frame = spriteFrames->get("ui_coins.png");
  spriteFrames->add("t_00.png", frame);
  AnimationCache cache;
  cache.setAnimationCache("coin", action::hide());
  // Takes the place of the hide action under the same name. Had the first one stayed, the sprite
  // would get no frame.
  cache.setAnimationCache("coin", AniPlayer({.num = 1, .startname = "t_", .time = 1}).GetAnimation());
  const auto sprite = Sprite::create();
  world.scene->addChild(sprite);
  sprite->runAction(cache.getAnimationCache("coin").value());
  // The sprite already runs the action, and dropping the name from the cache must not end it.
  cache.removeAnimationCache("coin");
  World::pass(0.5);
  EXPECT_EQ(sprite->getFrame(), frame);
  EXPECT_FALSE(cache.getAnimationCache("coin"));
}

TEST(LabelAtlas, CutsItsCharactersOutOfRows) {
  const UiWorld world;
  const TemporaryFolder folder;
  ASSERT_TRUE(Image::blank(40, 60).save(folder / "digits.png"));
  files->addSearchPath(folder);
  const auto label = LabelAtlas::create("1", "digits.png", {10, 20});
  label->setString("349");
  std::vector<Rect> parts;
  for (const auto& character : label->getChildren())
    parts.push_back(std::static_pointer_cast<Sprite>(character)->getFrame()->part);
  // The picture has four cells of 10 by 20 in a row, counted from 0. So 3 is the last of the first
  // row, 4 begins the second, and 9 = 2 * 4 + 1 is the second cell of the third row.
  EXPECT_THAT(parts, ElementsAre(Rect{30, 0, 10, 20}, Rect{0, 20, 10, 20}, Rect{10, 40, 10, 20}));
  EXPECT_EQ(label->getChildren().back()->getBoundingBox(), (Rect{20, 0, 10, 20}));
  EXPECT_EQ(label->getBoundingBox(), (Rect{0, 0, 30, 20}));
}

TEST(ShapeWidget, ShowsItsLastOutline) {
  const UiWorld world;
  const auto shape = ShapeWidget::create();
  // The half puts the straight edges on the middle of pixels: the rectangle reaches from 70.5 to
  // 130.5 across and from 80.5 to 120.5 in height.
  shape->SetPosition(100.5F, 100.5F);
  world.scene->addChild(shape);
  shape->setCircle(10);
  shape->setRect({60, 40});
  const Image frame = screen->picture();
  const auto lit = [&](int x, int y) { return World::pixel(frame, x, y).r > 100; };
  EXPECT_TRUE(lit(130, 100));
  EXPECT_TRUE(lit(100, 80));
  // The circle of radius 10 would pass through here. A dark pixel shows that it was replaced and
  // that the rectangle is not filled.
  EXPECT_FALSE(lit(110, 100));
}
