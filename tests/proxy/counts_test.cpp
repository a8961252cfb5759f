/*
 * Steps a game world frame by frame and checks what changes with time: rolling numbers, a
 * countdown, a drifting notice, queued popups and the veil over running requests. Sixty frames
 * make a second, and an effect is looked at just before and just after the frame in which it is
 * due. Callbacks write into local variables or into `opened`, so a call that is missing, doubled
 * or out of order shows up in the comparison.
 */
#include <gmock/gmock.h>

#include "engine/touch.h"
#include "proxy/loadingproxy.h"
#include "proxy/numberactionproxy.h"
#include "proxy/popupmanager.h"
#include "proxy/sceneproxy.h"
#include "proxy/serviceproxy.h"
#include "proxy/uimanager.h"
#include "ui/countdown.h"
#include "world.h"

using testing::ElementsAre;

TEST(Rolls, ArriveOnTimeAndGoOnFromWhatIsShown) {
  const GameWorld world;
  const auto label = ui_label_main_res1();
  int ended = 0;
  numberActionProxy->RollByTime({.font = label, .stop = 100, .callback = [&] { ++ended; }});
  // The roll takes its first frame to begin, so a second's roll ends in frame 61, where the last
  // number and the callback come together.
  GameWorld::frames(60);
  EXPECT_EQ(label->getString(), "99");
  EXPECT_EQ(ended, 0);
  GameWorld::frames(1);
  EXPECT_EQ(label->getString(), "100");
  EXPECT_EQ(ended, 1);

  numberActionProxy->RollByTime({.font = label, .start = 100, .stop = 0, .callback = [&] { ended += 10; }});
  GameWorld::frames(30);
  const std::string halfway = label->getString();
  EXPECT_EQ(halfway, "50");
  // A new roll on the same label replaces the running one, whose callback is never called: `ended`
  // stays 1 and doesn't become 11. It also goes on from the 50 on the label, not from its own
  // start of 7.
  numberActionProxy->RollByTime({.font = label, .start = 7, .stop = 80, .timer = 0.5});
  GameWorld::frames(1);
  EXPECT_EQ(label->getString(), "50");
  GameWorld::frames(30);
  EXPECT_EQ(label->getString(), "80");
  EXPECT_EQ(ended, 1);

  // The formatter is given what has been added so far, not the number reached: from 20 to 50 it
  // ends with 30.
  numberActionProxy->RollByStep(
      {.font = label, .start = 20, .stop = 50, .timer = 60, .strings = [](double more) {
         return "+" + std::to_string(std::lround(more));
       }});
  GameWorld::frames(31);
  EXPECT_EQ(label->getString(), "+30");
  EXPECT_EQ(timers->count(), 0U);
}

TEST(Rolls, OutliveTheirScreenAndEachOther) {
  const GameWorld world;
  const auto kept = ui_label_main_res1();
  auto dropped = ui_label_main_res1();
  // The weak pointer watches the label without keeping it alive, so dropping `dropped` takes away
  // the test's own hold on it.
  const Weak<Label> gone = dropped;
  int ended = 0;
  numberActionProxy->RollByTime({.font = gone, .stop = 9, .timer = 0.1, .callback = [&] { ++ended; }});
  numberActionProxy->RollByTime({.font = kept, .stop = 1010, .timer = 1});
  dropped = nullptr;
  // 0.1 s are 6 frames and one goes to the start. The callback still comes although its label was
  // dropped meanwhile.
  GameWorld::frames(7);
  EXPECT_EQ(ended, 1);
  EXPECT_EQ(kept->getString(), "116");
  EXPECT_FALSE(gone);

  // A roll that is asked for when its label is already gone does nothing, not even call back.
  numberActionProxy->RollByTime({.font = gone, .stop = 9, .callback = [&] { ++ended; }});
  World::pass(2);
  EXPECT_EQ(ended, 1);
}

