// Boss openings, energy orbs, the fairy and the magics of a raid.
#include "battle/buff.h"
#include "battle/giant.h"
#include "battle/skill/magics.h"
#include "battle/spare/fairy.h"
#include "skills.h"

using SpectacleTest = SkillArena;

TEST_F(SpectacleTest, EveryOpeningStopsTheFightAndLetsItGoOn) {
  for (int kind = 2001; kind <= 2013; ++kind) {
    // Each kind gets a field of its own, so neither the camera nor listeners of the previous
    // opening reach into this round.
    if (field) field->removeFromParent();
    start();
    BossOpening& opening = field->skills().opening();
    opening.EndAni();  // before any opening these do nothing
    opening.EventHandle("monstereffect");
    // The test plays the part of the battle here: "enterend" closes the opening, and the other
    // frame events go back into it.
    field->AddListener(field.get(), Event::EVENT_OPENING_ANIMATION_FRAME, [&](const OpeningFrame& frame) {
      if (frame.eventStr == "enterend") {
        opening.EndAni();
      } else {
        opening.EventHandle(frame.eventStr);
      }
    });
    Character& boss = addMonster(900, monsterRecord(kind));
    const data::BossOpeningRow* info = BossOpening::GetOpenAniInfo(boss);
    ASSERT_TRUE(info) << kind;
    opening.StartAni(hero(), boss);
    pass(0.9);
    // The boss must be hidden and the AI stopped at 0.9 seconds; 0.3 seconds later the boss is in
    // view, while the AI starts at a moment that the test waits for.
    EXPECT_FALSE(boss.isVisible() || field->chars().GetIsRunAI()) << kind;
    pass(0.3);
    EXPECT_TRUE(boss.isVisible()) << kind;
    EXPECT_FLOAT_EQ(field->camera().GetScaleCamera(), info->CameraScale) << kind;
    if (kind == 2013) EXPECT_EQ(props().size(), 3U);
    pass(0.35);
    if (kind == 2007) EXPECT_EQ(props().size(), 11U);
    EXPECT_TRUE(until([&] { return field->chars().GetIsRunAI(); })) << kind;
    pass(1.1);
    EXPECT_FLOAT_EQ(field->camera().GetScaleCamera(), info->EndCameraScale) << kind;
  }
}

TEST_F(SpectacleTest, TheCameraFollowsTheHeroWhoseGiantEndedDuringAnOpening) {
  start();
  field->giant().Change(0, *scene);
  pass(5);
  BossOpening& opening = field->skills().opening();
  opening.StartAni(hero(), addMonster(900, monsterRecord(2001)));
  // The giant ends between StartAni and EndAni, so a camera that went back to whoever was the hero
  // at the start would miss the move to 2400.
  field->giant().BackToHero();
  pass(2);
  opening.EndAni();
  hero().setPosition(2400, kGround);
  pass(3);
  EXPECT_NEAR(field->camera().GetCameraPosition().x, 2400, 1);
}

TEST_F(SpectacleTest, OrbsLastUntilTheyReachTheHero) {
  start();
  EnergyOrbs& orbs = field->skills().orbs();
  const Character& monster = addMonster(1000);
  orbs.Create(monster, 5);
  pass(2);  // 600 points take 2.5 to 4.5 seconds
  EXPECT_EQ(orbs.size(), 5U);
  // Five seconds in all, more than the slowest orb needs.
  pass(3);
  EXPECT_EQ(orbs.size(), 0U);

  orbs.Create(monster, 5);
  // Orbs on their way must go within a frame of the hero's death, together with their effect node.
  hero().userdata->hp = -1;
  frames(1);
  EXPECT_EQ(orbs.size(), 0U);
  EXPECT_EQ(field->layer().find("effect_power"), nullptr);

  // One step covers 160 of the 200 points, from y 300 to 140, and already counts as arrival, so
  // callers can't expect the arc to end exactly on its target.
  HomingArc level({400, 300}, {400, 100}, 0.3F);
  EXPECT_EQ(level.step({400, 100}), (Point{400, 140}));
  EXPECT_TRUE(level.hasArrived());
}

TEST_F(SpectacleTest, AFairyFollowsInStepsAndSnapsOntoItsPlace) {
  start();
  const auto fairy = Fairy::Create_Fairy(hero().shared(), "elf_1001");
  const auto steps = [&] {
    // The limit keeps a fairy that never starts to follow from hanging the test; the list then
    // stays empty.
    for (int i = 0; i < 1000 && !fairy->isFollowing(); ++i) fairy->Run();
    std::vector<float> away;
    while (fairy->isFollowing()) {
      fairy->Run();
      away.push_back(fairy->getPosition().x - 360);
    }
    return away;
  };
  // 30 points from its place at 360 the fairy stays put; 45 points away it sets off, with two
  // steps of 10, three of 5 and a snap over the last 10.
  fairy->setPosition(390, kGround + 120);
  EXPECT_THAT(steps(), testing::ElementsAre());
  fairy->setPosition(405, kGround + 120);
  EXPECT_THAT(steps(), testing::ElementsAre(35, 25, 20, 15, 10, 0));
  EXPECT_EQ(fairy->getDirectionX(), 1);
}

TEST_F(SpectacleTest, MagicsFindTheirTargets) {
  start();
  Character &near = addMonster(700), &far = addMonster(1700);
  castMagic(*field, 101, 0, 2);
  EXPECT_EQ(hitsOn(near, 1), 1);
  EXPECT_EQ(near.GetHp(), 97'000);
  EXPECT_EQ(near.getPosition().x, 700);
  EXPECT_EQ(hero().currentBuff(), nullptr);

  field->chars().disVisible(near);
  // Both monsters are cloaked first, so that the next magic can show that it uncovers the one at
  // 700 and not the one at 1700.
  field->chars().disVisible(far);
  castMagic(*field, 102, 1004, 1);
  EXPECT_FALSE(near.isCloaked());
  EXPECT_TRUE(far.isCloaked());
  castMagic(*field, 104, 1006, 1);
  EXPECT_TRUE(hero().isCloaked());
}
