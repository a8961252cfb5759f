/*
 * Opens frames, dialogs and the loading veil, taps at points on the screen, and checks size, order
 * of callbacks, blocking of touches and depth. The fixture Window records what is heard when its
 * frame closes. Closing takes a window off the scene, but a test's shared pointer keeps the
 * object, so it can still be asked whether it runs. Positions are for a screen of 800 x 480 unless
 * a test names another width.
 */
#include <gmock/gmock.h>

#include "config/zorder.h"
#include "ui/basepane.h"
#include "ui/buttonrow.h"
#include "ui/dialog.h"
#include "ui/frame.h"
#include "ui/liteframe.h"
#include "ui/mumloading.h"
#include "world.h"

using testing::ElementsAre;

namespace {

// A window on the scene that tells what is heard when it closes.
struct Window : UiWorld {
  Window() {
    // Both ways of being told write to the same list, which shows their order as well.
    gameQueries->commonClose = [this] { heard.emplace_back("common"); };
    frame = LiteFrame::create({.width = 400, .height = 300});
    frame->AddListenerCLose([this] { heard.emplace_back("listener"); });
    align(*frame);
    scene->addChild(frame, ZORDER_MANOR);
  }

  std::vector<std::string> heard;
  std::shared_ptr<LiteFrame> frame;
};

}  // namespace

TEST(LiteFrame, FillsTheScreenFromTheSizeOfTheDesignOn) {
  // A frame asked for at 800 or wider, or at 0, takes the width of the screen, while 799 stays
  // 799. The content shrinks if the screen is narrower than what was asked, 640 / 800 = 0.8, but
  // is not enlarged on 854. The height is left alone.
  const struct {
    int screen;
    Size asked, frame;
    float content;  // scale
  } cases[] = {{854, {800, 480}, {854, 480}, 1}, {640, {800, 480}, {640, 480}, 0.8F},
               {640, {480, 300}, {480, 300}, 1}, {854, {799, 300}, {799, 300}, 1},
               {640, {640, 400}, {640, 400}, 1}, {800, {0, 0}, {800, 480}, 1}};
  for (const auto& c : cases) {
    const UiWorld world(c.screen);
    const auto frame = LiteFrame::create({.width = c.asked.width, .height = c.asked.height});
    EXPECT_EQ(frame->getContentSize(), c.frame) << c.screen << " " << c.asked.width;
    EXPECT_FLOAT_EQ(frame->containLayer->getScaleX(), c.content) << c.screen << " " << c.asked.width;
    EXPECT_EQ(frame->containLayer->getBoundingBox().center(), (Point{c.frame.width / 2, c.frame.height / 2}));
    const auto mark = Node::create();
    // Places on layout are scaled to the screen, whatever size the frame has: 400 of 800 is always
    // its half.
    frame->layout.addChild(mark, 400, 20);
    EXPECT_EQ(mark->getPosition(), (Point{static_cast<float>(c.screen) / 2, 20}));
    frame->SetBgScale();
    // The background is taken to be the first child at depth 0. The iterator is used unchecked, so
    // there must be one.
    const auto background =
        std::ranges::find(frame->getChildren(), 0, [](const auto& child) { return child->getZ(); });
    EXPECT_FLOAT_EQ((*background)->getScaleX(), static_cast<float>(c.screen) / 800);
  }
}

TEST(LiteFrame, ADoubleTapOnItsButtonHitsNothingBehind) {
  Window w;
  // Read before the first tap, since the frame is closed after it.
  const Point button = w.frame->GetCloseBtn()->getScreenBox().center();
  int taps = 0;
  const auto behind = buttonRow({.width = 60, .height = 60, .tap = [&](int) { ++taps; }});
  behind->setPosition(button);
  w.scene->addChild(behind);
  // The first tap closes the frame. The second comes 0.1 seconds later, when the row is already
  // uncovered, and must still be swallowed. Half a second after the first tap the row can be
  // tapped again.
  for (int tap = 0; tap < 2; ++tap) {
    input->tap(button);
    World::pass(0.1);
  }
  EXPECT_EQ(taps, 0);
  World::pass(0.3);
  input->tap(button);
  EXPECT_EQ(taps, 1);
}

