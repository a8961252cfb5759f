// What a story cannot see of plunder: the models, and the moments that only code can bring about.

#include "battle/character.h"
#include "config/events.h"
#include "engine/audio.h"
#include "engine/director.h"
#include "modules/juese/juese_m.h"
#include "modules/lueduo/interface/raidbattle.h"
#include "modules/lueduo/lueduo_m.h"
#include "modules/yongbing/yongbing_m.h"
#include "played.h"

namespace {

// Plays raids by story commands and compares the models before, during and after. Each test begins
// with openTarget(), which leaves a target on the screen that can be raided; some then reach into
// the battle or send an event between two commands. field() needs the raid to be running, so it
// may be called only after the raid has begun and before its scene is left.
class PlunderScreens : public Played {
 protected:
  void openTarget() {
    login("veteran");
    play("tap iconPlunderBtn\ntap \"寻找对手\"\nwait plunderBeginBtn");
  }
  static Battlefield& field() { return director->getRunningScene()->get<RaidBattle>("raid")->GetBattle(); }
};

TEST_F(PlunderScreens, AQuitCountsFromItsTapAndTheHeroKeepsNothingOfTheRaid) {
  openTarget();
  // A reference to the live role, so the checks at the end see what the raid has left behind; hp
  // and attack are copies from before it.
  const Vo_Juese_Class& own = roleModel->GetCurrentRole();
  const double hp = own.hp, attack = own.normal_attack;
  mercenaryModel->SetPlunderDeployFirst(roleModel->GetMercenaryFirst());
  play("tap plunderBeginBtn\nwait magic101\npass 4.1\ntap raid.exitBtn");
  EXPECT_EQ(field().GetMercenary().size(), 1);
  field().GetHero()->HurtWithNum(100);
  field().GetHero()->userdata->normal_attack += 100;
  // The boxes fall after the exit was tapped but before the quit is confirmed. The server must
  // still be told star=0.
  for (const auto& [screen, box] : field().fortress().GetTreasureBox()) box.userdata->KillMySelf();
  play(
      "tap \"确定\"\npass 1\nserver got 1 plunder.over star=0\nnot plunder_promptresult.m_commonSprite6\n"
      "tap \"确定\"\nwait \"立刻掠夺\"");
  EXPECT_EQ(own.hp, hp);
  EXPECT_EQ(own.normal_attack, attack);
  EXPECT_FALSE(mercenaryModel->GetPlunderDeployFirst());
}

// Card 4 has a talent for attack, and one that makes the hero more agile when it falls.
TEST_F(PlunderScreens, TalentsActInARaidAndEndWithIt) {
  openTarget();
  // A copy this time, as the role's values from before the raid are compared both with the
  // fighter's and with the role's own afterwards.
  const Vo_Juese_Class own = roleModel->GetCurrentRole();
  mercenaryModel->SetPlunderDeployFirst(4);
  play("tap plunderBeginBtn\nwait magic101\npass 4.1");
  const auto fighter = field().GetHero()->userdata;
  const auto mercenary = field().GetMercenary().at(0).lock();
  const double raised = mercenary->userdata->normal_attack;
  EXPECT_GT(fighter->normal_attack, own.normal_attack);
  // The fall's talent must not act yet, though attack is raised already; agility may grow only
  // once the mercenary is dead.
  EXPECT_EQ(fighter->agility, own.agility);
  mercenary->KillMySelf();
  EXPECT_GT(fighter->agility, own.agility);

  play("tap raid.exitBtn\ntap \"确定\"\ntap plunder_promptresult.textbutton1\nwait \"立刻掠夺\"");
  EXPECT_EQ(roleModel->GetCurrentRole().normal_attack, own.normal_attack);
  EXPECT_LT(roleModel->getMercenaryDataWithId(4)->normal_attack, raised);
}

TEST_F(PlunderScreens, ALateEndOfOneRaidDoesNotSilenceTheNext) {
  openTarget();
  // The end is announced while the raid has only just begun, and the music must still play a
  // moment later.
  play("tap plunderBeginBtn\nwait magic101\nserver say plunder.onOver score=3\npass 0.2");
  EXPECT_TRUE(audio->isMusicPlaying());
}

TEST_F(PlunderScreens, ASuspensionEndsTheSearchAndTheCountdown) {
  openTarget();
  play("server got 1 plunder.match\ntap plunderNextBtn");
  // The suspension comes right after the tap for another target, before that search has had time
  // to finish. Three seconds later there must be neither a target nor a request.
  notify(Event::EVENT_GLOBAL_SYSTEM_SUSPEND);
  play("pass 3\nnot target\nserver got 0 plunder.match");
}

TEST_F(PlunderScreens, ATargetBeyondTheTablesCanBeRaidedAndKeepsTheLastResearch) {
  openTarget();
  // With the server's own answers dropped, the two targets written out here are the only ones.
  // Each is sent after a search has been running for three seconds.
  play(
      "server drop plunder.match always\ntap plunderNextBtn\npass 3\n"
      R"(server say plunder.onMatch {"military": [{"id": 1003, "level": 4}]})"
      "\npass 0.1\ntap plunderNextBtn\npass 3\n"
      R"(server say plunder.onMatch {"rival": {"town_level": 99}, "mercenary": {"mercenary_id": 7, "star": 1}, )"
      R"("defenceInfo": [{"id": 1012, "level": 1, "row": 4, "column": 3, "remain": 9}]})"
      "\npass 0.1\ntap plunderBeginBtn\nwait magic101");
  // The level 4 stems from the first reply, as the second has no military entry and must leave the
  // earlier research in place.
  EXPECT_EQ(plunderModel->GetTarget().techs.GetMilitaryResearch(1012), 4);
  // The one defence in the reply does not become a building, yet the raid starts and has a map of
  // full width.
  EXPECT_EQ(field().chars().GetCurrentBuildingsNum(), 0);
  EXPECT_GT(field().GetMapSize().width, 6000);
}

}  // namespace
