// What the first battle reports, and what it leaves behind however it ends.
#include <gmock/gmock.h>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "engine/director.h"
#include "modules/diyichangzhandou/events.h"
#include "modules/juese/juese_m.h"
#include "modules/juexing/juexing_m.h"
#include "played.h"
#include "zarn/facade.h"
#include "zarn/format.h"

namespace {

class FirstBattle : public Played {
 protected:
  // The story runs in the constructor, so each case of this fixture begins with the account
  // screens and the first curtains already behind it.
  FirstBattle() {
    play(R"(start
            tap zhanghao.loginbtn
            tap zhanghao.button1
            tap zhanghao.chuangjian
            wait curtain 20
            tap curtain
            fight curtain
            tap curtain)");
  }
  // Ends when the giant's hit point line is there. Cases that check the lent energy call this
  // first, because the energy is lent on the way.
  void hearTheBoss() {
    play("fight exchange_word.strip\ntap exchange_word.strip\ntap exchange_word.strip\nwait hpline.giant");
  }
};

}  // namespace

TEST_F(FirstBattle, TheGiantNeedsNoAwakeningRecord) {
  giantModel->clear();
  hearTheBoss();
  // One unbroken touch draws a corner: 100 to the left, then 100 in y, and only then is the finger
  // lifted.
  play(R"(finger 1 down 430 350
          finger 1 move 330 350
          finger 1 move 330 250
          finger 1 up
          wait "变成巨人")");
  EXPECT_EQ(giantModel->GetGiantEnergy(), 0);
}

TEST_F(FirstBattle, TakesBackTheEnergyThatWasNotUsed) {
  // With 40 of the player's own, 1040 after the boss means that the battle has lent 1000. Leaving
  // must take back just that part, so 40 remain, not 0.
  giantModel->UpdateEnergy(40);
  hearTheBoss();
  EXPECT_EQ(giantModel->GetGiantEnergy(), 1040);
  notify(Event::EVENT_NEWBIE_FIGHT_EXIT_DIRECTLY);
  play("wait iconRoleBtn");
  EXPECT_EQ(giantModel->GetGiantEnergy(), 40);
}

TEST_F(FirstBattle, DeathLeadsToTheMainScreenWithoutTheLentSkills) {
  play("fight tips9");
  // The hero comes from the role model, so it can still be read after the battle's scene has given
  // way to the main screen.
  Vo_Juese_Class& hero = roleModel->GetCurrentRole();
  findIn<Battlefield>(*director->getRunningScene())->GetHero()->KillMySelf();
  play("wait iconRoleBtn");
  EXPECT_EQ(hero.hp, hero.maxhp);
  for (const auto& [id, skill] : hero.skills) EXPECT_FALSE(skill.enable) << id;
}

TEST_F(FirstBattle, ALostConnectionLeadsToTheLoginAndThenToTheTutorial) {
  hearTheBoss();
  play(R"(server close
          tap "确定"
          login
          wait "信使小雀")");
  // The lent energy must not outlive the lost connection either.
  EXPECT_EQ(giantModel->GetGiantEnergy(), 0);
}

// Eight runs, four heroes times two directions. Each begins with a fresh server and ends with
// stop, so no run builds on the one before; the trace names the pair that failed.
TEST_F(Played, TheDummyIsStruckWhereverThePadPoints) {
  for (const char* hero : {"1001", "1002", "1003", "1004"}) {
    for (const char* pad : {"a", "d"}) {
      SCOPED_TRACE(testing::Message() << hero << " " << pad);
      // The hero fills the login and the pad key the hold. Finger 1 stays on the attack button
      // until tips9 shows, while the direction is still held.
      play(zarn::format(R"(server fresh
                           start develop
                           login %s locked
                           window first-battle
                           wait curtain
                           tap curtain
                           hold %s
                           finger 1 down joystick.attack
                           wait tips9 5
                           finger 1 up
                           pass 8
                           tap joystick.skill1
                           wait tips8 2
                           stop)",
                        hero, pad));
    }
  }
}

TEST_F(Played, WhoTapsTooSlowlyForAComboGoesOnAfterManyBlows) {
  play("start develop\nlogin 1001 locked\nwindow first-battle\nwait curtain\ntap curtain\nwait tips7");
  // At 0.9 seconds between taps, forty blows take at least 36 seconds of play.
  for (int blow = 0; blow < 40; ++blow) play("tap joystick.attack\npass 0.9");
  play("see tips9");
}
