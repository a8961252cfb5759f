/*
 * Feeds back keys, tilts and shakes to the input and checks what sensorProxy makes of them.
 * Create() ties it to a scene; handlers are then registered and can be taken away again by their
 * handle. The tests count calls, so a handler that is called twice or too late is noticed.
 */
#include <gmock/gmock.h>

#include "proxy/sensorproxy.h"
#include "world.h"

TEST(Sensors, TheBackKeyAsksOnceWhetherToLeave) {
  const GameWorld world;
  sensorProxy->Create(*world.scene);
  // A second call must add nothing: the scene keeps one child and each press is counted once.
  sensorProxy->Create(*world.scene);
  int presses = 0;
  const auto handle = sensorProxy->RegisterKeypadHandler([&](const auto&) { ++presses; });
  const auto count = [&] { return world.scene->getChildren().size(); };

  // This only holds back the question. The handler hears the key all the same, which makes three
  // presses in the end.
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

  // The left button of the question, which leaves the game.
  input->tap(world.scene->getChildren().back()->toScreen({90, 45}));
  EXPECT_TRUE(director->hasEnded());
}

TEST(Sensors, AShakeIsAQuickTurn) {
  const GameWorld world;
  sensorProxy->Create(*world.scene);
  int shakes = 0;
  sensorProxy->RegisterAccelerateHandler([&] { ++shakes; });
  // Each reading is compared with the one before. A change of 0.7 is too little, 1.0 along x is a
  // shake, and holding still adds none; from 0.7 to -0.4 along y is the second.
  const struct {
    Point tilt;
    int shakes;
  } readings[] = {{{0.8F, 0}, 0}, {{0.8F, 0.7F}, 0}, {{-0.2F, 0.7F}, 1}, {{-0.2F, 0.7F}, 1}, {{0, -0.4F}, 2}};
  for (const auto& [tilt, expected] : readings) {
    input->tilt(tilt.x, tilt.y, 0);
    EXPECT_EQ(shakes, expected) << tilt.x << " " << tilt.y;
  }
}

// A screen that a shake closes takes its own handler away, which must not be called after that.
TEST(Sensors, AHandlerThatWasTakenAwayHearsNoMore) {
  const GameWorld world;
  sensorProxy->Create(*world.scene);
  SensorProxy::Handle second = 0;
  int shakes = 0;
  // `second` is captured by reference, since its handle is known only after the next registration.
  // The sum of 1 and not 11 shows that the second handler was skipped in the same shake.
  sensorProxy->RegisterAccelerateHandler([&] {
    ++shakes;
    sensorProxy->UnRegisterAccelerateHandler(second);
  });
  second = sensorProxy->RegisterAccelerateHandler([&] { shakes += 10; });
  input->shake();
  EXPECT_EQ(shakes, 1);
}
