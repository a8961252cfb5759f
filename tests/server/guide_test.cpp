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

TEST_F(GuideRules, FillsUpWhatAStepCostsButOnlyOnce) {
  set("role.guide=43 role.military_exploit=50");
  ask("guide.FinishNode", "node=44");
  EXPECT_EQ(wealth(*player, "military_exploit"), 200);

  pay(*player, "military_exploit", 200);
  ask("guide.FinishNode", "node=44");
  EXPECT_EQ(wealth(*player, "military_exploit"), 0);

  set("role.military_exploit=9000");
  ask("guide.FinishNode", "node=62");
  EXPECT_EQ(wealth(*player, "military_exploit"), 9000);
}
