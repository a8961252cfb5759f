// From a finger or a key to what the hero does.
#include <gmock/gmock.h>

#include "arena.h"
#include "battle/buff.h"
#include "battle/inputstates.h"
#include "battle/joystick.h"
#include "battle/skill/skillset.h"
#include "config/build.h"
#include "engine/keys.h"
#include "engine/label.h"

namespace {

// Screen positions, with y growing upwards: kDown lies 61 below the pad's centre, kLeft 61 to its
// left and kRight 59 to its right.
constexpr Point kPad{131, 101}, kRight{190, 101}, kLeft{70, 101}, kDown{131, 40};
constexpr Point kAttack{729, 72}, kJump{759, 170}, kSprint{620, 30};

// The hero fights on flat ground with one ledge 150 above it, spanning x 300 to 500. The joystick
// belongs to the battle that start() has just made, so the listener goes on afterwards, and a test
// that calls start() again gets a joystick without it.
struct Steering : testing::Test, Arena {
  void SetUp() override {
    map.platform = {{{300, kGround + 150}, {500, kGround + 150}}};
    start().newJoystick(*scene);
    // Counts presses as the joystick reports them, whatever the hero makes of them. That lets a
    // test tell a press that was heard from one that was acted on.
    field->joystick()->addListener(this, "attack", [this](const Press&) { ++attacks; });
  }

  ActionState state() const { return hero().getActionState(); }
  bool reaches(ActionState wanted) const {
    return until([&] { return state() == wanted; });
  }

