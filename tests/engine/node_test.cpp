/*
 * Checks the tree of nodes, the actions that move them, the director's scenes and timers, and the
 * drawing of the screen. Time passes in frames of a sixtieth of a second, through World::pass and
 * director->step, so counts of calls can be exact. Many tests let a call throw or remove its own
 * node and then check that the rest of the frame goes on. Where an error is expected, the error
 * handler is replaced first and put back afterwards.
 */
#include <gtest/gtest.h>

#include "engine/entry.h"
#include "engine/sprite.h"
#include "world.h"

using namespace action;

TEST(Node, PlacesTurnsAndScalesAboutItsAnchor) {
  auto parent = Node::create(), child = Node::create();
  parent->setPosition(100, 50);
  parent->addChild(child);
  child->setContentSize({40, 20});
  child->setAnchor({0.5, 0.5});
  child->setPosition(10, 10);
  EXPECT_EQ(child->getBoundingBox(), (Rect{-10, 0, 40, 20}));
  child->setScale(2, 1);
  // The anchor stays at 10 while the width grows to 80, so the left edge moves to 10 - 40.
  EXPECT_EQ(child->getBoundingBox(), (Rect{-30, 0, 80, 20}));
  EXPECT_EQ(child->toScreen({20, 10}), (Point{110, 60}));
  child->setScale(1);
  child->setRotation(90);  // clockwise: the right edge looks down
  const Point right = child->toScreen({40, 10});
  EXPECT_NEAR(right.x, 110, 0.01);
  // The point lies 20 to the right of the anchor, and after the turn 20 below it: 60 - 20.
  EXPECT_NEAR(right.y, 40, 0.01);

  auto layer = Layer::create({100, 100});
  layer->setPosition(7, 0);
  layer->setScale(0.5);
  // A layer's position is that of its unscaled corner, yet it shrinks about its middle: 50 less in
  // width moves the left edge by 25, from 7 to 32.
  EXPECT_EQ(layer->getBoundingBox(), (Rect{32, 25, 50, 50}));
}

TEST(Node, ElementsAreFoundByPathAndTheLastOfANameCounts) {
  auto root = Node::create(), pane = Node::create(), between = Node::create();
  auto first = Node::create(), second = Node::create();
  pane->setName("subpane1");
  first->setName("shuzi");
  second->setName("shuzi");
  root->addChild(pane);
  pane->addChild(between);
  between->addChild(first);
  between->addChild(second, -1);
  between->getChildren();  // puts them in drawing order
  // The node between them has no name, so the path passes through it. The one added last wins,
  // although its z of -1 puts it first in the drawing order.
  EXPECT_EQ(root->find("subpane1.shuzi"), second);
  EXPECT_EQ(root->find("shuzi"), second);
  EXPECT_EQ(root->find("subpane2.shuzi"), nullptr);
  EXPECT_THROW(root->get<Sprite>("shuzi"), std::logic_error);

  // One that the path leads to exactly comes before any that lies deeper, wherever they were added.
  auto group = Node::create(), own = Node::create(), strip = Node::create();
  own->setName("subpane1");
  strip->setName("strip");
  root->removeAllChildren();
  root->addChild(group);
  group->addChild(own);
  root->addChild(strip);
  strip->addChild(pane);
  // The group has no name, so the path leads straight to its child. The other one lies below a
  // named strip and counts as deeper, although it was added later.
  EXPECT_EQ(root->find("subpane1"), own);
}

TEST(Action, TimesHoldToTheFrame) {
  World world;
  int calls = 0;
  world.scene->runAction(
      sequence({wait(1), call([&] { ++calls; }), wait(0.0000005), call([&] { ++calls; })}));
  World::pass(1);
  EXPECT_EQ(calls, 0);
  director->step();  // the first frame only starts it
  EXPECT_EQ(calls, 1);
  director->step();
  // Even a wait far shorter than a frame costs one, so the second call doesn't come along with the
  // first.
  EXPECT_EQ(calls, 2);
  EXPECT_EQ(world.scene->countActions(), 0U);
}