TEST(LiteFrame, ClosesByItsButtonByATapOrSilently) {
  {
    Window w;
    input->tap(w.frame->GetCloseBtn()->getScreenBox().center());
    // The window's own listener is heard before the common one, and the button makes one sound.
    EXPECT_THAT(w.heard, ElementsAre("listener", "common"));
    EXPECT_EQ(audio->played().size(), 1U);
    // Closing a second time must tell nobody again.
    w.frame->ToClose();
    EXPECT_EQ(w.heard.size(), 2U);
  }
  {
    Window w;  // a tap closes it only when it has no button
    // The frame covers 200 to 600 and 90 to 390, so this point is outside it.
    input->tap({5, 5});
    w.frame->SetClose(true);
    input->tap({5, 5});
    w.frame->SetClose(false);
    // With the switch off, a tap outside does nothing even without a button. Closing by such a tap
    // tells the listener but not the common one.
    w.frame->SetCloseSwitech(false);
    input->tap({5, 5});
    EXPECT_TRUE(w.frame->isRunning());
    w.frame->SetCloseSwitech(true);
    input->tap({5, 5});
    EXPECT_FALSE(w.frame->isRunning());
    EXPECT_THAT(w.heard, ElementsAre("listener"));
  }
  {
    Window w;
    // CloseFrame takes the window away without telling anybody.
    w.frame->CloseFrame();
    EXPECT_FALSE(w.frame->isRunning());
    EXPECT_TRUE(w.heard.empty());
  }
}

TEST(LiteFrame, ShowsWhatThePlayerHas) {
  UiWorld world;
  world.stock = {{DLL_SILVER, 5}, {DLL_GOLD, 7}};
  const auto frame = LiteFrame::create();
  // Only gold is asked for, yet silver stands in the first place as well. The gold goes to the
  // fourth.
  frame->AddResource({SPEND_GOLD});
  EXPECT_EQ(frame->get<Label>("subpane1.shuzi")->getString(), "5");
  EXPECT_EQ(frame->get<Label>("subpane4.shuzi")->getString(), "7");
  EXPECT_EQ(frame->get<Sprite>("subpane4.m_commonSprite1")->getFrame(),
            spriteFrames->get("ui_main_up_resources_icon04.png"));
  world.stock[DLL_GOLD] = 3;
  // The frame reads the stock again when told to.
  frame->RefleshResource();
  EXPECT_EQ(frame->get<Label>("subpane4.shuzi")->getString(), "3");
}

// Screens like to hold their own window in its listeners.
TEST(LiteFrame, LeavesNothingBehindAfterAThousandOpenings) {
  // Counts living nodes. One hangs in each window, so a window that is never destroyed leaves the
  // count above 0.
  struct Counted : Node {
    explicit Counted(int& all) : alive(++all) {}
    ~Counted() override { --alive; }
    int& alive;
  };
  const UiWorld world;
  int alive = 0;
  std::size_t textureCount = 0;
  const std::size_t timerCount = timers->count();
  for (int i = 0; i < 1000; ++i) {
    const auto frame = LiteFrame::create();
    const auto row = buttonRow({.skin = "btnjia"});
    // The listener owns the frame and the frame owns the row, which is a cycle. Closing has to
    // drop the listeners, or none of them is ever freed. On even rounds this happens while the
    // listener itself is running.
    row->Child()->AddListener([frame] { frame->ToClose(); });
    row->addChild(std::make_shared<Counted>(alive));
    frame->containLayer->addChild(row);
    frame->AddListenerCLose([frame] {});
    world.scene->addChild(frame, ZORDER_MANOR);
    const auto veil = Mumloading::create();
    world.scene->addChild(veil, ZORDER_MUM_LOADING);
    // The veil is removed before it has dimmed, so its waiting timer must go with it.
    veil->ClearSelf();
    // Counted after the first round, because the sheets loaded by it remain. Later rounds must add
    // none.
    if (i == 0) textureCount = textures->count();  // its sheets stay
    if (i % 2) {
      frame->CloseFrame();
    } else {
      row->Child()->activate();
    }
  }
  EXPECT_EQ(alive, 0);
  EXPECT_EQ(textures->count(), textureCount);
  EXPECT_EQ(timers->count(), timerCount);
  EXPECT_TRUE(world.scene->getChildren().empty());
}

