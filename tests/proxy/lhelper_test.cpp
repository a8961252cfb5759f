/*
 * Opens question boxes, pictures with a word and menu items through lhelper, and checks what a
 * player sees of them and what a tap does. Taps are given in the box's own coordinates and turned
 * into screen points by toScreen(), so the tests don't depend on where the box stands. The tables
 * run each case in a fresh world, which keeps a box that stayed open out of the next case.
 */
#include "proxy/lhelper.h"

#include <gmock/gmock.h>

#include "world.h"

// The window is told first that it closes, then the answer counts.
TEST(Questions, CallWhoWasChosen) {
  constexpr Point left{90, 45}, middle{200, 45}, right{310, 45}, corner{385, 185};
  // With tag 1 there are two buttons, left for func1 and right for func2, and the corner does
  // nothing. With tag 0 the one in the middle calls func2, and the corner closes the box without
  // an answer unless noclose is set.
  const struct {
    int tag;
    bool noclose;
    Point tap;
    std::string heard;  // nothing while the box stays
  } cases[] = {{1, false, left, "close 1"},   {1, false, right, "close 2"}, {1, false, corner, ""},
               {0, false, middle, "close 2"}, {0, false, corner, "close "}, {0, true, corner, ""},
               {0, true, middle, "close 2"},  {0, false, {-50, -50}, ""}};
  for (const auto& [tag, noclose, tap, expected] : cases) {
    const GameWorld world;
    std::string heard;
    const auto hear = [&](const char* name) { return [&heard, name] { heard += name; }; };
    const auto ground = TouchLayer::create();
    // Any tap that got past the box would add "ground" to what was heard. No case expects that,
    // not even the one at (-50, -50) outside the box.
    ground->onBegan = [&](const Touch&) { return hear("ground")(), false; };
    world.scene->addChild(ground);

    // A weak pointer, so that it turns empty as soon as the scene lets go of the box; one that
    // stays is still there after the tap.
    const Weak<Node> box = lhelper::ask(
        {.tag = tag, .func1 = hear("1"), .func2 = hear("2"), .winClose = hear("close "), .noclose = noclose});
    input->tap(box->toScreen(tap));
    EXPECT_EQ(heard, expected) << tag << noclose << " at " << tap.x;
    EXPECT_EQ(static_cast<bool>(box), expected.empty());
  }
}

TEST(Questions, APriceIsHandedToWhoConfirms) {
  const GameWorld world;
  int paid = 0;
  const lhelper::PriceQuestion question{.money = 50, .confirm = [&](int money) { paid += money; }};
  // The corner gives the question up, so nothing is paid; the second box is confirmed and hands
  // over the 50.
  input->tap(lhelper::askWithGold(question)->toScreen({385, 185}));
  EXPECT_EQ(paid, 0);
  input->tap(lhelper::askWithGold(question)->toScreen({200, 50}));
  EXPECT_EQ(paid, 50);
  EXPECT_TRUE(world.scene->getChildren().empty());
}

TEST(Questions, GrowWithALongText) {
  const GameWorld world;
  EXPECT_EQ(lhelper::ask({.str = "一\n\n三"})->getContentSize(), (Size{400, 200}));
  // Six lines need more than 6 * 20 + 100 = 220, which is above the usual height of 200, so the
  // box must have grown.
  EXPECT_GT(lhelper::ask({.str = "一\n二\n三\n四\n五\n六"})->getContentSize().height, 6 * 20 + 100);
}

TEST(ImageWord, StandsOnItsIconOrBesideIt) {
  const GameWorld world;
  const Size icon = Sprite::create("ui_coins.png")->getContentSize();
  using lhelper::ImageWord;
  // The word's place is counted from the icon: for an icon 20 wide it is 10, -23 or 29. RIGHT is
  // the one with a negative x.
  const std::pair<ImageWord::Place, float> cases[] = {{ImageWord::CENTER, icon.width / 2},
                                                      {ImageWord::RIGHT, -icon.width - 3},
                                                      {ImageWord::LEFT, icon.width + 9}};
  for (const auto& [tag, x] : cases) {
    const auto picture =
        lhelper::imageword({.img = "ui_coins.png", .word = "12", .x = 5, .y = 7, .tag = tag});
    EXPECT_EQ(picture->getPosition(), (Point{5, 7}));
    EXPECT_EQ(picture->getChildren().front()->getPosition(), (Point{x, icon.height / 2})) << tag;
  }
}

TEST(ImageItems, AreGreyWhenDisabledUnlessToldOtherwise) {
  const GameWorld world;
  const std::string up = "ui_botton_up.png", off = "ui_botton_gray.png";
  // Without a picture of its own the disabled look is the usual one in grey. With one, that
  // picture is shown in its colours, and .disabled = true keeps the usual picture in colour.
  const struct {
    lhelper::ImageItem item;
    std::string frame;
    bool gray;
  } cases[] = {{{.image = up}, up, true},
               {{.image = up, .imageDisabled = off}, off, false},
               {{.image = up, .imageDisabled = off, .disabled = true}, up, false}};
  for (const auto& [item, frame, gray] : cases) {
    const auto look = lhelper::pushBtnItem(item)->getLook(MenuItem::disabled);
    EXPECT_EQ(std::static_pointer_cast<Sprite>(look)->getFrame(), spriteFrames->find(frame));
    EXPECT_EQ(look->isGray(), gray);
  }
}