TEST(Action, RepeatsStopAndRestartThemselves) {
  World world;
  auto node = Node::create();
  world.scene->addChild(node);
  int passes = 0;
  const auto idle = forever(call([&] { ++passes; }));
  const auto handle = node->runAction(idle);
  World::pass(0.1);
  EXPECT_EQ(passes, 6);  // a pass that takes no time costs one frame
  node->stopAction(handle);
  // Refers to itself, so it has to outlive the actions that call it. It starts the next sequence
  // from the last call of the one before: 7 and 8 go on, 9 ends it.
  std::function<void()> again = [&] {
    if (++passes < 9) node->runAction(sequence({wait(0.1), call(again)}));
  };
  again();
  World::pass(1);
  EXPECT_EQ(passes, 9);
  node->runAction(
      sequence({moveBy(0.5, {30, 0}), call([&] { node->removeFromParent(); }), call([&] { ++passes; })}));
  node->runAction(repeat(moveBy(0.1, {0, 1}), 3));
  World::pass(1);
  // Both actions run side by side: one goes 30 to the right, the other up by 1 three times.
  EXPECT_EQ(node->getPosition(), (Point{30, 3}));
  EXPECT_EQ(passes, 9);  // nothing comes after the end of the node
}

TEST(Action, MakesItsCallsSoOften) {
  World world;
  const auto before = setErrorHandler([](const char*, const std::exception&) {});
  int calls = 0;
  // Stops everything on the node from within one of its own actions.
  const Action count = call([&] { ++calls; }), stop = once([](Node&node) { node.stopAllActions(); });
  const Action fails = call([&] { throw std::runtime_error(std::to_string(++calls)); });
  // Each row gives the calls expected within a second. A sixtieth of it goes into starting, which
  // leaves 59 for the shortest wait. A call that throws counts itself first, and the sequence goes
  // on after it, hence 2; an action that fails when it begins isn't tried again, hence 1.
  const std::tuple<const char*, Action, int> cases[] = {
      {"stopped in a sequence", sequence({count, stop, count}), 1},
      {"stopped by a neighbour", together({stop, count}), 0},
      {"stopped in a repeat", repeat(sequence({count, stop}), 3), 1},
      {"the shortest wait is a frame", forever(sequence({wait(0.0000005), count})), 59},
      {"an error costs one call", sequence({fails, wait(0.1), count}), 2},
      {"an error on the way ends it",
       over(0.5, [&](Node&) -> Apply { throw std::runtime_error(std::to_string(++calls)); }), 1},
  };
  for (const auto& [what, action, expected] : cases) {
    calls = 0;
    world.scene->runAction(action);
    World::pass(1);
    // One of the actions repeats for ever and would go on counting in the next row.
    world.scene->stopAllActions();
    EXPECT_EQ(calls, expected) << what;
  }
  setErrorHandler(before);
}

TEST(Action, LeadsWhereItSays) {
  World world;
  struct Case {
    const char* what;
    Action action;
    Rect halfway, end;  // of a box of 20 x 10 that begins at 100, 100, twice as large
  };
  // Easing out is at the sine of 45 degrees halfway, so 100 becomes 70.7. The curve's middle
  // weighs its four points 1, 3, 3, 1: x is (100 + 300 + 540 + 180) / 8 = 140, and y likewise 160.
  // A turn narrows the box by the cosine, which is a half in size at 60 and at 120 degrees, so 40
  // shows as 20.
  const Case cases[] = {
      {"move", moveTo(1, {200, 0}), {150, 50, 40, 20}, {200, 0, 40, 20}},
      {"ease out", moveBy(1, {100, 0}, Ease::out), {170.7F, 100, 40, 20}, {200, 100, 40, 20}},
      {"two moves add up",
       together({moveBy(1, {20, 0}), moveBy(1, {0, 20})}),
       {110, 110, 40, 20},
       {120, 120, 40, 20}},
      {"Bezier", bezierTo(1, {100, 180}, {180, 180}, {180, 100}), {140, 160, 40, 20}, {180, 100, 40, 20}},
      {"spline, from its first place", splineTo(1, {{0, 0}, {80, 40}}), {40, 20, 40, 20}, {80, 40, 40, 20}},
      {"scale by", scaleBy(1, 2, 1), {100, 100, 60, 20}, {100, 100, 80, 20}},
      {"turn", turn(1, 0, 120), {100, 100, 20, 20}, {100, 100, 20, 20}},
  };
  for (const auto& [what, action, halfway, end] : cases) {
    const auto node = Node::create();
    node->setContentSize({20, 10});
    node->setPosition(100, 100);
    node->setScale(2);
    // Actions have to run on hidden nodes too.
    node->setVisible(false);
    world.scene->addChild(node);
    node->runAction(action);
    // The first frame only starts the action, so without it the halfway point would be a frame
    // late.
    director->step();
    for (const Rect& expected : {halfway, end}) {
      World::pass(0.5);
      const Rect box = node->getBoundingBox();
      // Adds the distance of the middles to the difference in width, so one bound covers both
      // place and size.
      EXPECT_LT((box.center() - expected.center()).length() + std::fabs(box.width - expected.width), 0.1)
          << what;
    }
  }
}

