/*
 * Plays a tutorial battle to defeat and checks whether the hand points at the revival: 20 diamonds
 * are just enough for it, 19 are not.
 */
#include "engine/director.h"
#include "modules/juese/juese_m.h"
#include "modules/yindao/yindao_m.h"
#include "played.h"

struct TutorialInBattle : Played {
  void die(int diamonds) {
    login("locked");
    play("server set role.guide=30 role.gold=" + std::to_string(diamonds) + "\nstart\nlogin\nfollow 37");
    // Set on the model directly, so that the next hit ends the battle well within the 60 seconds.
    roleModel->GetCurrentRole().hp = 1;
    play("hold d\nwait fhanniu 60\nrelease d\npass 0.5");
  }
};

TEST_F(TutorialInBattle, PointsAtTheRevivalAndStartsTheRunAgainAfterGivingUp) {
  die(20);
  play("see guide.hand");
  const auto scene = director->getRunningScene();
  EXPECT_TRUE(scene->find("fhanniu")->contains(scene->find("guide.hand")->getScreenBox().center()));

  play("tap tuichu\nwait copy1001\npass 1");
  EXPECT_EQ(guideModel->GetCurrentNode()->id, 33);
}

TEST_F(TutorialInBattle, DoesNotPointAtARevivalThatThePlayerCantPay) {
  die(19);
  play("not guide.hand");
}
