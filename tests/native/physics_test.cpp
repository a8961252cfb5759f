/*
 * Drives one PowerBoxWorld in steps of a sixtieth of a second and reads from a body's node where
 * it has got to. The fixture builds a small landscape, put places a body in it, and walk or pass
 * lets time go by. The expected numbers follow from that landscape and the speeds, so moving a
 * wall changes them.
 */
#include "native/physics.h"

#include <gtest/gtest.h>

#include <cmath>

class PhysicsTest : public testing::Test {
 protected:
  // Points are joined by "*", and one may also end the list. The floor is at 0, a platform at 150
  // spans 300 to 600, a wall 300 high stands at 800, and a hill rises from 1000 to 100 at 1200 and
  // falls to 1400. The border runs from 0 to 4400.
  PhysicsTest() {
    physics.createWalls("{-500,0}*{9000,0}");
    physics.createPlatforms("{600, 150}*{300, 150}*");
    physics.createWalls("{800,0}*{800,300}");
    physics.createWalls("{1000,0}*{1200,100}*{1400,0}");
    physics.setBorder({0, 0}, {4400, 0});
  }

  // node always belongs to the latest body; a second call replaces it.
  std::shared_ptr<PowerMoveNode> put(Point place, BodyKind kind = BodyKind::player) {
    node = Node::create();
    node->setPosition(place);
    return physics.bindNodeWithBody(node, kind);
  }
  // Rounds up to whole steps: 0.1 seconds are 6.
  void pass(double seconds) {
    for (int i = 0; i < seconds * 60; ++i) physics.step(1.0 / 60);
  }
  // The speed is set again before each step, because the ground would brake it.
  void walk(PowerMoveNode& body, float speed, double seconds) {
    for (int i = 0; i < seconds * 60; ++i) {
      body.setMoveNodeSpeed({speed, 0});
      pass(1.0 / 60);
    }
  }

  PowerBoxWorld physics;
  std::shared_ptr<Node> node;
};

TEST_F(PhysicsTest, FallsLandsAndJumpsThroughAPlatformFromBelow) {
  const auto body = put({400, 60});
  pass(0.1);
  EXPECT_EQ(body->getContactNum(), 0);
  pass(1);
  EXPECT_EQ(node->getPosition(), (Point{400, 0}));
  EXPECT_EQ(body->getContactNum(), 1);
  // The platform is right above, at 150, so he must pass it going up and be caught coming down.
  body->setMoveNodeSpeed({0, 940});
  float top = 0;
  for (int i = 0; i < 60; ++i) {
    pass(1.0 / 60);
    top = std::max(top, node->getPosition().y);
  }
  EXPECT_NEAR(top, 238, 4);  // a hero's leap
  pass(1);
  EXPECT_EQ(node->getPosition().y, 150);
  body->removeFilterMas(kPlatformFilterCas);
  pass(1);
  EXPECT_EQ(node->getPosition().y, 0);
}

TEST_F(PhysicsTest, StopsAtWallsAndBordersAndWalksOverHills) {
  auto body = put({700, 0});
  walk(*body, 300, 1);
  // A wall stops him 15 short of it, a border 40 inside it.
  EXPECT_NEAR(node->getPosition().x, 785, 1);
  walk(*body, -2000, 1);
  EXPECT_EQ(node->getPosition(), (Point{40, 0}));

  body = put({950, 0});
  int inTheAir = 0;
  // 110 steps at 250 a second make 458, so from 950 he gets just past 1400 only if the hill costs
  // him no speed.
  for (int i = 0; i < 110; ++i) {
    walk(*body, 250, 1.0 / 60);
    inTheAir += body->getContactNum() == 0;
  }
  EXPECT_GT(node->getPosition().x, 1400);
  EXPECT_EQ(node->getPosition().y, 0);
  EXPECT_EQ(inTheAir, 0);
}

