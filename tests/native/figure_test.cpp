/*
 * Puts a small made-up figure into a world with a floor and a platform, gives it orders and checks
 * its states, events, blows and pixels frame by frame. The fixture writes the description to a
 * temporary folder and loads it from there, so a test can rewrite the file and load it again.
 * stand() makes a figure with a body in the scene, and life() steps the director and writes down
 * the states on the way. Times in the expectations come from the animation lengths in the
 * description, at 60 frames a second.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>

#include "../engine/world.h"
#include "../support/temporaryfolder.h"
#include "engine/log.h"
#include "native/armature.h"
#include "native/figures.h"
#include "native/flyeffect.h"
#include "native/hero.h"

using testing::ElementsAre;

namespace {

// A square that faces right. Blows reach 100 ahead of its feet.
constexpr const char* kTester = R"({
  "size": [40, 60], "faces": "right",
  "bones": [{"name": "body", "parent": "", "x": 0, "y": 30}],
  "parts": [{"name": "body", "bone": "body", "picture": "tester/body.png", "x": 0, "y": 0}],
  "crown": {"bone": "body", "x": 0, "y": 10, "size": 2},
  "poses": {"rest": {}, "up": {"body": [0, 20]}},
  "animations": {
    "idle": {"length": 1, "loop": true, "keys": [[0, "rest"]]},
    "walk": {"length": 1, "loop": true, "keys": [[0, "rest"]]},
    "attackone": {"length": 0.4, "keys": [[0, "rest"], [0.4, "up"]], "follow": [0.2, 0.4],
                  "attack": [0.1, 0.2, 0, 0, 100, 60], "events": [[0, "begin"], [0.1, "move1"], [0.25, "Stop", "now"]]},
    "attacktwo": {"length": 0.3, "keys": [[0, "rest"]], "attack": [0.1, 0.2, 0, 0, 100, 60], "follow": [0.2, 0.3]},
    "airattackone": {"length": 0.2, "keys": [[0, "rest"]]},
    "jumpland": {"length": 0.1, "keys": [[0, "rest"]]},
    "laydown": {"length": 0.3, "keys": [[0, "rest"]]}, "recover": {"length": 0.2, "keys": [[0, "rest"]]},
    "hurt": {"length": 0.2, "keys": [[0, "rest"]]},
    "skill101": {"length": 0.5, "keys": [[0, "rest"]], "attack": [0.1, 0.5, 0, 0, 100, 60],
                 "events": [[0.1, "skill"], [0.3, "skill"]]},
    "trap": {"length": 1, "loop": true, "keys": [[0, "rest"]], "attack": [0, 1, -20, 0, 40, 60]},
    "duck": {"length": 1, "keys": [[0, "rest"]], "hurt": [0, 0.5, -20, -30, 40, 20]},
    "fly": {"length": 0.2, "keys": [[0, "rest"]], "attack": [0, 0.2, -20, 0, 40, 60]},
    "burst": {"length": 0.3, "keys": [[0, "rest"]], "events": [[0.1, "clone", "1"]]}
  }
})";

// Gives each state a short word, so that a course of states can be compared as one line of text.
struct Named {
  ActionState state;
  const char* name;
};
constexpr Named kNames[] = {
    {kActionStateIdle, "idle"},         {kActionStateWalk, "walk"},         {kActionStateRun, "run"},
    {kActionStateAttack, "attack"},     {kActionStateJumpRise, "rise"},     {kActionStateJumpFall, "fall"},
    {kActionStateJumpLand, "land"},     {kActionStateJumpAttack, "strike"}, {kActionStateJumpDown, "drop"},
    {kActionStateHurt, "hurt"},         {kActionStateKnockedOut, "thrown"}, {kActionStateLayDown, "lie"},
    {kActionStateRecover, "recover"},   {kActionStateSprint, "sprint"},     {kActionStateGasp, "gasp"},
    {kActionStateSpecialSkill, "skill"}};

}  // namespace

class FigureTest : public testing::Test {
 protected:
  // The order counts: the picture and the file must be there before the skeleton is loaded. The
  // floor lies at y 0 from x -500 to 9000, the platform at y 100 from -500 to 0.
  FigureTest() {
    makeFigures(world.owner);
    spriteFrames->add("tester/body.png", frame({255, 0, 0}));
    write(kTester);
    // Joining with an empty name leaves a separator at the end of the path, as in the folders
    // given to this loader elsewhere.
    skeletons->LoadArmatureRes(folder / "", "tester");
    physics->createWalls("{-500,0}*{9000,0}");
    physics->createPlatforms("{-500,100}*{0,100}");
    world.scene->addChild(physics);
  }

  void write(const std::string& text) const { std::ofstream(folder / "tester.json") << text; }

  static SpriteFramePtr frame(Color color) {
    return std::make_shared<SpriteFrame>(
        SpriteFrame{std::make_shared<Texture>(Image::blank(20, 20, color)), {0, 0, 20, 20}, {20, 20}});
  }

  // The scene holds the figure as well, so it stays in the world when the caller lets go of it.
  // The three frames at the end let it settle before it gets an order.
  std::shared_ptr<PowerHero> stand(float x, StandType side = StandType::player, float y = 0) {
    auto hero = PowerHero::createWithCharacter("tester");
    hero->setPosition(x, y);
    hero->setCharacterBoneFilter(side);
    hero->setMyPhysicsMoveNode(physics->bindNodeWithBody(hero, BodyKind::player));
    world.scene->addChild(hero);
    World::pass(0.05);
    return hero;
  }

  // The states that the hero goes through, each with its first frame.
  static std::string life(const PowerHero& hero, double seconds) {
    std::string states;
    ActionState last = kActionStateNone;
    for (int i = 0; i < seconds * 60; ++i) {
      // Exchange hands out the state of the last frame and stores the present one, which the loop
      // below then looks up. The state is read before the step, so the one at the call comes
      // first, and one that begins and ends within a single step isn't seen.
      if (hero.getActionState() != std::exchange(last, hero.getActionState())) {
        for (const auto& [state, name] : kNames) {
          if (state == last) states += (states.empty() ? "" : " ") + std::string(name);
        }
      }
      director->step();
    }
    return states;
  }

  // Comes first among the members, so that it is made before the physics and outlives it.
  World world;
  std::shared_ptr<PowerBoxWorld> physics = std::make_shared<PowerBoxWorld>();
  const TemporaryFolder folder;
};

TEST_F(FigureTest, GoesOnByItself) {
  struct Case {
    const char* what;
    std::function<void(PowerHero&)> order;
    const char* states;
  };
  // Each order goes to a fresh figure that is then left alone for 3 seconds, longer than any of
  // these courses takes. What is expected is the whole course, so a state too many fails just like
  // a missing one.
  const Case cases[] = {
      {"attack", [](auto& hero) { hero.attack(); }, "attack idle"},
      {"jump",
       [](auto& hero) {
         hero.jumpRiseWithDirection({0, 0});
       },
       "rise fall land idle"},
      {"hurt",
       [](auto& hero) {
         hero.hurtWithDamage({1, 0});
       },
       "hurt idle"},
      {"knocked out",
       [](auto& hero) {
         hero.knockoutWithDamage({1, 0});
         // The throw itself is given by the caller; the figure has to notice by itself when it is
         // on the ground again.
         hero.getMyPhysicsMoveNode()->setMoveNodeSpeed({200, 500});
       },
       "thrown lie recover idle"},
      {"skill",
       [](auto& hero) {
         hero.setActionState(kActionStateSpecialSkill);
         hero.playAnimationWithStr("skill101");
       },
       "skill idle"},
      {"gasp, which it has no animation for",
       [](auto& hero) {
         // The animation is missing from the description, and still the state may not last for
         // good.
         hero.playAnimationWithStr("gasp");
         hero.setActionState(kActionStateGasp);
       },
       "gasp idle"},
      {"walks until told to stop",
       [](auto& hero) {
         hero.moveWithDirection({1, 0});
       },
       "walk"},
      {"is frozen",
       [](auto& hero) {
         hero.attack();
         // Stops the animation, and since the attack ends with its animation, the state stays.
         hero.changeAnimationStateOfPlay(false);
       },
       "attack"},
  };
  for (const auto& [what, order, states] : cases) {
    const auto hero = stand(100);
    order(*hero);
    EXPECT_EQ(life(*hero, 3), states) << what;
    // Keeps the next figure, which starts at the same place, from sharing it with this one.
    hero->removeFromParent();
  }
}

TEST_F(FigureTest, TellsEventsAndEndsToTheFrame) {
  const auto hero = stand(100);
  std::vector<std::string> heard;
  int frame = 0;
  // The frame number is put before each piece of news. Events at 0, 0.1 and 0.25 and the end at
  // 0.4 seconds fall on frames 1, 6, 15 and 24, and the event written as Stop is told in small
  // letters with its value behind it.
  hero->setVelFuncPreEnter([&](const PowerHero::News& news) {
    heard.push_back(std::to_string(frame) + " " +
                    (news.kind == PowerHero::News::animationEnd ? "end" : news.name) + news.value);
    return false;
  });
  hero->attack();
  for (frame = 1; frame <= 30; ++frame) director->step();
  EXPECT_THAT(heard, ElementsAre("1 begin", "6 move1", "15 stopnow", "24 end"));

  heard.clear();  // a held frame makes all that follows later
  hero->attack();
  // Half a second is 30 frames, and each number grows by just that.
  hero->setCharacterKeepFrame(0.5);
  for (frame = 1; frame <= 60; ++frame) director->step();
  EXPECT_THAT(heard, ElementsAre("31 begin", "36 move1", "45 stopnow", "54 end"));
}

// A press may come early, but it is offered only when the follow window of the attack opens, at
// 0.2 seconds for both attacks. The listener then decides: it moves on from the first attack and
// does nothing for the second, which therefore runs out into idle.
TEST_F(FigureTest, ChainsWhileAPressWaits) {
  const auto hero = stand(100);
  std::vector<std::string> offers;
  hero->setVelFuncPreEnter([&](const PowerHero::News& news) {
    if (news.kind != PowerHero::News::preEnter) return false;
    offers.push_back(hero->getMovementID());
    if (hero->getMovementID() == "attackone") hero->modifyKeyFrameTimer();
    return false;  // as the game does for an attack of a chain
  });
  hero->attack();
  hero->setIsKnockOut(true);
  hero->setAttackMoveSpeed(300);
  hero->setPreEnterIsActive(true);
  // Still before the window at 0.2, so the press waits and nothing is offered.
  World::pass(0.18);
  EXPECT_THAT(offers, ElementsAre());
  World::pass(0.05);
  EXPECT_EQ(hero->getMovementID(), "attacktwo");
  // What was set for the first blow does not carry over into the second.
  EXPECT_FALSE(hero->getIsKnockOut());
  EXPECT_EQ(hero->getAttackMoveSpeed(), 0);
  hero->setPreEnterIsActive(true);
  EXPECT_EQ(life(*hero, 1), "attack idle");
  // The windows last several frames, but one press makes one offer.
  EXPECT_THAT(offers, ElementsAre("attackone", "attacktwo"));  // each once
}

TEST_F(FigureTest, JumpsOnceAndStrikesOnceInTheAir) {
  const auto hero = stand(100);
  hero->jumpRiseWithDirection({1, 0});
  World::pass(0.1);
  const Point speed = hero->getMyPhysicsMoveNode()->getMoveNodeSpeed();
  // A second jump in the air must not add to the speed, nor begin the rise anew.
  hero->jumpRiseWithDirection({1, 0});
  EXPECT_EQ(hero->getMyPhysicsMoveNode()->getMoveNodeSpeed(), speed);
  hero->attack();
  // The strike takes 0.2 seconds and the figure is then still in the air, so it goes back to
  // falling.
  EXPECT_EQ(life(*hero, 0.3), "strike fall");
  hero->attack();
  EXPECT_EQ(life(*hero, 2), "fall land idle");
  EXPECT_GT(hero->getPosition().x, 150);

  // This one stands on the platform, whose right end is at 0, and has to drop through it to the
  // floor.
  const auto above = stand(-200, StandType::player, 100);
  above->setActionState(kActionStateJumpDown);
  EXPECT_EQ(life(*above, 2), "drop fall land idle");
  EXPECT_EQ(above->getPosition().y, 0);
}

TEST_F(FigureTest, HeroesRunWhenPressedTwice) {
  struct Case {
    FighterType type;
    double pause;
    ActionState state;
  };
  // The same way pressed again after 0.1 seconds makes a hero run; 0.4 is too long a pause, and a
  // monster walks on in any case.
  for (const auto& [type, pause, state] : {Case{kChaHero, 0.1, kActionStateRun},
                                           {kChaHero, 0.4, kActionStateWalk},
                                           {kChaMonster, 0.1, kActionStateWalk}}) {
    const auto hero = stand(100);
    hero->setType(type);
    hero->walkWithDirection({1, 0});
    EXPECT_EQ(hero->getActionState(), kActionStateWalk);
    // Stands for letting go of the key between the two presses.
    hero->idle();
    World::pass(pause);
    hero->walkWithDirection({1, 0});
    EXPECT_EQ(hero->getActionState(), state) << pause;
  }
}

TEST_F(FigureTest, ASkillGivesTheBodyBackAsItWas) {
  const auto hero = stand(100);
  const auto& body = hero->getMyPhysicsMoveNode();
  const int mask = body->getFilterMas();
  // Changes all that a skill may change on the body: gravity, speed, floating and the platforms it
  // collides with. The ending of the skill has to put each of them back.
  const auto skill = [&] {
    hero->setActionState(kActionStateSpecialSkill);
    hero->playAnimationWithStr("skill101");
    hero->setIsEndAni(false);
    hero->setFloatState(true);
    body->setGravityScale(0);
    body->setMoveNodeSpeed({50, 0});
    body->removeFilterMas(kPlatformFilterCas);
  };
  skill();
  // The animation takes half a second, so the skill has outlasted it by far.
  EXPECT_EQ(life(*hero, 2), "skill");  // kept open
  hero->setIsEndAni(true);
  World::pass(0.05);
  EXPECT_EQ(hero->getActionState(), kActionStateIdle);
  EXPECT_EQ(body->getGravityScale(), 1);
  EXPECT_EQ(body->getFilterMas(), mask);
  EXPECT_EQ(body->getMoveNodeSpeed(), Point{});
  EXPECT_FALSE(hero->getFloatState());

  skill();
  // Set before the hurt on purpose: clearing the speed of the skill must not also wipe out the
  // push of the blow that ended it.
  body->setMoveNodeSpeed({-300, 0});  // the blow that ends it pushes first
  hero->hurtWithDamage({-1, 0});
  EXPECT_EQ(body->getMoveNodeSpeed().x, -300);
}

// A leap that is held open until the ground is met, as the game does it.
TEST_F(FigureTest, ASkillMayLastUntilItLands) {
  const auto hero = stand(100);
  const auto& body = hero->getMyPhysicsMoveNode();
  hero->setActionState(kActionStateSpecialSkill);
  hero->playAnimationWithStr("skill101");
  hero->setIsEndAni(false);
  body->setMoveNodeSpeed({100, 350});
  double leap = 0;
  // Stops at the first contact, or after 5 seconds if there is none. Rising at 350 and being back
  // after 0.39 seconds means a pull of about 2 * 350 / 0.39, or 1800 a second for each second.
  for (; body->getContactNum() == 0 && leap < 5; leap += 1.0 / 60) World::pass(1.0 / 60);
  EXPECT_NEAR(leap, 0.39, 0.05);
  // The landing is played as part of the skill, so the state goes straight to idle and doesn't
  // become land.
  hero->playAnimationWithStr("jumpland");
  hero->setIsEndAni(true);
  EXPECT_EQ(life(*hero, 1), "skill idle");
}

TEST_F(FigureTest, ABlowMeetsEverybodyOnce) {
  const auto hero = stand(100);
  // The blow reaches 100 ahead. One enemy is 80 away and the other 300, and the friend at 50 is
  // well within reach but on the same side.
  const auto near = stand(180, StandType::enemy), far = stand(400, StandType::enemy), friendly = stand(150);
  std::string met;
  hero->setVelFuncAttack([&](PowerHero& other) {
    met += &other == near.get() ? "near " : &other == far.get() ? "far " : "friend ";
    return true;
  });
  struct Case {
    const char* what;
    std::function<void()> order;
    const char* met;
  };
  // The cases build on one another: side, facing and opacity stay as the case before left them.
  // The skill strikes twice because its second event starts a new blow. While ducking, the
  // target's box lies from 30 to 10 below its feet, under a blow that begins at the feet. The trap
  // loops through the whole wait and still meets the same enemy once, until that enemy has been
  // out of it.
  const Case cases[] = {
      {"an attack", [&] { hero->attack(); }, "near "},
      {"two blows of a skill", [&] { hero->playAnimationWithStr("skill101"); }, "near near "},
      {"away from the enemy",
       [&] {
         hero->flipSpriteForVelocity({-1, 0});
         hero->attack();
       },
       ""},
      {"somebody out of the fight",
       [&] {
         hero->flipSpriteForVelocity({1, 0});
         near->setCharacterBoneFilter(StandType::none);
         hero->attack();
       },
       ""},
      {"somebody hidden",
       [&] {
         near->setCharacterBoneFilter(StandType::enemy);
         near->setOpacity(0);
         hero->attack();
       },
       "near "},
      {"somebody who ducks",
       [&] {
         near->playAnimationWithStr("duck");
         hero->attack();
       },
       ""},
      {"a trap, though it does nothing",
       [&] {
         hero->playAnimationWithStr("trap");
         hero->setPosition(near->getPosition());
       },
       "near "},
      {"left and entered again",
       [&] {
         hero->setPosition(far->getPosition());
         World::pass(0.1);
         hero->setPosition(near->getPosition());
       },
       "far near "},
  };
  for (const auto& [what, order, expected] : cases) {
    met.clear();
    order();
    // Longer than any order here, with two full rounds of the trap.
    World::pass(2.2);
    EXPECT_EQ(met, expected) << what;
  }
}

TEST_F(FigureTest, ARefusedHitIsReportedUntilItIsTaken) {
  const auto trap = stand(100), enemy = stand(100, StandType::enemy);
  int reports = 0;
  // The return value says whether the hit was taken. The 70th report comes after the first round
  // of 60 frames, so a refusal is carried over into the next round, and once taken the hit isn't
  // reported in the rounds that follow.
  trap->setVelFuncAttack([&](PowerHero&) { return ++reports == 70; });
  trap->playAnimationWithStr("trap");
  World::pass(3);
  EXPECT_EQ(reports, 70);
}

TEST_F(FigureTest, ABlowThatItsFirstHitEndsMeetsNobodyElse) {
  // Both enemies are within reach of the same blow, so the second would be met if the blow went
  // on.
  const auto hero = stand(100), one = stand(150, StandType::enemy), other = stand(160, StandType::enemy);
  int hits = 0;
  hero->setVelFuncAttack([&](PowerHero&) {
    // Ends the attack from inside its own report, while the figure may still be going through
    // those it can meet.
    hero->idle();
    return ++hits > 0;
  });
  hero->attack();
  World::pass(0.5);
  EXPECT_EQ(hits, 1);
}

TEST_F(FigureTest, AFlyerKeepsSinkingWhileItWalks) {
  const auto bat = stand(500, StandType::enemy, 300);
  bat->setIsFlyMode(true);
  bat->walkWithDirection({1, 0});
  const float from = bat->getPosition().y;
  // Given after the order to walk, so the walk has to leave the downward part alone in the frames
  // that follow. Undamped, 50 a second would make 25 in this time; 19 is expected, as some of it
  // is lost on the way.
  bat->getMyPhysicsMoveNode()->setMoveNodeSpeed({0, -50});
  World::pass(0.5);
  EXPECT_NEAR(from - bat->getPosition().y, 19, 3);
}

TEST_F(FigureTest, NobodyIsStruckWhoseBodyIsOff) {
  const auto hero = stand(-50), asleep = stand(500, StandType::enemy);
  asleep->setB2BodyActive(false);
  // With its own body off, the hero can be put 10 below the floor and stay there.
  hero->getMyPhysicsMoveNode()->setMoveBodyPhysicsActive(false);
  hero->setPosition(-50, -10);  // the blow lies over the origin, and so does a box without a size
  hero->setVelFuncAttack([](PowerHero&) {
    ADD_FAILURE();
    return true;
  });
  hero->attack();
  World::pass(0.5);
}

TEST_F(FigureTest, HitsMayRemoveWhoeverTheyLike) {
  const auto hero = stand(100);
  std::vector<std::weak_ptr<PowerHero>> enemies;
  // Kept weakly, so that removal from the scene destroys them and the check at the end can see it.
  for (int i = 0; i < 3; ++i) enemies.push_back(stand(150, StandType::enemy));
  int hits = 0;
  hero->setVelFuncAttack([&](PowerHero&) {
    ++hits;
    for (const auto& enemy : enemies) {
      if (const auto present = enemy.lock()) present->removeFromParent();
    }
    // The listener also takes itself away while it is running, which the hero has to get through
    // as well.
    hero->setVelFuncAttack(nullptr);
    return true;
  });
  hero->attack();
  World::pass(0.5);
  EXPECT_EQ(hits, 1);
  for (const auto& enemy : enemies) EXPECT_TRUE(enemy.expired());
}

TEST_F(FigureTest, LooksWhereItGoesHoweverItWasDrawn) {
  std::string left = kTester;
  // The first such word in the text is the value of faces.
  left.replace(left.find("right"), 5, "left");
  write(left);
  for (const int drawn : {1, -1}) {
    // The first round still uses the skeleton loaded by the fixture, though the file has changed;
    // this loads the one that looks left.
    if (drawn < 0) skeletons->LoadArmatureRes(folder / "", "tester");
    const auto hero = stand(500);
    EXPECT_EQ(hero->getDirectionX(), drawn);
    // Covers going on in the same direction as well as turning, both ways.
    for (const int way : {1, -1, -1, 1}) {
      // Doubles the size but keeps the sign, which holds the side the figure is turned to.
      hero->setScale(hero->getScaleX() < 0 ? -2 : 2, 2);
      const auto ahead = static_cast<float>(way);
      hero->moveWithDirection({ahead, 0});
      const float from = hero->getPosition().x;
      World::pass(0.2);
      EXPECT_EQ(hero->getDirectionX(), way);
      // A figure drawn to the left has to be mirrored to look right, so the sign is the product of
      // both directions.
      EXPECT_EQ(hero->getScaleX(), 2 * ahead * static_cast<float>(drawn));
      EXPECT_NEAR(hero->getPosition().x - from, ahead * 24, 3);  // at 120 a second
      hero->attack();
      // Within the time of the blow, which lasts from 0.1 to 0.2.
      World::pass(0.15);
      const Rect blow = hero->getBoneAABB("b2attack");
      // The blow spans 0 to 100 ahead of the feet, so its middle is at 50, and at double size at
      // 100.
      EXPECT_NEAR((blow.center().x - hero->getPosition().x) * ahead, 100, 1);
      hero->idle();
    }
  }
}

TEST_F(FigureTest, WhatIsThrownEndsByItsKind) {
  struct Case {
    FlyType type;
    const char* how;
    double ends;  // seconds until it is gone
    int hits;
  };
  // Most times are the active second or the way flown, plus 0.2 for the last animation. The
  // missile starts 200 from the enemy; both boxes reach 20 to each side, so it flies 160 at 400 a
  // second, which is 0.4, and is gone at 0.6. The thrown one is down before it has come that far.
  // The clone has no second part, as one round of its animation ends it.
  const Case cases[] = {
      {FlyType::through, "flies on through an enemy until its time is over", 1.2, 1},
      {FlyType::thrown, "falls to the ground", 0.5, 0},
      {FlyType::missile, "ends at the enemy", 0.6, 1},
      {FlyType::clone, "stands where it was made, for one animation", 0.2, 0},
      {FlyType::follower, "stays beside its father", 1.2, 0},
  };
  const auto father = stand(100), enemy = stand(300, StandType::enemy);
  for (const auto& [type, how, ends, hits] : cases) {
    std::weak_ptr<PowerFlyEffect> weak;
    int met = 0;
    {
      const auto prop = PowerFlyEffect::createWithName("tester");
      weak = prop;
      world.scene->addChild(prop);
      prop->setMyPhysicsMoveNode(physics->bindNodeWithBody(prop, BodyKind::flyProp));
      prop->setFather(father);
      prop->setPosition(100, 50);
      prop->setCharacterBoneFilter(father->getStandType());
      prop->playAnimationWithStr("fly");
      prop->setOverAni("hurt");  // which takes 0.2
      prop->setActiveTime(1);
      prop->setFlyType(type);
      prop->setIsEndAni(type == FlyType::clone);
      prop->setFollowPoint({-10, 70});
      prop->getMyPhysicsMoveNode()->setGravityScale(type == FlyType::thrown ? 1 : 0);
      if (type != FlyType::clone) prop->getMyPhysicsMoveNode()->setMoveNodeSpeed({400, 0});
      // Captures the plain pointer, since a shared one would make the prop keep itself alive
      // through its own listener.
      prop->setVelFuncAttack([&met, prop = prop.get()](PowerHero&) {
        ++met;
        if (prop->getFlyType() == FlyType::missile) prop->playOverAni();
        return true;
      });
    }
    double passed = 0;
    for (; !weak.expired() && passed < 5; passed += 1.0 / 60) {
      // The follow point puts it 70 above its father, who stands at 0. It gets there with the
      // first step, in spite of its speed, and none of the others may be found at that height.
      EXPECT_EQ(weak.lock()->getPosition().y == 70, type == FlyType::follower && passed > 0) << how;
      director->step();
    }
    EXPECT_NEAR(passed, ends, 0.1) << how;
    EXPECT_EQ(met, hits) << how;
  }
  EXPECT_EQ(PowerFlyEffect::createWithName("nobody"), nullptr);
}

TEST_F(FigureTest, ADelayedPropIsHiddenAndHarmless) {
  const auto enemy = stand(100, StandType::enemy);
  const auto prop = PowerFlyEffect::createWithName("tester");
  prop->setPosition(100, 0);
  prop->setCharacterBoneFilter(StandType::player);
  int met = 0;
  std::string clones;
  prop->setVelFuncAttack([&](PowerHero&) { return ++met > 0; });
  prop->setVelFlyPropFunc([&](const std::string& name, const std::string& value) { clones += name + value; });
  // The blow of this animation starts at once, so without the delay the enemy would be met in the
  // first frames.
  prop->playAnimationWithStr("fly");
  prop->setDelayTime(0.5);
  world.scene->addChild(prop);
  World::pass(0.45);
  EXPECT_FALSE(prop->isVisible());
  EXPECT_EQ(met, 0);
  // The clock of the prop stands still during the delay, so that none of its animation is lost.
  EXPECT_EQ(prop->getActionTime(), 0);
  // Now 0.65 seconds have passed, 0.15 beyond the delay.
  World::pass(0.2);
  EXPECT_TRUE(prop->isVisible());
  EXPECT_EQ(met, 1);
  prop->playAnimationWithStr("burst");
  prop->setIsEndAni(true);
  // Long enough for the event at 0.1 and the end at 0.3, with which the prop leaves the scene.
  World::pass(0.4);
  EXPECT_EQ(clones, "clone1");
  EXPECT_FALSE(prop->isRunning());
}

TEST_F(FigureTest, EffectsEndEvenWithoutASkeleton) {
  powerArmature->setParentLayer(world.scene);
  // There is no skeleton of this name, so no animation can tell the end; it must still be there
  // after 0.4 seconds and gone after 1.
  const auto shown = powerArmature->showEffect({100, 100}, "no such effect");
  const auto lasting = powerArmature->showEffect({100, 100}, "tester");  // which loops
  const auto made = powerArmature->createEffect("tester");
  world.scene->addChild(made);
  EXPECT_NE(made->getContentSize(), Size{});
  int ends = 0;
  powerArmature->play(made, "hurt");
  // Called once and then forgotten: the second animation, started from inside the call, is over
  // before the count is checked, and the count is still 1.
  powerArmature->setCallBackFunc(made, [&] {
    ++ends;
    powerArmature->play(made, "burst");
  });
  World::pass(0.4);
  EXPECT_TRUE(shown->isRunning());
  World::pass(0.6);
  EXPECT_FALSE(shown->isRunning());
  EXPECT_EQ(ends, 1);
  EXPECT_TRUE(lasting->isRunning());
  World::pass(0.2);
  // One of the two has already finished its animation and the other loops. Each has to call back
  // once, which brings the count from 1 to 3 however many rounds pass.
  for (const auto& late : {made, lasting}) powerArmature->setCallBackFunc(late, [&] { ++ends; });
  World::pass(2);
  EXPECT_EQ(ends, 3);  // of one that was over, and of a later pass
  powerArmature->removeEffect(lasting);
  EXPECT_FALSE(lasting->isRunning());
}

TEST_F(FigureTest, IsDressedUp) {
  const auto hero = stand(200);
  // The middle of the body picture, whose bone lies 30 above the feet.
  const auto middle = [] { return World::pixel(screen->picture(), 200, 30); };
  EXPECT_EQ(middle(), (Color{255, 0, 0}));
  spriteFrames->add("other.png", frame({0, 0, 255}));
  EXPECT_TRUE(hero->replaceTexture("tester/body.png", "other.png"));
  // A picture that isn't there is refused and leaves the one before in place.
  EXPECT_FALSE(hero->replaceTexture("tester/body.png", "missing.png"));
  EXPECT_EQ(middle(), (Color{0, 0, 255}));
  EXPECT_TRUE(hero->setDisplay("body", "tester/body.png", 0));
  EXPECT_EQ(middle(), (Color{255, 0, 0}));

  // The body ends at 40. The crown stands on that point and its picture of 20 is drawn at size 2,
  // so it covers 40 to 80.
  const auto aboveIt = [] { return World::pixel(screen->picture(), 200, 75); };
  EXPECT_EQ(aboveIt(), (Color{0, 0, 0}));
  hero->crown("other.png");
  EXPECT_EQ(aboveIt(), (Color{0, 0, 255}));
}

TEST_F(FigureTest, AFlashLastsTwoFrames) {
  const auto hero = stand(200);
  hero->flash();
  std::vector<bool> isWhite;
  for (int i = 0; i < 4; ++i) {
    // Green tells white from the red of the picture, which has none. The picture is taken before
    // the step, so the flash shows in the very frame in which it was ordered.
    isWhite.push_back(World::pixel(screen->picture(), 200, 30).g > 128);
    director->step();
  }
  EXPECT_THAT(isWhite, ElementsAre(true, true, false, false));
}

TEST_F(FigureTest, LeavesASomersaultByTheShorterWay) {
  std::string file = kTester;
  const auto replace = [&](const std::string& part, const std::string& other) {
    file.replace(file.find(part), part.size(), other);
  };
  // Moves the picture 30 away from its bone, so that a turn of the bone carries it along a circle
  // and can be seen.
  replace("\"x\": 0, \"y\": 0}]", "\"x\": 30, \"y\": 0}]");
  replace("\"up\": {", "\"over\": {\"body\": [0, 0, 350]}, \"up\": {");
  replace("\"walk\": {", "\"somersault\": {\"length\": 1, \"keys\": [[0, \"over\"]]}, \"walk\": {");
  write(file);
  skeletons->LoadArmatureRes(folder / "", "tester");
  const auto hero = stand(200);
  hero->playAnimationWithStr("somersault");
  // The pose is turned by 350 degrees, which looks almost like none.
  World::pass(0.1);
  hero->playAnimationWithStr("idle");
  World::pass(0.04);
  // From 350 to 0 is 10 degrees forward or 350 back. By the short way the picture stays within
  // about 5 of its place beside the bone; by the long way it would now be swinging round the other
  // side.
  EXPECT_EQ(World::pixel(screen->picture(), 230, 32), (Color{255, 0, 0}));
}

TEST_F(FigureTest, ADamagedFileIsALineInTheLog) {
  std::vector<std::string> log;
  const auto sink = setLogSink([&](std::string_view line) { log.emplace_back(line); });
  const std::string good = kTester;
  const auto without = [&](const std::string& part, const std::string& other) {
    std::string bad = good;
    return bad.replace(bad.find(part), part.size(), other);
  };
  // In turn: a text cut off in the middle, a parent that is no bone, a length of 0, an unknown
  // pose, too many numbers for a bone, too few for the size, and a list where an object belongs.
  for (const std::string& bad :
       {good.substr(0, 700), without("\"parent\": \"\"", "\"parent\": \"head\""),
        without("\"length\": 0.4", "\"length\": 0"), without("[0.4, \"up\"]", "[0.4, \"down\"]"),
        without("[0, 20]", "[0, 20, 1, 1, 1, 1, 1, 1]"), without("[40, 60]", "[40]"), std::string("[]")}) {
    // Takes away the skeleton of the round before, so that a good one can't stand in for the
    // damaged file.
    skeletons->RemoveArmatureRes(folder / "", "tester");
    log.clear();
    write(bad);
    skeletons->LoadArmatureRes(folder / "", "tester");
    // One line for each file: silence would hide the damage, and more would bury it.
    EXPECT_EQ(log.size(), 1U) << bad;
    // Without its skeleton the figure still has its name and still gets from the attack back to
    // idle, so a bad file doesn't leave it stuck.
    const auto hero = stand(100);
    EXPECT_EQ(hero->getName(), "tester");
    hero->attack();
    EXPECT_EQ(life(*hero, 2), "attack idle");
  }
  setLogSink(sink);
  EXPECT_EQ(PowerHero::createWithCharacter(""), nullptr);
}