TEST(Director, PauseStopsTimeButNotWhatMustGoOn) {
  World world;
  int play = 0, beats = 0;
  timers->every(0.1, [&](double) { ++play; });
  timers->every(
      0.1, [&](double) { ++beats; }, Timers::Runs::always);
  World::pass(1);
  director->pause();
  World::pass(1);
  // The second spent paused adds nothing here, but ten more beats to the timer that runs always.
  EXPECT_EQ(play, 10);
  EXPECT_EQ(beats, 20);
}

TEST(Director, TheOldSceneDiesInTheMiddleOfTheFade) {
  World world;
  Weak<Scene> old = world.scene;
  // The test's own pointer has to let go of the old scene, or it would live on after the fade.
  world.scene = Scene::create();
  director->replaceScene(world.scene, 1);
  World::pass(0.4);
  EXPECT_TRUE(old);
  // The new scene counts as running from the start, while the old one is still on the screen.
  EXPECT_EQ(director->getRunningScene(), world.scene);
  World::pass(0.2);
  EXPECT_FALSE(old);
  // Using a handle whose node is gone throws instead of touching freed memory.
  EXPECT_THROW(old->isVisible(), std::logic_error);
}

TEST(Director, AFadeDuringAFadeGoesOnWithoutAFlash) {
  // Once before the middle of the first fade, while the old scene still shows, and once after it.
  for (const double seconds : {0.3, 0.7}) {
    World world;
    const auto white = [] {
      auto scene = Scene::create();
      scene->addChild(ColorLayer::create({}, {800, 480}));
      return scene;
    };
    const auto light = [] { return World::pixel(screen->picture(), 5, 5).r; };
    director->replaceScene(white());
    director->step();
    const Weak<Scene> first = director->getRunningScene();
    director->replaceScene(white(), 1);
    World::pass(seconds);
    const Weak<Scene> second = director->getRunningScene();
    const int before = light();
    director->replaceScene(white(), 1);
    director->step();
    // A fade that began again at full brightness would jump to 255 here.
    EXPECT_NEAR(light(), before, 10);
    World::pass(1);
    EXPECT_EQ(light(), 255);
    EXPECT_FALSE(first || second);
  }
}

TEST(Director, AnErrorInTheGameCostsOneCallOnly) {
  World world;
  std::string entry;
  const auto before = setErrorHandler([&](const char* where, const std::exception&) { entry = where; });
  int calls = 0;
  timers->everyFrame([](double) { throw std::runtime_error("oops"); });
  timers->everyFrame([&](double) { ++calls; });
  director->step();
  setErrorHandler(before);
  EXPECT_EQ(entry, "timer");
  // The timer that throws comes first, and the one after it still gets its call in the same frame.
  EXPECT_EQ(calls, 1);
}

TEST(Director, EveryNodeSettlesOnceAFrame) {
  struct Hint : Node {
    int settled = 0;

    void settle() override {
      ++settled;
      // The one with the higher z was added first, so sorting swaps the two while the director
      // goes through them. A walk over the list itself could settle one twice and miss the other.
      getParent()->getChildren();  // which sorts them
      throw std::runtime_error("oops");
    }
  };
  World world;
  const auto before = setErrorHandler([](const char*, const std::exception&) {});
  const auto above = std::make_shared<Hint>(), below = std::make_shared<Hint>();
  world.scene->addChild(above, 2);
  world.scene->addChild(below, 1);
  director->step();
  setErrorHandler(before);
  EXPECT_EQ(above->settled, 1);
  EXPECT_EQ(below->settled, 1);
}