TEST(CountDownText, CountsDownBySeconds) {
  const GameWorld world;
  const auto label = Label::create();
  world.scene->addChild(label);
  bool over = false;
  countDownText(*label, 3, "剩余%s", [&] { over = true; });
  std::vector<std::string> shown;
  for (int second = 0; second < 3; ++second) {
    // Each text is read in the 59th frame of its second, which shows that it stands until the
    // second is over. The third round ends with frame 180, when the callback comes and the label
    // hides.
    GameWorld::frames(59);
    shown.push_back(label->getString());
    EXPECT_FALSE(over);
    GameWorld::frames(1);
  }
  EXPECT_THAT(shown, ElementsAre("剩余00:03", "剩余00:02", "剩余00:01"));
  EXPECT_TRUE(over && !label->isVisible());
  EXPECT_EQ(label->countActions(), 0U);
}

TEST(UIManager, DriftingNoticesRiseAndGo) {
  const GameWorld world;
  uiManager->CreateMsgWithDrift({.text = "暴击x3", .place = {300, 100}, .distance = 110});
  const Weak<Node> notice = world.scene->getChildren().back();
  World::pass(0.5);
  // Half the way after half a second: 100 + 110 / 2 = 155, with some room for the frame it takes
  // to begin.
  EXPECT_NEAR(notice->getPosition().y, 155, 4);
  EXPECT_EQ(notice->getPosition().x, 300);
  World::pass(0.6);
  EXPECT_FALSE(notice);
}

namespace {

struct Popups : testing::Test {
  void show(Popup popup) {
    // The popup is captured by value because its turn may come long after show() has returned.
    popupManager->Show(popup, [=, this] { opened.push_back(popup); });
  }
  GameWorld world;
  std::vector<int> opened;
};

}  // namespace

TEST_F(Popups, ComeOneByOneInTheirOrder) {
  // Asked for as 4, 2, 5, 3 before any is open, they are sorted by number, so 2 comes first.
  for (const int popup : {4, 2, 5, 3}) show(Popup(popup));
  bool touched = false;
  const auto ground = TouchLayer::create(-500);
  ground->onBegan = [&](const Touch&) { return touched = true; };
  world.scene->addChild(ground);
  // While the queue waits to begin, a tap doesn't even reach a layer of priority -500. Once the
  // first popup has opened, it does.
  input->tap({400, 240});
  EXPECT_FALSE(touched);
  EXPECT_THAT(opened, ElementsAre());

  World::pass(1);
  input->tap({400, 240});
  EXPECT_TRUE(touched);
  popupManager->Hide(DEFINE_POPUP_ACTIVity);  // isn't open yet
  EXPECT_THAT(opened, ElementsAre(2));
  show(DEFINE_POPUP_SYSTEM_NOTIC);  // comes too late to be first
  // Hiding the open popup lets the next one in, so the loop hides them in the order in which they
  // open. The latecomer 1 stands behind 3, 4 and 5.
  for (const int popup : {2, 3, 4, 5, 1}) popupManager->Hide(Popup(popup));
  EXPECT_THAT(opened, ElementsAre(2, 3, 4, 5, 1));
}

TEST_F(Popups, OfAnOldSceneAreForgotten) {
  show(DEFINE_POPUP_PLUNDER_DATA);
  World::pass(1);
  // This request goes with the old scene. Popup 4 is never hidden, so if the old queue lived on, 4
  // would still hold back the 5 that is asked for after the change.
  show(DEFINE_POPUP_GUIDE);
  sceneProxy->ReplaceScene({.initScene = [] { return sceneProxy->CreateScene(SCENE_NAME_MAINGAME); }});
  show(DEFINE_POPUP_GUIDE);
  show(DEFINE_POPUP_PLUNDER_REMAIN);
  popupManager->Hide(DEFINE_POPUP_PLUNDER_REMAIN);  // no longer wanted, before its turn came
  GameWorld::frames(110);
  EXPECT_THAT(opened, ElementsAre(4));  // not on the loading scene, where nobody would close it
  GameWorld::frames(1);
  EXPECT_THAT(opened, ElementsAre(4, 5));
}

