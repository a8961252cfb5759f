// Skill sets and the library of handlers.
#include "battle/skill/frameevents.h"
#include "skills.h"
#include "zarn/error.h"

using testing::AllOf;
using testing::ElementsAre;
using testing::Ge;
using testing::Le;

using SkillTest = SkillArena;

// The cooldown here is 2500 milliseconds and has to be exceeded: begun at 10,000, the skill is not
// ready at 12,500 but is at 12,501.
TEST_F(SkillTest, ACooldownRunsFromTheStartAndBelongsToOneCharacter) {
  start();
  SkillEntry& entry = *hero().GetSkillInfo(kActionStateSpecialSkill2);
  entry.begin_t = 10'000;
  EXPECT_FALSE(entry.isReady(12'500));
  EXPECT_TRUE(entry.isReady(12'501));

  // Clears the invented start time, so the real start below is accepted.
  entry.begin_t = 0;
  EXPECT_TRUE(hero().GetSkill()->Start(hero(), kActionStateSpecialSkill2));
  const auto began = entry.begin_t;
  pass(2);
  EXPECT_FALSE(hero().GetSkill()->Start(hero(), kActionStateSpecialSkill2));
  // A refused start must leave the time alone, or trying again too early would make the wait
  // longer.
  EXPECT_EQ(entry.begin_t, began);
  EXPECT_EQ(hero().getActionState(), kActionStateIdle);
  // A set made anew under the same name has not begun any cooldown: the time is kept in each
  // character's own entry.
  EXPECT_EQ(SkillSet::newSkillWithName("hero_1001")->getSkillInfo(kActionStateSpecialSkill2)->begin_t, 0);
  EXPECT_FALSE(hero().GetSkill()->Start(hero(), kActionStateHurt));

  EXPECT_EQ(SkillSet::newSkillWithName("nobody"), nullptr);
  // An unknown set name gives null, but an unknown handler name throws as soon as the entry is
  // built.
  row.frameFunc = "SkillOfNobody";
  EXPECT_THROW(SkillEntry{row}, zarn::Error);
}

// The caster faces left. Each prop is "ahead,up speed ahead,up x size", with a minus when it is mirrored.
TEST_F(SkillTest, PatternsPlaceTheirProps) {
  const std::pair<const char*, const char*> cases[] = {
      {"SkillHandleSpine", "10,5 0,0 x2"},
      {"SkillHandleBaseEnd", "10,15 0,0 x6"},
      {"SkillHandle5", "100,0 0,0 x1"},
      {"SkillHandle6", "0,0 0,0 x1"},
      {"SkillHandle7", "100,80 100,0 x1"},
      {"SkillHandleShoot", "110,85 300,0 x2"},
      {"SkillHandleMoon", "100,80 200,0 x1"},
      {"SkillHandleFairy", "10,5 260,0 x2"},
      {"SkillHandleBoon", "110,85 260,0 x2"},
      {"SkillHandleGravityBoon", "110,85 200,300 x2"},
      {"SkillHero102Skill204", "10,5 200,300 x1"},
      {"SkillHandleTwoStom", "10,5 200,0 x2; 10,5 -200,0 x-2"},
      {"SkillHandleThreeMoon", "110,85 300,0 x2; 30,115 300,0 x2; -70,65 300,0 x2"},
      {"SkillIcyBlast", "160,5 0,0 x1; 310,5 0,0 x1.3; 460,5 0,0 x1.6"},
      {"SkillHandleSpineThree", "160,5 0,0 x1.4; 340,5 0,0 x1.7; 520,5 0,0 x2"},
      {"SkillHandleSameThree", "680,15 0,0 x6; 1330,15 0,0 x6; 1980,15 0,0 x6"},
      {"SkillHandleFiveSpine",
       "100,5 0,0 x2; -100,5 0,0 x-2; 190,5 0,0 x2; -190,5 0,0 x-2; 280,5 0,0 x2; -280,5 0,0 x-2"},
  };
  start();
  // The negative scale turns the caster to the left, so a handler that ignores the direction shows
  // up with the wrong sign.
  hero().setScale(-3, 3);
  row.dx = 10;
  row.dy = 5;
  row.b2x = 200;
  row.b2y = 300;
  row.scale = 2;
  for (const auto& [handler, expected] : cases) {
    row.startFunc = handler;
    // Each handler gets its own cast, and takeProps() then removes what it made, so the next one
    // starts with an empty field.
    cast(hero());
    std::ostringstream made;
    for (const auto& prop : takeProps()) {
      const Point place = prop->getPosition() - hero().getPosition(), speed = speedOf(*prop);
      // Signs are turned so that ahead is positive: a prop 100 to the left, moving at -200, reads
      // as 100 and 200. Subtracting from 0 instead of negating keeps a zero from being printed as
      // -0.
      made << (made.tellp() > 0 ? "; " : "") << 0 - place.x << "," << place.y << " " << 0 - speed.x << ","
           << speed.y << " x" << -prop->getScaleX();
      EXPECT_EQ(prop->getActionState(), kActionStateSpecialSkill);
    }
    EXPECT_EQ(made.str(), expected) << handler;
  }
}

TEST_F(SkillTest, SomeHandlersCountTheirCalls) {
  using Measure = float (*)(const FlightProp&);
  const Measure x = [](const FlightProp& prop) { return prop.getPosition().x - 400; };
  // The lists are long enough to show how a pattern goes on. SkillHandleFourSpine swaps between
  // two places, while SkillBladeSoul goes through three angles and returns to the first on the
  // fourth call.
  const struct {
    const char* handler;
    Measure measure;  // of the first prop of a call
    std::vector<float> calls;
  } cases[] = {
      {"SkillHandleFourSpine", x, {10, -160, 10, -160}},
      {"SkillHandleGravityFireBoon", x, {10, 85, 160}},
      {"SkillBladeSoul", [](const FlightProp& prop) { return prop.getRotation(); }, {0, -20, 20, 0}},
      {"SkillHandleTwoStom", [](const FlightProp& prop) { return speedOf(prop).x; }, {200, 150, 150}},
      {"SkillHandleTwoSpine",
       [](const FlightProp& prop) { return prop.getScaleY() > 1.1F ? 1.0F : 0; },
       {0, 0, 1, 0}},
  };
  start();
  row.dx = 10;
  row.b2x = 200;
  // The casts share one caster, so the count left by one handler must not carry over into the
  // next.
  row.startFunc = "StartSkillCleanInfo";
  for (const auto& [handler, measure, calls] : cases) {
    row.frameFunc = handler;
    cast(hero());
    for (const float expected : calls) {
      skillFrameEvent(hero(), "sol");
      // The props of earlier calls have been taken away, so the first one left belongs to this
      // call.
      EXPECT_EQ(measure(*takeProps().at(0)), expected) << handler;
    }
  }
}

// A missing effect must neither stop the skill nor leave a half-made prop in the field.
TEST_F(SkillTest, AnUnknownPropIsSkipped) {
  start();
  row.EffectStr.name = "no such prop";
  for (const char* handler : {"SkillHandle5", "SkillBladeSoul", "ZeusCallLight", "SkillHandleSprintBig"}) {
    row.startFunc = handler;
    cast(hero());
    EXPECT_THAT(props(), ElementsAre()) << handler;
  }
}

TEST_F(SkillTest, AChainOfClonesAdvancesAndEnds) {
  fight.role = heroRecord(1003);
  start();
  hero().Skill(1);
  // The set drops repeats, so it holds only the different places, measured from the hero's start
  // at 400. There are four of them, 115 apart, and the field is empty at the end.
  std::set<float> places;
  for (int i = 0; i < 150; ++i) {
    for (const auto& prop : props()) places.insert(prop->getPosition().x - 400);
    frames(1);
  }
  EXPECT_THAT(places, ElementsAre(100, 215, 330, 445));
  EXPECT_THAT(props(), ElementsAre());
}

TEST_F(SkillTest, RainFallsInSixVolleysUnlessItsCasterDies) {
  start();
  row.startFunc = "SkillHandle8";
  const auto volleys = [&] {
    int count = 0;
    // Looks before it steps, so props made by the cast itself count as the first volley. A frame
    // counts once, however many props it brings.
    for (int i = 0; i < 40; ++i, frames(1)) count += !takeProps().empty();
    return count;
  };
  cast(hero());
  EXPECT_EQ(volleys(), 6);
  Character& monster = addMonster(900);
  cast(monster);
  monster.KillMySelf();
  // The volley made by the cast still appears, but the death of the caster calls off the other
  // five.
  EXPECT_EQ(volleys(), 1);
}

// The strike has a delay: no hit in the first 0.95, then exactly one within the next 1.5.
TEST_F(SkillTest, AMarkedStrikeLandsLaterWhereTheTargetStood) {
  start();
  Character& monster = addMonster(900);
  hero().SetSkillTarget(&monster);
  row.startFunc = "ZeusCallOneLight";
  cast(hero());
  EXPECT_EQ(hitsOn(monster, 0.95), 0);
  EXPECT_EQ(hitsOn(monster, 1.5), 1);
  EXPECT_THAT(props(), ElementsAre());

  // Without a target the mark goes to a place between 700 and 900, which is 300 to 500 ahead of
  // the hero.
  hero().SetSkillTarget(nullptr);
  row.startFunc = "ZeusCallOneLock";
  cast(hero());
  EXPECT_THAT(takeProps().at(0)->getPosition().x, AllOf(Ge(700), Le(900)));
  for (const char* handler : {"ZeusCallLight", "SkillHandleGhostHand"}) {
    row.startFunc = handler;
    cast(hero());
    const Props made = takeProps();
    // Eight props are made at once, but only four can be seen at first.
    EXPECT_EQ(std::ranges::count_if(made, [](const auto& prop) { return prop->isVisible(); }), 4) << handler;
    EXPECT_EQ(made.size(), 8U) << handler;
  }
}

// With the hero at 400 and a range of 600, the monster at 900 is within reach and the one at 1400
// is not. The one at 500 is within reach too but already close, so it stays. Eleven calls move the
// middle one by 30 in all.
TEST_F(SkillTest, ADragPullsOnEveryFifthCallThoseInItsRange) {
  start();
  const Character &near = addMonster(500), &middle = addMonster(900), &far = addMonster(1400);
  row.b2x = 600;
  row.frameFunc = "SkillHandleDragEnemy";
  cast(hero());
  for (int call = 1; call <= 11; ++call) {
    skillFrameEvent(hero(), "skill");
    frames(1);
  }
  EXPECT_EQ(near.getPosition().x, 500);
  EXPECT_NEAR(middle.getPosition().x, 870, 0.1);
  EXPECT_EQ(far.getPosition().x, 1400);
}

TEST_F(SkillTest, HomingBallsReachAMovingTargetAndTheTrapDies) {
  start();
  Character& trap = addMonster(700);
  trap.SetSkillTarget(&hero());
  // Enough health to live through all three balls.
  hero().userdata->hp = hero().userdata->maxhp = 1e6;
  row.ActionStr = {"idle", "effect_power", "effect_power"};
  row.startFunc = "SkillHandleTrackBallStart";
  cast(trap);
  pass(0.3);
  EXPECT_EQ(props().size(), 3U);
  // The hero moves after the balls have been launched, so three hits mean that they follow him
  // instead of flying to where he stood.
  hero().setPosition(200, kGround);
  EXPECT_EQ(hitsOn(hero(), 2.5), 3);
  EXPECT_EQ(trap.GetHp(), 0);
}

// The order matters: the trap is disarmed by the cast, its single hit lands while it is still
// alive, and it dies shortly afterwards.
TEST_F(SkillTest, ATrapExplodesOnceAndDies) {
  start();
  Character& trap = addMonster(420);
  trap.SetTrapDetective(true);
  row.startFunc = "SkillHandleBallBoon";
  cast(trap);
  EXPECT_FALSE(trap.isArmed());
  EXPECT_EQ(hitsOn(hero(), 0.45), 1);
  EXPECT_GT(trap.GetHp(), 0);
  pass(0.1);
  EXPECT_EQ(trap.GetHp(), 0);
}

// The stop outlasts the cast in which it came. The second start moves the hero only if its start
// handler sets the speed again: 300 for 0.5 gives 150, against 0 without it.
TEST_F(SkillTest, SkillstopEndsAMoveForGoodUnlessTheStartBringsItBack) {
  start();
  row.b2x = 300;
  row.updateFunc = "SkillHeroFastMove";
  for (const auto& [starts, speed] : {std::pair{"", 0}, {"SkillHeroStartFastMove", 300}}) {
    row.startFunc = starts;
    cast(hero());
    skillFrameEvent(hero(), "skillstop");
    pass(2);
    const float from = hero().getPosition().x;
    hero().GetSkill()->Start(hero(), kActionStateSpecialSkill);
    pass(0.5);
    EXPECT_NEAR(hero().getPosition().x - from, speed * 0.5, 12) << starts;
  }
}

// Three events make one round: the first sets the speed to 300, and the other two leave it at 0.
// The hero then waits for about 5 before he is idle. The second use must begin with 300 again, so
// the position in the round may not survive the first.
TEST_F(SkillTest, TheMoveSequenceDashesStopsStaysAndBeginsAnew) {
  start();
  row.b2x = 300;
  row.ActionStr = {"idle", "wait", "hurt"};
  row.frameFunc = "SkillStartMove";
  row.updateFunc = "SkillUpdateOnGround";
  cast(hero());
  for (int use = 0; use < 2; ++use) {
    for (const float speed : {300, 0, 0}) {
      skillFrameEvent(hero(), "skillmove");
      EXPECT_EQ(hero().GetMoveNodeSpeed().x, speed);
    }
    pass(4.9);
    EXPECT_EQ(hero().getMovementID(), "wait");
    pass(0.6);
    EXPECT_EQ(hero().getActionState(), kActionStateIdle);
    hero().GetSkill()->Start(hero(), kActionStateSpecialSkill);
  }
}

TEST_F(SkillTest, MonstersThatThrowReachTheHero) {
  start();
  hero().userdata->hp = hero().userdata->maxhp = 1e6;
  for (const auto& [kind, distance] : {std::pair{1004, 250.0F}, {1013, 230}}) {
    Character& monster = addMonster(hero().getPosition().x + distance, monsterRecord(kind));
    // Starts from the hero's present place, as an earlier hit may have moved him. The distance is
    // one from which the throw is expected to land exactly once.
    pass(0.2);
    monster.attack();
    EXPECT_EQ(hitsOn(hero(), 2), 1) << kind;
  }
}