TEST(Dialog, IsGoneWhenItsAnswerIsHeard) {
  // With one button it stands in the middle, 44 below it. With two they stand 98 to either side
  // and 62 below, and report 1 and 2. The point (175, 75) closes the box, and (0, 90) hits
  // nothing, so the dialog stays.
  const struct {
    int num;
    Point tap;  // from the middle of the box
    const char* heard;
  } cases[] = {{1, {0, -44}, "1"},
               {2, {-98, -62}, "1"},
               {2, {98, -62}, "2"},
               {2, {175, 75}, "closed"},
               {2, {0, 90}, ""}};
  for (const auto& c : cases) {
    const UiWorld world;
    std::string heard;
    const auto dialog = Dialog::create({.func =
                                            [&](int tag) {
                                              // The answer may open another window at once, so the
                                              // dialog has to be off the scene before func is
                                              // called.
                                              EXPECT_TRUE(world.scene->getChildren().empty());
                                              heard = std::to_string(tag);
                                            },
                                        .num = c.num});
    dialog->SetCloseFunc([&] { heard = "closed"; });
    world.scene->addChild(dialog, ZORDER_MAIN_DAILOG);
    input->tap(Point{400, 240} + c.tap);
    EXPECT_EQ(heard, c.heard) << c.num << " " << c.tap.x;
    EXPECT_EQ(dialog->isRunning(), heard.empty());
  }
}

TEST(Dialog, KeepsALongTextClearOfTitleAndButtons) {
  const UiWorld world;
  // Both forms are tried, as the buttons stand at different heights.
  for (const int num : {1, 2}) {
    std::string content;
    for (int i = 0; i < 6; ++i) content += "当前钻石不足，";
    const auto dialog = Dialog::create({.content = content, .title = "提示", .num = num});
    std::vector<Rect> texts;
    for (const auto& child : dialog->getChildren()) {
      if (std::dynamic_pointer_cast<Label>(child)) texts.push_back(child->getBoundingBox());
    }
    // The title is the first label and the content the second. at() throws if one is missing,
    // where an index would read past the end.
    EXPECT_GE(texts.at(0).y, texts.at(1).top());
    EXPECT_GE(texts.at(1).y, dialog->GetOneButton()->getBoundingBox().top());
  }
}

TEST(Mumloading, BlocksAtOnceAndDimsLater) {
  const UiWorld world;
  int taps = 0;
  const auto below = buttonRow({.width = 100, .height = 100, .tap = [&](int) { ++taps; }});
  below->setPosition(400, 240);
  world.scene->addChild(below);
  director->step();
  const auto veil = Mumloading::create();
  world.scene->addChild(veil, ZORDER_MUM_LOADING);
  input->tap({400, 240});
  // The veil takes touches from the moment it is added, without waiting for a frame.
  EXPECT_EQ(taps, 0);
  const auto isDim = [&] { return veil->getChildren().size() > 1; };
  // Dimming adds a second child after 0.7 seconds, and one frame earlier it must not be there.
  World::pass(0.7 - Director::frameTime);
  EXPECT_FALSE(isDim());
  director->step();
  EXPECT_TRUE(isDim());
  veil->ClearSelf();
  input->tap({400, 240});
  EXPECT_EQ(taps, 1);
}

TEST(OpenWindow, NeverHidesTheWindowThatGetsTheTouches) {
  const UiWorld world;
  // The windows stay open on the scene, so each step below builds on the earlier ones.
  const auto open = [](int z) { return openWindow<LiteFrame>(z, LiteFrameOptions{}); };
  open(ZORDER_MAIN_DAILOG);
  const auto shop = open(ZORDER_MAIN_SHOP);
  EXPECT_EQ(shop->getZ(), ZORDER_MAIN_SHOP) << "dialogs stay above it";
  // A window that asks for less than an open one of its level is lifted to the same z, not above
  // it. The dialog belongs to another level and does not lift the shop.
  EXPECT_EQ(open(ZORDER_MANOR)->getZ(), ZORDER_MAIN_SHOP);

  const auto result = open(ZORDER_MAIN_DAILOG + 1);
  EXPECT_EQ(open(ZORDER_MAIN_DAILOG)->getZ(), result->getZ()) << "a question that came late";

  // A dialog counts like a window here: what opens later at a lower z is lifted to it.
  const auto question = showDialog(ZORDER_MAIN_DAILOG + 2, {});
  EXPECT_EQ(open(ZORDER_MAIN_DAILOG)->getZ(), question->getZ()) << "a screen that came late";
  EXPECT_EQ(open(ZORDER_ANNOUNCE)->getZ(), question->getZ()) << "an announcement, the lowest of their level";

  const auto veil = Layer::create({800, 480});
  // The layer is no window, but its PriorityLayer child takes touches. A game screen left at its
  // own z would be covered by something that also blocks it.
  veil->addChild(PriorityLayer::create());
  addWindow(veil, ZORDER_GUIDE);
  EXPECT_EQ(open(ZORDER_MAINGAME)->getZ(), ZORDER_GUIDE) << "not only a window takes the touches";
}
