/*
 * Follows the tutorial through guide.FinishNode: the step it records, and the coins, raider and
 * letter that certain steps bring. The recorded step decides whether help is given, so each test
 * sets it first and then reports nodes, often repeatedly or out of order, since a client may do
 * the same.
 */
#include "inhabitants.h"
#include "mail.h"
#include "rules.h"

using GuideRules = Rules;

TEST_F(GuideRules, TheRecordOnlyMovesOnAndEndsAfterTheLastStep) {
  set("role.guide=1");
  // Pairs of the reported node and the step recorded after it. Node 7 can't take the record back
  // from 30, the last node 274 sets it to 0, and from then on it stays 0.
  for (const auto& [node, recorded] : {std::pair{1, 1}, {2, 2}, {30, 30}, {7, 30}, {274, 0}, {5, 0}}) {
    EXPECT_EQ(ask("guide.FinishNode", "node=" + std::to_string(node)), status::SUCCESS);
    EXPECT_EQ(player->role().guide(), recorded) << node;
  }
  EXPECT_EQ(ask("guide.FinishNode", "node=275"), status::PARAM_WRONG);
}

TEST_F(GuideRules, CompletesThePriceForWhoStandsBeforeAStepButIsNoIncome) {
  set("role.guide=104 manor.town.silver=500 role.gold=3");
  // Leaves the player without a coin and reports step 104 again, so the result is exactly what the
  // server gave.
  const auto spendAndAsk = [this] {
    pay(*player, "silver", wealth(*player, "silver"));
    ask("guide.FinishNode", "node=104");
    return wealth(*player, "silver");
  };
  ask("guide.FinishNode", "node=105");
  EXPECT_EQ(wealth(*player, "silver"), 500) << "he passes by";
  EXPECT_EQ(spendAndAsk(), 3000) << "he comes back to it";
  EXPECT_EQ(wealth(*player, "gold"), 3) << "that is for another step";
  // Asked again at once, the help isn't repeated, however poor he is.
  EXPECT_EQ(spendAndAsk(), 0);

  int helps = 0;
  // Begs once a minute for a whole day, and may be helped just five times.
  for (int minute = 0; minute < 24 * 60; ++minute) {
    gameClock->advance(60);
    if (spendAndAsk() > 0) ++helps;
  }
  EXPECT_EQ(helps, 5) << "a day of copies brings as many coins";
}

TEST_F(GuideRules, HelpsOnlyWithTheLessonThatThePlayerIsIn) {
  set("role.guide=112 manor.town.silver=0");
  // Step 104 would help with silver, but the record stands at 112, in another lesson.
  ask("guide.FinishNode", "node=104");
  EXPECT_EQ(wealth(*player, "silver"), 0);
}

TEST_F(GuideRules, TheRaiderOfWhomTheTutorTellsIsOpenToRevenge) {
  set("role.guide=180");
  // Puts the first three inhabitants under protection for an hour. The raider in the report must
  // be open to attack all the same.
  for (int beaten = 0; beaten < 3; ++beaten)
    player->server.withId(inhabitant_list().rows()[beaten].id)->role().mutable_protected_()->set_remain(3600);
  ask("guide.FinishNode", "node=181");
  ask("plunder.revenge", "rival_id=" + std::to_string(defenceReportAt(*player, 1)->role_id()));
  EXPECT_EQ(reply["reason"], revenge_code::allowed);
}

TEST_F(GuideRules, TheLetterWithARewardComesOnce) {
  set("role.guide=180");
  // Step 181 brings the letter. Neither repeating it nor returning after 186 may bring a second
  // one.
  for (const int node : {181, 181, 186, 181}) ask("guide.FinishNode", "node=" + std::to_string(node));
  EXPECT_EQ(player->get<pb::mail::onGetSystemMailList>().list_size(), 1);
}