TEST(Screen, DrawsByZWithTintClipAndFade) {
  World world(640, 480);
  auto red = ColorLayer::create({255, 0, 0, 255}, {100, 100});
  auto green = ColorLayer::create({0, 255, 0, 128}, {50, 50});
  auto under = ColorLayer::create({0, 0, 255, 255}, {200, 50});
  world.scene->addChild(red);
  red->addChild(green);
  red->addChild(under, -1);
  const Image picture = screen->picture();
  EXPECT_EQ(World::pixel(picture, 75, 75), (Color{255, 0, 0}));
  // Green with alpha 128 over red leaves 127 of the red.
  EXPECT_EQ(World::pixel(picture, 25, 25), (Color{127, 128, 0}));
  // The blue lies under its parent because of its negative z, and shows where it sticks out to the
  // right.
  EXPECT_EQ(World::pixel(picture, 150, 25), (Color{0, 0, 255}));
  EXPECT_EQ(screen->renderer().drawCalls(), 1);
}

TEST(Screen, APictureJoinsAnEarlierDrawCallUnlessItLiesOverALaterOne) {
  World world(640, 480);
  const auto paint = [] {
    // Makes a new texture each time, so the panel and the icon can't share a draw call.
    return SpriteFrame::of(std::make_shared<Texture>(Image::blank(100, 100, {255, 0, 0})));
  };
  const SpriteFramePtr panel = paint(), icon = paint();
  const auto add = [&world](const SpriteFramePtr& frame, float x, float scale = 1) {
    const auto sprite = Sprite::create(frame);
    sprite->setPosition(x, 50);
    sprite->setScale(scale);
    world.scene->addChild(sprite);
  };
  // Columns of a list: a panel, an icon on it, and a mark on that.
  for (const float x : {50, 160, 270}) {
    add(panel, x);
    add(icon, x, 0.8F);
    add(panel, x, 0.5F);
  }
  screen->picture();
  // The columns don't touch, so all panels go in one call, then all icons, then all marks. The
  // marks use the panel's texture but lie over the icons, so they can't join the first call.
  EXPECT_EQ(screen->renderer().drawCalls(), 3);

  // Covers 50 to 150 and so the marks of two columns, which are drawn after the other icons.
  // Joining those would put it under the marks, so it needs a fourth call.
  add(icon, 100);
  EXPECT_EQ(World::pixel(screen->picture(), 100, 50), (Color{255, 0, 0}));
  EXPECT_EQ(screen->renderer().drawCalls(), 4);
}

TEST(Node, AHandlerMayCloseItsWindowAndGoOn) {
  World world;
  auto made = Node::create();
  made->addChild(Node::create());
  world.scene->addChild(made);
  const Weak<Node> window = made, button = made->getChildren().front();
  // Leaves the scene as the owner and watches the memory itself, apart from the handle, which
  // already counts a closed window as gone.
  const std::weak_ptr<Node> memory = std::exchange(made, nullptr);

  bool wentOn = false;
  button->runAction(call([&] {
    auto late = whileAlive(window.lock().get(), [] { ADD_FAILURE() << "a closed window was called"; });
    window->removeFromParent();
    EXPECT_FALSE(window || button) << "closed at once, so that the same handler can open it again";
    // Does nothing, as its window is closed, although the memory still exists.
    late();
    // The handler belongs to a button in this window, so the memory must last until it returns.
    wentOn = !memory.expired();
  }));
  World::pass(0.1);
  EXPECT_TRUE(wentOn);
  EXPECT_TRUE(memory.expired());
}

TEST(Node, CountsAgainWhenItIsAddedAgain) {
  const auto parent = Node::create(), card = Node::create();
  card->addChild(Node::create());
  const Weak<Node> picture = card->getChildren().front();
  parent->addChild(card);
  card->removeFromParent();
  // The card itself is still held by the test, but once removed its children count as gone too.
  EXPECT_FALSE(picture);
  parent->addChild(card);
  EXPECT_TRUE(picture);
}

TEST(Node, ACallMadeInAConstructorLastsAsLongAsTheNode) {
  struct Window : Node {
    // No shared pointer owns the node yet while its constructor runs, so the guard has to work
    // from the bare this.
    explicit Window(int& calls) : late(whileAlive(this, [&calls] { ++calls; })) {}
    std::function<void()> late;
  };
  int calls = 0;
  auto window = std::make_shared<Window>(calls);
  // A copy taken out of the window, so that it can still be called after the window has gone, when
  // it must do nothing.
  const auto late = window->late;
  late();
  window = nullptr;
  late();
  EXPECT_EQ(calls, 1);
}