TEST_F(PhysicsTest, APhantomPassesThroughBricksAndIsPutBesideThem) {
  for (const char* brick :
       {"{100,0}*{100,134}*{234,134}*{234,0}*{100,0}", "{234,0}*{234,134}*{368,134}*{368,0}*{234,0}"})
    physics.createBrick(brick);
  const auto body = put({50, 0});
  walk(*body, 300, 0.5);
  EXPECT_NEAR(node->getPosition().x, 85, 1);
  body->setFixed(false);
  walk(*body, 300, 0.5);
  // The bricks touch and reach from 100 to 368, with their middle at 234. Made solid again, he is
  // put 15 beyond the end of both, not into the second one.
  EXPECT_NEAR(node->getPosition().x, 235, 1);  // nearer to the right end
  body->setFixed(true);
  walk(*body, 0, 0.1);
  EXPECT_NEAR(node->getPosition().x, 384, 1);

  body->setFixed(false);
  node->setPosition(200, 200);
  pass(1);
  EXPECT_EQ(node->getPosition().y, 134);  // they still carry him
}

TEST_F(PhysicsTest, TheGroundStopsWhatSlides) {
  auto body = put({100, 0});
  pass(0.1);
  body->setMoveNodeSpeed({500, 0});
  pass(1);
  EXPECT_NEAR(node->getPosition().x, 137, 5);
  body->setGravityScale(0);  // and not what floats
  body->setMoveNodeSpeed({100, 0});
  pass(1);
  // Without gravity the whole 100 is covered, from 137 on.
  EXPECT_NEAR(node->getPosition().x, 237, 5);
}

TEST_F(PhysicsTest, ABrickHoldsUntilItIsRemovedAndABombReachesItsMark) {
  const auto brick = physics.createBrick("{1700,0}*{1703,150}*{1840,150}*{1837,0}");
  auto body = put({1770, 300});
  pass(1);
  EXPECT_EQ(node->getPosition().y, 150);
  physics.removeFixture(brick);
  pass(1);
  EXPECT_EQ(node->getPosition().y, 0);

  // Flies until its first contact, from 100 above the floor.
  body = put({2000, 100}, BodyKind::flyProp);
  body->setMoveNodeSpeed({440, 215});
  while (body->getContactNum() == 0) pass(1.0 / 60);
  EXPECT_NEAR(node->getPosition().x - 2000, 210, 10);  // and its blast the rest of the way
}

TEST_F(PhysicsTest, NothingThatIsThrownGetsIntoAHill) {
  for (float start = 900; start < 1100; start += 7) {
    for (const Point speed : {Point{240, 400}, {900, 300}, {1500, 100}}) {
      const auto body = put({start, 60});
      body->setMoveNodeSpeed(speed);
      for (int i = 0; i < 90; ++i) {
        pass(1.0 / 60);
        const auto [x, y] = node->getPosition();
        // The hill's height at x: 50 at 1100, 0 at 1000, and below the floor farther out.
        ASSERT_GE(y, 100 - std::fabs(x - 1200) / 2 - 0.1F) << "from " << start << " at " << speed.x;
      }
    }
  }
}

TEST_F(PhysicsTest, ABorderKeepsInOnlyThoseInside) {
  const auto body = put({3000, 0});
  physics.setBorder({1500, 0}, {2500, 0});
  pass(0.1);
  // Outside the new border, he is not pulled in. Walking to 2400 brings him inside, and from then
  // on it holds him at 2500 - 40.
  EXPECT_EQ(node->getPosition().x, 3000);
  walk(*body, -600, 1);
  walk(*body, 600, 1);
  EXPECT_EQ(node->getPosition().x, 2460);
  node->setPosition(1510, 0);
  walk(*body, -600, 1);
  // Already nearer than 40 to the border, he is neither let through nor pushed back to 1540.
  EXPECT_EQ(node->getPosition().x, 1510);
}

TEST_F(PhysicsTest, ALevelHalfWallIsACeilingAndNoFloor) {
  physics.createSpecialWall("{2000,200}*{2400,200}");
  const auto body = put({2200, 400});
  pass(1);
  EXPECT_EQ(node->getPosition().y, 0);
  body->setMoveNodeSpeed({0, 2000});
  for (int i = 0; i < 30; ++i) {
    pass(1.0 / 60);
    // The ceiling is at 200, and he needs 80 below it.
    EXPECT_LE(node->getPosition().y, 120);
  }
}

TEST_F(PhysicsTest, APushLastsOneStepAndASlideItsTime) {
  const auto body = put({100, 0});
  body->moveNodeWithSpeed({600, 0});
  pass(1);
  // One step at 600 a second is 10; a quarter of a second is 150 more.
  EXPECT_NEAR(node->getPosition().x, 110, 0.1);
  body->slide({600, 0}, 0.25);
  pass(1);
  EXPECT_NEAR(node->getPosition().x, 260, 0.1);
}
