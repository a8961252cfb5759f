#include "rules.h"

using GuideRules = Rules;

TEST_F(GuideRules, TheRecordOnlyMovesOnAndEndsAfterTheLastStep) {
  set("role.guide=1");
  for (const auto& [node, recorded] : {std::pair{1, 1}, {2, 2}, {30, 30}, {7, 30}, {274, 0}, {5, 0}}) {
    EXPECT_EQ(ask("guide.FinishNode", "node=" + std::to_string(node)), status::SUCCESS);
    EXPECT_EQ(player->role().guide(), recorded) << node;
  }
  EXPECT_EQ(ask("guide.FinishNode", "node=275"), status::PARAM_WRONG);
}

TEST_F(GuideRules, GivesWhatALessonNeedsAndWhatIsMissingOnceMore) {
  set("role.guide=100 manor.town.silver=500 role.gold=3");
  const auto expect = [this](int silver, int gold) {
    EXPECT_EQ(wealth(*player, "silver"), silver);
    EXPECT_EQ(wealth(*player, "gold"), gold);
  };
  ask("guide.FinishNode", "node=101");
  expect(3000, 5);
  ask("guide.FinishNode", "node=101");
  expect(3000, 5);

  pay(*player, "silver", 1000);
  ask("guide.FinishNode", "node=102");
  ask("guide.FinishNode", "node=102");
  expect(2000, 5);
  ask("guide.FinishNode", "node=101");
  expect(3000, 5);
  pay(*player, "silver", 1000);
  ask("guide.FinishNode", "node=101");
  expect(2000, 5);
}

TEST_F(GuideRules, GivesOnlyWhatTheStepsToComeNeed) {
  set("role.guide=106 role.gold=1 manor.town.silver=0");
  ask("guide.FinishNode", "node=101");
  EXPECT_EQ(wealth(*player, "gold"), 5);
  EXPECT_EQ(wealth(*player, "silver"), 0) << "the castle is being built already";

  set("role.guide=0 role.gold=1");
  ask("guide.FinishNode", "node=101");
  EXPECT_EQ(wealth(*player, "gold"), 1);
}