TEST_F(Popups, NeverCoverAFight) {
  show(DEFINE_POPUP_GUIDE);
  sceneProxy->RunWithScene(SCENE_NAME_FIGHT);
  show(DEFINE_POPUP_SYSTEM_NOTIC);
  World::pass(2);
  EXPECT_THAT(opened, ElementsAre());
}

namespace {

// Only the last child counts, so the veil has to be the newest thing on the scene. The check for
// an empty scene comes first because back() needs an element.
bool isVeiled(const Node& scene) {
  return !scene.getChildren().empty() &&
         std::dynamic_pointer_cast<Mumloading>(scene.getChildren().back()) != nullptr;
}

}  // namespace

TEST(LoadingProxy, BlocksAtOnceAndOnceForEachKey) {
  const GameWorld world;
  int touches = 0;
  const auto button = TouchLayer::create(-1024);
  // The touch is counted but not claimed, as the layer returns false.
  button->onBegan = [&](const Touch&) { return ++touches, false; };
  world.scene->addChild(button);
  // Keys aren't counted: "list" is created twice and a single Clear() ends it. Clearing "report"
  // alone leaves the block standing, because "list" still holds it.
  for (const char* key : {"list", "list", "report"}) loadingProxy->Create(key);
  loadingProxy->Clear("report");
  input->tap({400, 240});
  EXPECT_EQ(touches, 0);
  loadingProxy->Clear("list");
  GameWorld::frames(18);  // else it would be a double tap
  input->tap({400, 240});
  EXPECT_EQ(touches, 1);
}

TEST(ServiceProxy, WaitsUnderAVeil) {
  const GameWorld world;
  const BaseService mail, shop;
  std::vector<std::string> heard;
  const auto hear = [&](std::string name) {
    // The name is copied since the returned function outlives hear(). A null error means that time
    // ran out and gives "mail late"; a real one adds its code, as in "shop31".
    return [&heard, name](const pb::system::Error* error) {
      heard.push_back(name + (error ? std::to_string(error->retcode()) : " late"));
    };
  };
  serviceProxy->Listen(mail, 3, {.func = hear("mail"), .delay_t = 3});
  EXPECT_TRUE(isVeiled(*world.scene));
  // A delay_t of 3 runs out in frame 240, not 180, so the veil has to be there in frame 239 still.
  GameWorld::frames(4 * 60 - 1);
  EXPECT_TRUE(isVeiled(*world.scene) && heard.empty());
  GameWorld::frames(1);
  EXPECT_FALSE(isVeiled(*world.scene));
  EXPECT_THAT(heard, ElementsAre("mail late"));

  serviceProxy->Listen(mail, 3, {.func = hear("mail")});
  serviceProxy->Listen(shop, 3, {.func = hear("shop"), .needError = true});
  // Both requests share one veil, which goes when the last of them has ended. The error then
  // reaches the shop, which asked for errors.
  serviceProxy->NoListen(mail, 3);
  EXPECT_TRUE(isVeiled(*world.scene));  // for the other one
  pb::system::Error error;
  error.set_retcode(31);
  serviceProxy->GetMessageError(error);
  EXPECT_FALSE(isVeiled(*world.scene));
  // Long enough for a leftover timeout to fire; a request that has ended must not be heard a
  // second time.
  World::pass(10);
  EXPECT_THAT(heard, ElementsAre("mail late", "shop31"));
  EXPECT_EQ(timers->count(), 0U);

  serviceProxy->Listen(mail, 3, {.func = [&](const auto*) { serviceProxy->Listen(shop, 3); }});
  serviceProxy->Listen(mail, 4);
  serviceProxy->giveUp();  // a request that is repeated shows no veil either
  EXPECT_FALSE(isVeiled(*world.scene));

  router->waits.veil(true);
  EXPECT_TRUE(isVeiled(*world.scene));
  router->waits.veil(false);
  EXPECT_FALSE(isVeiled(*world.scene));
}