  int attacks = 0;
};

// Each row needs the hero back at idle, or the previous action could hide the new one. The finger
// stays down for the one frame before the check, then lifts so that a walk can end.
TEST_F(Steering, APressActsByTheNextFrame) {
  const std::pair<Point, ActionState> presses[] = {{kRight, kActionStateWalk},
                                                   {kAttack, kActionStateAttack},
                                                   {kJump, kActionStateJumpRise},
                                                   {kSprint, kActionStateSprint},
                                                   {{627, 114}, kActionStateSpecialSkill},
                                                   {{684, 171}, kActionStateSpecialSkill2}};
  for (const auto& [place, wanted] : presses) {
    ASSERT_TRUE(reaches(kActionStateIdle));
    input->begin(1, place);
    frames(1);
    EXPECT_EQ(state(), wanted);
    input->end(1, place);
  }
}

// A tap in the middle of an attack moves the chain on by one link. Once the hero is idle again the
// chain has been forgotten: a single tap begins at the first attack and never reaches the second
// by itself.
TEST_F(Steering, APressDuringAnAttackContinuesTheChain) {
  input->tap(kAttack);
  for (const char* next : {"attacktwo", "attackthree", "attackfour"}) {
    frames(2);
    input->tap(kAttack);
    // The limit is short, so the next link has to follow from this tap and not from some later
    // event.
    EXPECT_TRUE(until([&] { return hero().getMovementID() == next; }, 1)) << next;
  }
  ASSERT_TRUE(reaches(kActionStateIdle));
  input->tap(kAttack);
  EXPECT_FALSE(until([&] { return hero().getMovementID() == "attacktwo"; }, 1));
}

// The sides reach further up than down. The offset (30, 55) is about 61 degrees above the
// horizontal and still means right, while (20, 55), at about 70 degrees, means up. Below the
// centre, (30, -35) is only about 49 degrees down and already means down. To the right the pad
// still answers at 299 but no longer at 330.
TEST_F(Steering, ThePadHasWideSides) {
  std::vector<Point> heard;
  field->joystick()->addListener(this, "", [&](const Press& press) { heard.push_back(press.direction); });
  const std::pair<Point, Point> offsets[] = {{{30, 55}, {1, 0}},   {{20, 55}, {0, 1}}, {{-30, 55}, {-1, 0}},
                                             {{30, -35}, {0, -1}}, {{299, 0}, {1, 0}}, {{330, 0}, {}}};
  for (const auto& [offset, direction] : offsets) {
    // Only the first direction of this tap counts, so what earlier offsets left behind has to go.
    // A tap that nobody hears is read as the zero direction, which is what the last row expects.
    heard.clear();
    input->tap(kPad + offset);
    EXPECT_EQ(heard.empty() ? Point{} : heard.at(0), direction) << offset.x << " " << offset.y;
  }
}

// Holding the button gives three attacks in 27 frames, the first press included. Lifting a second
// finger from another button ends the repeating, although the first finger is still down: 30 more
// frames add nothing.
TEST_F(Steering, HeldAttackRepeatsUntilEitherFingerLifts) {
  input->begin(1, kAttack);
  frames(27);
  EXPECT_EQ(attacks, 3);
  input->begin(2, kJump);
  input->end(2, kJump);
  frames(30);
  EXPECT_EQ(attacks, 3);
}

// Cancelling has to release both the pad and the button. A forgotten pad would leave the hero
// walking, and a forgotten button would raise the count beyond the one attack of the first five
// frames.
TEST_F(Steering, ACancelledTouchLetsGo) {
  input->begin(1, kLeft);
  input->begin(2, kAttack);
  frames(5);
  input->cancelAll();
  pass(2);
  EXPECT_EQ(attacks, 1);
  EXPECT_EQ(state(), kActionStateIdle);
}

// The finger goes down before the pause and lifts during it, so the release must be noticed while
// input is paused, or the hero would walk on afterwards. The tap is counted by the listener, yet
// the hero is idle two frames after the pause, so it has not become an attack.
TEST_F(Steering, ListenersHearDuringAPauseAndNobodyWalksOnAfterIt) {
  input->begin(1, kRight);
  field->joystick()->SetPauseInput(true);
  input->tap(kAttack);
  input->end(1, kRight);
  field->joystick()->SetPauseInput(false);
  frames(2);
  EXPECT_EQ(attacks, 1);
  EXPECT_EQ(state(), kActionStateIdle);
}

// Idle alone would also describe a hero who never left the ground, so the height is checked after
// each landing. The first jump ends on the ledge at 150. With down held, the same button takes him
// through it to the ground.
TEST_F(Steering, JumpsOntoAPlatformAndDropsThrough) {
  input->tap(kJump);
  ASSERT_TRUE(reaches(kActionStateIdle));
  EXPECT_NEAR(hero().getPosition().y, kGround + 150, 1);
  input->begin(1, kDown);
  input->tap(kJump);
  ASSERT_TRUE(reaches(kActionStateIdle));
  EXPECT_NEAR(hero().getPosition().y, kGround, 1);
}

// The jump button means a roll while the hero is knocked out. During the roll he cannot be hurt,
// and that protection has to end again: it is gone 0.6 later.
TEST_F(Steering, AJumpWhileKnockedOutRollsToSafety) {
  hero().knockoutWithDamage({0, 500});
  frames(3);
  input->tap(kJump);
  EXPECT_EQ(state(), kActionStateRoll);
  EXPECT_FALSE(hero().abilities[enableBeHurt]);
  pass(0.6);
  EXPECT_TRUE(hero().abilities[enableBeHurt]);
}

// One point too few is refused and reported. The exact cost is accepted and leaves 0.
TEST_F(Steering, SkillsCostPointsAndCoolDown) {
  int cast = 0, refused = 0;
  field->AddListener(this, Event::EVENT_CHARACTER_SKILL, [&] { ++cast; });
  field->AddListener(this, Event::EVENT_CHARACTER_SP_NOT_ENOUGH, [&] { ++refused; });
  BattleUnit& unit = *hero().userdata;
  const double cost = unit.GetSkillByIndex(2)->row->sp_cost;
  unit.sp = cost - 1;
  EXPECT_FALSE(hero().StartSkill(kActionStateSpecialSkill2));
  unit.sp = cost;
  EXPECT_TRUE(hero().StartSkill(kActionStateSpecialSkill2));
  EXPECT_EQ(unit.sp, 0);
  // With full points, the next refusal can only come from the cooldown. That kind raises no event
  // for missing points, which is why refused stays at 1.
  unit.sp = unit.maxsp;
  // At 60 frames a second, 150 frames are 2.5 seconds. The cooldown has to be exceeded and not
  // just reached, so the skill is still refused here and works one frame later.
  frames(150);
  EXPECT_FALSE(hero().StartSkill(kActionStateSpecialSkill2));
  frames(1);
  EXPECT_TRUE(hero().StartSkill(kActionStateSpecialSkill2));
  EXPECT_EQ(cast, 2);
  EXPECT_EQ(refused, 1);
}

// The key pressed last decides the direction, and an earlier key that is still held takes over
// again when the later one is released: D then A faces left, and letting go of A turns him right.
TEST_F(Steering, KeysSteerEverywhereButCommandOnlyInDevelopment) {
  const auto type = [](int code) {
    input->key(code, true);
    input->key(code, false);
  };
  Build& build = owner.make<Build>(Build::Settings{{"env", "product"}});
  input->key('D', true);
  input->key('A', true);
  EXPECT_EQ(hero().facing(), -1);
  input->key('A', false);
  EXPECT_EQ(hero().facing(), 1);
  input->key('D', false);
  EXPECT_EQ(state(), kActionStateIdle);
  type('H');
  EXPECT_FALSE(hero().isCloaked());
  // The environment is looked up when the key is pressed, so changing it on the existing object is
  // enough for the same key to work now.
  build.env = APP_DEVELOP;
  type('H');
  EXPECT_TRUE(hero().isCloaked());
}

// No new key press reaches the second battle. Its joystick has to find out that D is already down,
// and it must also understand the release, which stops the hero without another frame.
TEST_F(Steering, AKeyHeldFromOneBattleToTheNextStillSteers) {
  input->key('D', true);
  start().newJoystick(*scene);
  frames(2);
  EXPECT_EQ(state(), kActionStateWalk);
  input->key('D', false);
  EXPECT_EQ(state(), kActionStateIdle);
}

// These keys are tried with a build set to develop.
TEST_F(Steering, DeveloperKeysBuffAndZoom) {
  owner.make<Build>(Build::Settings{{"env", "develop"}});
  const auto type = [](int code) {
    input->key(code, true);
    input->key(code, false);
  };
  for (const auto& [key, buff] : {std::pair{'1', 1011}, {'2', 1012}, {'3', 1007}}) {
    type(key);
    EXPECT_EQ(hero().currentBuff()->config.id, buff);
  }
  constexpr int kUp = 38, kPageUp = 33;
  // Each number is the whole scale expected after its key, not a change, and the keys run in this
  // order on one camera: Home brings the scale back to 1 before Up gives about 1.0119 and Left
  // about 1.0120.
  const std::pair<int, float> zooms[] = {
      {Key::end, 1.6F}, {Key::home, 1}, {kUp, 1 + 5 * 0.98F / 412}, {Key::left, 1 + 5 * 0.99F / 412}};
  for (const auto& [key, zoom] : zooms) {
    type(key);
    EXPECT_FLOAT_EQ(field->camera().GetScaleCamera(), zoom);
  }
  type(kPageUp);
  EXPECT_FALSE(field->joystick()->isShown());
}

TEST_F(Steering, TheSprintCountsDownAndIsRefusedMeanwhile) {
  // Sets the cooldown on the hero's own skill entry and keeps the same number as the time limit
  // for the countdown below.
  const double cooldown = hero().GetSkillInfo(kActionStateSprint)->cd = 2;
  const auto countdown = field->joystick()->get<Label>("countdown");
  input->tap(kSprint);
  frames(1);
  EXPECT_TRUE(countdown->isVisible());
  EXPECT_EQ(countdown->getString(), "2");
  // The sprint itself ends before its cooldown does. Only from idle does the next tap show a
  // refusal, as the state then stays idle instead of changing to a sprint.
  ASSERT_TRUE(reaches(kActionStateIdle));
  input->tap(kSprint);
  EXPECT_EQ(state(), kActionStateIdle);
  ASSERT_TRUE(until([&] { return !countdown->isVisible(); }, cooldown));
  frames(2);
  input->tap(kSprint);
  EXPECT_EQ(state(), kActionStateSprint);
}

// Only the first swipe should count. The second has the same shape but starts at x 601 instead of
// 599, beyond the limit for the starting point, and the third goes right before it goes down.
TEST_F(Steering, LeftThenDownAsksForTheGiant) {
  int asked = 0;
  field->AddListener(this, Event::EVENT_CHARACTER_CHANGE_TO_GAINT, [&] { ++asked; });
  // Left and down are sent as two separate moves, so the path has a corner and is not one slanted
  // line.
  const auto swipe = [](Point from, float across) {
    input->begin(1, from);
    input->move(1, from + Point{across, 0});
    input->move(1, from + Point{across, -40});
    input->end(1, from + Point{across, -40});
  };
  swipe({599, 350}, -40);
  swipe({601, 350}, -40);
  swipe({500, 350}, 40);
  EXPECT_EQ(asked, 1);
}

// Which of the three attacks comes is left open, so the test fixes the state and accepts any of
// the three animations.
TEST_F(Steering, TheOldBossPicksOneOfThreeAttacks) {
  Character& boss = addMonster(900, monsterRecord(2001));
  PreEnter_Module::BossSkillFunc(boss);
  EXPECT_EQ(boss.getActionState(), kActionStateSpecialSkill);
  EXPECT_THAT(boss.getMovementID(), testing::AnyOf("attackone", "attacktwo", "attackthree"));
}

}  // namespace
