#include <gmock/gmock.h>

#include "proxy/lhelper.h"
#include "proxy/sceneproxy.h"
#include "proxy/sensorproxy.h"
#include "world.h"

using testing::ElementsAre;

TEST(Sensors, TheBackKeyAsksOnceWhetherToLeave) {
  const GameWorld world;
  sensorProxy->Create(*world.scene);
  sensorProxy->Create(*world.scene);
  int presses = 0;
  const auto handle = sensorProxy->RegisterKeypadHandler([&](const auto&) { ++presses; });
  const auto count = [&] { return world.scene->getChildren().size(); };

  sensorProxy->SetIsResponseBackClicked(false);
  input->back();
  EXPECT_EQ(count(), 1U);
  sensorProxy->SetIsResponseBackClicked(true);
  input->back();
  input->back();
  EXPECT_EQ(count(), 2U);
  EXPECT_EQ(presses, 3);
  sensorProxy->UnRegisterKeypadHandler(handle);
  input->back();
  EXPECT_EQ(presses, 3);

  const auto question = std::dynamic_pointer_cast<Dialog>(world.scene->getChildren().back());
  question->GetOneButton()->activate();
  EXPECT_TRUE(director->hasEnded());
}

TEST(Sensors, AShakeIsAQuickTurn) {
  const GameWorld world;
  sensorProxy->Create(*world.scene);
  int shakes = 0;
  sensorProxy->RegisterAccelerateHandler([&] { ++shakes; });
  const struct {
    Point tilt;
    int shakes;
  } readings[] = {{{0.8F, 0}, 0}, {{0.8F, 0.7F}, 0}, {{-0.2F, 0.7F}, 1}, {{-0.2F, 0.7F}, 1}, {{0, -0.4F}, 2}};
  for (const auto& [tilt, expected] : readings) {
    input->tilt(tilt.x, tilt.y, 0);
    EXPECT_EQ(shakes, expected) << tilt.x << " " << tilt.y;
  }
}

// The window is told first that it closes, then the answer counts.
TEST(Questions, CallWhoWasChosen) {
  const GameWorld world;
  std::vector<std::string> heard;
  const auto hear = [&](const char* name) { return [&heard, name] { heard.emplace_back(name); }; };
  const auto question = [&](int tag, bool noclose) {
    return lhelper::ask(
        {.tag = tag, .func1 = hear("1"), .func2 = hear("2"), .winClose = hear("close"), .noclose = noclose});
  };
  const auto tap = [](const std::shared_ptr<Dialog>& box, float x, float y) {
    input->tap(box->toScreen({x, y}));
  };
  const Weak<Dialog> first = question(1, false);
  const Point ok = first->GetOneButton()->getPosition();
  tap(first.lock(), ok.x, ok.y);
  EXPECT_FALSE(first);
  tap(question(1, false), 400 - ok.x, ok.y);
  EXPECT_THAT(std::exchange(heard, {}), ElementsAre("close", "1", "close", "2"));

  const auto single = question(0, false);
  tap(single, 200, single->GetOneButton()->getPosition().y);
  tap(question(0, false), 385, 185);
  EXPECT_THAT(std::exchange(heard, {}), ElementsAre("close", "2", "close"));
  const auto forced = question(0, true);
  tap(forced, 385, 185);
  EXPECT_TRUE(forced->isRunning());

  int paid = 0;
  const auto offer = lhelper::askWithGold(
      {.str = "派遣佣兵", .money = 50, .kind = SPEND_SILVER, .confirm = [&](int money) { paid = money; }});
  offer->GetOneButton()->activate();
  EXPECT_EQ(paid, 50);
}
