// The course of a dungeon in the whole game. Monsters are felled and the hero is moved by code, so that each
// case reaches its moment exactly; the stories play by touch.
#include <gmock/gmock.h>

#include <fstream>

#include "data/boss_opening.h"
#include "data/mercenary.h"
#include "engine/audio.h"
#include "engine/screen.h"
#include "engine/texture.h"
#include "modules/beibao/beibao_m.h"
#include "modules/fuben/fuben_m.h"
#include "modules/fuben/fuben_s.h"
#include "modules/juese/juese_m.h"
#include "modules/juexing/juexing_m.h"
#include "modules/zhandou/events.h"
#include "modules/zhandou/interface/battleview.h"
#include "modules/zhandou/interface/minimap.h"
#include "modules/zhandou/shared/fightbuilders.h"
#include "modules/zhandou/shared/talents.h"
#include "played.h"
#include "proxy/sceneproxy.h"
#include "valueobject/guaiwu_vo.h"
#include "valueobject/yongbing_xin_vo.h"

namespace {

// Logs in as the veteran for each case, and enter() then opens a battle made from the copy's data.
// The static helpers ask the running scene anew on each call, so after a change of scene they
// speak of the new battle, and references from the old one must not be used any more.
class Dungeon : public Played {
 protected:
  Dungeon() { login("veteran"); }

  // No window asks for the start, so its reply begins nothing: the case decides what the battle begins with.
  void enter(int copy, int sub, const std::function<void(FightData&)>& change = {}) {
    copyModel->SetCurCopyId(copy);
    copyService->start(copy);
    play("pass 0.1");
    FightData fight = meta::GetFightData(Vo_Fuben_Class(copy), sub);
    if (change) change(fight);
    // This comes after change has run, so a case cannot bring mercenaries, a spirit or an ai_id
    // back through it.
    for (const auto& [monster, place] : fight.monster) monster->ai_id = 0;
    fight.mercenarys.clear();
    fight.spirit = nullptr;
    notify(Event::EVENT_FIGHT_ENTER, fight);
    play("wait joystick.attack");
  }

  // The first sub-copy of a normal copy that fits.
  static std::pair<int, int> where(
      const std::function<bool(const Vo_Fuben_Class&, int, const MapLayout&)>& fits) {
    for (const auto& row : data::copy_config()) {
      // The id is tested in the loop's condition, so a row from 2000 on is passed over without a
      // look at its maps. Sub-copies count from 1: three maps give 1, 2 and 3.
      for (int sub = 1; row.id < 2000 && sub <= std::ssize(row.map); ++sub)
        if (fits(Vo_Fuben_Class(row.id), sub, mapLayout(row.id, sub))) return {row.id, sub};
    }
    throw std::runtime_error("no such copy");
  }

  void enterWhereBossHasOpening() {
    const auto [copy, sub] = where([](const auto& copy, int sub, const auto&) {
      // A sub-copy without a boss is ruled out before the avatar name is read.
      const auto boss = meta::GetFightData(copy, sub).boss;
      return boss && data::boss_opening().find(boss->vo->GetAvatarName());
    });
    enter(copy, sub);
  }

  // Changes a copy of the row and not the row that the fight came with, which others may read. The
  // fight then points at limited_, so that must outlive the battle. Only the first map is altered,
  // which suits sub-copy 1 alone.
  void limitTime(FightData& fight, int mode, int seconds) {
    limited_ = *fight.copyvo->row;
    limited_.map.front().pass_mode = mode;
    limited_.map.front().time_length = seconds;
    fight.copyvo->row = &limited_;
  }

  static BattleView& view() { return *director->getRunningScene()->get<BattleView>("battle"); }
  static Battlefield& field() { return view().field(); }
  static Character& hero() { return *field().GetHero(); }
  // The hero is named as the killer whoever falls, even when it is himself.
  static void kill(Character& character) {
    character.userdata->hp = 0;
    character.BeKill(&hero());
  }
  // Fetches the list anew for each kill, since every death shortens it. With but = 1 a single
  // monster is left alive.
  static void killMonsters(std::size_t but = 0) {
    while (field().chars().GetCurrentMonsters().size() > but)
      kill(*field().chars().GetCurrentMonsters().back());
  }
  static bool isPortalOpen() { return field().transport->find("portal") != nullptr; }

  void goThroughMysteryDoor() {
    while (!field().layer().find("door")) kill(*field().chars().GetCurrentMonsters().front());
    play("pass 4.1");
    hero().setPosition(field().layer().find("door")->getPosition());
    // The old battle has an attack button too, so it must be gone before the wait for the new one
    // means anything.
    play("gone joystick.attack 2\nwait joystick.attack\nnot hpline.exit\nnot fight_ditu");
  }

 private:
  data::CopyRow limited_;
};

TEST_F(Dungeon, ARegionLocksAndOpensASecondAfterItsLastMonster) {
  const auto [copy, sub] = where([](const auto& copy, int sub, const auto& map) {
    // One region is a pair of a left and a right edge. The sub-copy must not be the last, so that
    // there is somewhere to go on to.
    return map.region.size() == 2 && map.monsterenter.empty() && sub < copy.GetSubTotal();
  });
  MapLayout map = mapLayout(copy, sub);
  // The region begins at 520, which leaves the hero outside at first: its monsters are still
  // hidden, and go.word shows the way.
  map.region = {520, map.width - 100};
  enter(copy, sub, [&map](FightData& fight) { fight.layout = &map; });
  const std::pair region{field().GetMapLockTable()[0], field().GetMapLockTable()[1]};
  play("see go.word");
  EXPECT_FALSE(field().GetMonsters().front()->isVisible());

  hero().setPosition(region.first + 50, hero().getPosition().y + 100);
  play("pass 0.1\nnot go.word");
  EXPECT_TRUE(field().GetMonsters().front()->isVisible());
  // One monster stays alive for 1.5 seconds, to show that the second is counted from the last
  // death. After 0.95 seconds the region is still locked, and after 1.05 it is open.
  killMonsters(1);
  play("pass 1.5");
  killMonsters();
  play("pass 0.95");
  EXPECT_EQ(field().GetFightArea(), region);
  play("pass 0.1\nsee go.word");
  EXPECT_EQ(field().GetFightArea(), std::pair(0.0F, field().GetMapSize().width - 100));
  play("stop");  // the battle reads the map until then
}

TEST_F(Dungeon, ThePortalStaysShutWhileAWaveIsDue) {
  const auto [copy, sub] = where([](const auto& copy, int sub, const auto& map) {
    return !map.monsterenter.empty() && sub < copy.GetSubTotal() && !copy.IsTimeLimitedMode(sub);
  });
  enter(copy, sub);
  // Ten times all monsters are felled and the portal stays shut, with three seconds for the next
  // wave to come. The eleventh time it must open at once.
  for (int wave = 0; wave < 10; ++wave) {
    killMonsters();
    EXPECT_FALSE(isPortalOpen()) << wave;
    play("pass 3");
  }
  killMonsters();
  EXPECT_TRUE(isPortalOpen());
}

TEST_F(Dungeon, NobodyLeavesWhileTheResultIsOnItsWayAndALateOneWaitsForTheMap) {
  enter(1001, 2);
  // The one card is set here for the client and in the story's first line for the server, and the
  // request has to carry it as normalCardCnt=1.
  fightModel->SetNormalCard(1);
  hero().userdata->hp = hero().userdata->maxhp / 2;
  killMonsters();
  // The result takes 7 seconds. The exit button is missing at first and there after about 4, so
  // the hero leaves before the result comes, and its windows open on the map.
  play(R"(server set state.CopyRun normal_cards=1
          server slow copy.onUpdateResult 7
          pass 0.1
          not hpline.exit
          pass 4
          server got 1 copy.updateResult copy_id=1001 normalCardCnt=1 specialCardCnt=0
          tap hpline.exit
          tap "确定"
          pass 0.2
          server got 1 copy.quitCopy
          tap jieguo01.anniu01
          pass 1
          tap deal1.button1
          tap textbutton1
          pass 0.1
          server got 0 copy.quitCopy
          tap copy1002)");
  // The hero is on the map already, so closing the late result must not set off another change of
  // scene.
  EXPECT_FALSE(sceneProxy->GetIsChangingScene());
  EXPECT_TRUE(audio->isMusicPlaying());
}

TEST_F(Dungeon, ALateResultTakesThePlaceOfTheQuestionWhetherToLeave) {
  enter(1001, 2);
  killMonsters();
  // Nobody answers the question. The result arrives while it is open, and the story goes on
  // through the result's own button.
  play(R"(server slow copy.onUpdateResult 7
          tap hpline.exit
          see "确定要退出副本?"
          tap jieguo01.anniu01
          wait copy1002)");
}

TEST_F(Dungeon, AResultThatComesInTheNextFightWaitsForItsEnd) {
  enter(1001, 2);
  killMonsters();
  // The first fight's result is dropped and then sent by hand, twice. During the second fight it
  // must not show until the hero has left. On the map it shows at once, and closing it leaves the
  // zhandou window open.
  play(R"(server drop copy.onUpdateResult
          wait hpline.exit 15
          tap hpline.exit
          tap "确定"
          tap copy1002
          tap zhandou
          wait joystick
          tap hpline.exit
          server say copy.onUpdateResult copy_id=1001 copy_type=1 time=60
          pass 1
          see "确定要退出副本?"
          not jieguo01
          tap "确定"
          tap jieguo01.anniu01
          tap copy1002
          wait zhandou
          server say copy.onUpdateResult copy_id=1001 copy_type=1 time=60
          tap jieguo01.anniu01
          see zhandou)");
}

TEST_F(Dungeon, TheHeroRelivesTwiceAndNoMore) {
  enter(1002, 1);
  const auto diamonds = roleModel->GetResource(SPEND_GOLD);
  // The window counts the relives that are left, 2 and then 1. At the third death it says 0 and
  // the button is disabled, so leaving is the only way on.
  for (const std::string left : {"2", "1"}) {
    kill(hero());
    play("wait \"复活次数" + left + "/2\"\ntap fhanniu\npass 0.2");
    EXPECT_EQ(hero().GetHp(), hero().userdata->maxhp);
    EXPECT_TRUE(field().isStarted());
  }
  // Both relives together cost 40.
  EXPECT_EQ(roleModel->GetResource(SPEND_GOLD), diamonds - 40);
  kill(hero());
  play("wait \"复活次数0/2\"\ndisabled fhanniu\ntap tuichu\npass 0.1\nserver got 1 copy.quitCopy");
  EXPECT_EQ(roleModel->GetCurrentRole().hp, roleModel->GetCurrentRole().maxhp);
}

TEST_F(Dungeon, TheMysteryCopyLeadsBackToTheSameMonstersBossAndTime) {
  const auto [copy, sub] = where([](const auto& copy, int sub, const auto& map) {
    // It has to be sub-copy 1, because limitTime alters only the first map. Regions and waves are
    // ruled out, since they would change the number of monsters that is compared at the end.
    return sub == 1 && copy.GetSubTotal() > 1 && map.region.empty() && map.monsterenter.empty();
  });
  fightModel->SetRandomCopyId(5011, 2);
  enter(copy, sub, [this](FightData& fight) {
    limitTime(fight, 1, 60);
    // The copy that was found need not have a boss, so its last monster is made one.
    fight.boss = fight.monster.back();
    fight.boss->vo->isboss = true;
    fight.monster.front().position.x = 700;
  });
  const auto boss = field().GetBoss()->userdata;
  // This is a mark: if 77 is read after the return, the boss has kept his state and was not made
  // afresh.
  boss->hp = 77;
  while (!field().layer().find("door")) kill(*field().chars().GetCurrentMonsters().front());
  // Both numbers are taken before the door, since from then on field() and view() mean the battle
  // behind it.
  const int monsters = field().chars().GetCurrentMonsterNum();
  const double seconds = view().countdown().remaining().value();
  goThroughMysteryDoor();

  // A refused relive brings the window back, since there is no exit button here.
  kill(hero());
  play("server refuse copy.relive\ntap fhanniu\npass 0.2\ntap fhanniu\npass 0.2\nnot fhanniu");
  killMonsters();
  // Standing 20 points from the first resource is enough to pick it up, and the last line checks
  // that it still counts after the return.
  hero().setPosition(fightModel->GetResources().front().position - Point{0, 20});
  play("pass 0.1\nwait \"时间已到，退出随机副本\" 50\ntap \"确定\"\nwait hpline.exit\nread boss.shuzi = 77");
  EXPECT_EQ(field().chars().GetCurrentMonsterNum(), monsters);
  EXPECT_TRUE(field().GetBoss()->isVisible());
  // goThroughMysteryDoor lets 4.1 seconds pass before the hero steps through. Those count, but the
  // time spent behind the door does not.
  EXPECT_NEAR(view().countdown().remaining().value(), seconds - 4, 0.6);
  EXPECT_GT(fightModel->GetRequiredResource(), 0);
}

TEST_F(Dungeon, ARegionThatWasClearedBeforeTheMysteryCopyDoesNotLockAgain) {
  const auto [copy, sub] = where([](const auto& copy, int sub, const auto& map) {
    return sub == 1 && copy.GetSubTotal() > 1 && map.region.size() == 2 && map.monsterenter.empty();
  });
  fightModel->SetRandomCopyId(5011, 2);
  enter(copy, sub, [](FightData& fight) {
    for (auto& monster : fight.monster) monster.position.x = 700;
  });
  killMonsters();
  goThroughMysteryDoor();
  // This portal leads back out of the mystery copy, and the exit button tells that the hero has
  // returned. The next line but one asks for the position again, as that is another battle's
  // portal. Reaching sub-copy 2 shows that the region did not hold him.
  hero().setPosition(field().transport->getPosition());
  play("wait hpline.exit");
  hero().setPosition(field().transport->getPosition());
  play("gone joystick.attack 2\nwait subtip\nread subtip = 2");
}

TEST_F(Dungeon, RunningOutOfTimeLosesOrSurvivesByThePassMode) {
  for (const int mode : {2, 1}) {
    // With a limit of 3 seconds, nothing is said after 2.5, and the 0.6 that follow go past it.
    enter(1002, 1, [&](FightData& fight) { limitTime(fight, mode, 3); });
    play("pass 2.5\nnot \"时间已到\"");
    EXPECT_FALSE(isPortalOpen());
    play("pass 0.6");
    // Mode 1 loses and has a window to confirm. Mode 2 counts the time as survived and opens the
    // portal, so that battle is left by an event. Either way the server must hear of it once.
    if (mode == 1) {
      play("see \"时间已到，挑战失败，退出副本\"\ntap \"确定\"");
    } else {
      EXPECT_TRUE(isPortalOpen());
      notify(Event::EVENT_FIGHT_EXIT_DIRECTLY);
    }
    play("pass 3\nserver got 1 copy.quitCopy");
  }
}

TEST_F(Dungeon, TheSecondMinuteOfARewardCopyTakesNoCardsAway) {
  enter(4001, 1);
  fightModel->SetNormalLooted(3);
  // Seventy seconds lie in the second minute. A count worked out from the time alone must not
  // replace the three cards looted already.
  view().loot().earnByTime(70);
  EXPECT_EQ(fightModel->GetNormalLooted(), 3);
}

TEST_F(Dungeon, TheGiantSpendsTheEnergyAndEndsWithItsTime) {
  play("server set giant.energy=300\npass 0.1");
  enter(1016, 1);
  play("pass 0.5\ntap hpline.giant\npass 3\nnot hpline.giant\nserver got 1 giant.Transformers");
  EXPECT_TRUE(hero().isHeroChangeToGaint);
  EXPECT_EQ(giantModel->GetGiantEnergy(), 0);
  // Three seconds have gone by since the tap, so waiting for the full duration goes past the
  // giant's end.
  play("pass " + std::to_string(giantModel->duration()) + "\nserver got 1 giant.TransformersEnd");
  EXPECT_FALSE(hero().isHeroChangeToGaint);
}

TEST_F(Dungeon, ANewLoginEndsThePauseWithoutARequest) {
  enter(1002, 1);
  // Asking about startSubCopy here clears the count, so the 0 further down speaks only of what
  // came after the suspension.
  play("tap hpline.exit\npass 0.1\nserver got 1 copy.startSubCopy");
  EXPECT_TRUE(director->isPaused());
  notify(Event::EVENT_GLOBAL_SYSTEM_SUSPEND);
  EXPECT_FALSE(director->isPaused());
  play("pass 0.1\nserver got 0 copy.startSubCopy\nserver got 0 copy.quitCopy");
}

TEST_F(Dungeon, FourShakesAskForTheGiant) {
  play("server set giant.energy=300\npass 0.1");
  enter(1016, 1);
  // Four shakes, 0.3 seconds apart, do the same as a tap on hpline.giant.
  play("pass 0.5\nshake\npass 0.3\nshake\npass 0.3\nshake\npass 0.3\nshake\npass 3");
  EXPECT_TRUE(hero().isHeroChangeToGaint);
}

TEST_F(Dungeon, ABossWithAnOpeningCannotBeHurtUntilItsEnd) {
  enterWhereBossHasOpening();
  Character& boss = *field().GetBoss();
  EXPECT_FALSE(boss.isVisible());
  // Coming within 380 points of the boss sets off the opening, during which the controls are
  // hidden.
  hero().setPosition(boss.getPosition() + Point{-380, 50});
  play("wait boss.mingzi 1\nnot joystick.attack\nnot hpline.giant\nnot potion.button1");
  EXPECT_FALSE(boss.abilities[enableBeHurt]);
  play("pass 2.2\npicture dungeon-opening\nwait joystick.attack\nsee hpline.giant");
  EXPECT_TRUE(boss.isVisible());
  EXPECT_TRUE(boss.abilities[enableBeHurt]);
}

// A blow that was under way as the opening began, or a poison.
TEST_F(Dungeon, AHeroWhoFallsAndRelivesDuringAnOpeningFightsTheBoss) {
  // The hero falls once near the beginning of the opening and once well into it, as it lasts more
  // than two seconds.
  for (const std::string delay : {"0.1", "1.4"}) {
    enterWhereBossHasOpening();
    Character& boss = *field().GetBoss();
    // enter() has set ai_id to 0, so the boss gets the one from his own data back. Otherwise he
    // would have none to run after the opening.
    field().chars().AddAI(boss, Vo_Guaiwu_Class(boss.userdata->id, 1001).ai_id);
    hero().setPosition(boss.getPosition() + Point{-380, 50});
    play("wait boss.mingzi 1\npass " + delay);
    kill(hero());
    play("wait fhanniu\ntap fhanniu\nwait joystick.attack 3");
    EXPECT_TRUE(boss.abilities[enableBeHurt] && field().chars().GetIsRunAI()) << delay;
    notify(Event::EVENT_FIGHT_EXIT_DIRECTLY);
    play("wait copy1002");
  }
}

TEST_F(Dungeon, NobodyPausesForAHeroWhoLiesDead) {
  enter(1002, 1);
  kill(hero());
  // The exit is tapped in the moment between the death and its window. The question must not come
  // up, and the death window must still follow.
  play("tap hpline.exit\npass 0.1\nnot \"确定要退出副本?\"\nserver got 1 copy.overSubCopy\nwait fhanniu");
}

TEST_F(Dungeon, AFallenHeroWhoseCopyIsWonMayLeaveWithoutItsResult) {
  enter(1001, 2);
  kill(hero());
  killMonsters();
  play("server drop copy.onUpdateResult\nwait hpline.exit 15\ntap hpline.exit\ntap \"确定\"\nwait copy1002");
}

TEST_F(Dungeon, WhatWasSlainBeforeTheHeroFellLiesDown) {
  enter(1002, 1);
  // This pointer does not keep the monster alive, so it turns empty once the body has been
  // removed.
  const auto slain = field().GetMonsters().front();
  kill(*slain.lock());
  kill(hero());
  play("pass 4");
  EXPECT_FALSE(slain);
}

TEST_F(Dungeon, AGiantWhoComesAfterTheVictoryWakesNobody) {
  play("server set giant.energy=300\npass 0.1");
  enter(1001, 2);
  // The change begins half a second before the victory and ends after it, so it must not start the
  // monsters' AI again.
  play("pass 0.5\ntap hpline.giant\npass 0.5");
  killMonsters();
  play("pass 4");
  EXPECT_TRUE(hero().isHeroChangeToGaint && hero().passCopy);
  EXPECT_FALSE(field().chars().GetIsRunAI());
}

TEST_F(Dungeon, APotionThatWasDrunkBeforeThePortalStrengthensTheHeroBehindIt) {
  enter(1002, 1);
  killMonsters();
  hero().userdata->sp = 0;
  const auto potions = std::to_string(bagModel->GetMpNum() - 1);
  // The reply is held back for 6 seconds, so it reaches the hero only behind the portal, in a new
  // battle. The number of potions was worked out before the tap, one fewer than he had.
  play("server slow copy.OnUseMP 6\ntap potion.button1\npass 0.1");
  hero().setPosition(field().transport->getPosition());
  play(
      "gone joystick.attack 2\nwait joystick.attack\nread subtip = 2\nwait \"回复魔法100\"\nread "
      "potion.shuliang = " +
      potions);
  EXPECT_GT(hero().userdata->sp, 100);
}

TEST_F(Dungeon, NewsOfThePlayerNeitherHealsTheHeroNorTakesHisTalentsAway) {
  enter(1002, 1);
  const auto record = hero().userdata;
  record->RefreshTalent(500, 1);
  record->hp = record->maxhp / 2;
  // Read after RefreshTalent, so that losing the talent would show as a different attack.
  const double attack = record->normal_attack;
  play("server set role.energy=7\npass 0.1");
  // The bound leaves some room above the half that was set, while a refill to maxhp would break
  // it.
  EXPECT_LT(record->hp, record->maxhp * 0.6);
  EXPECT_EQ(record->normal_attack, attack);
}

TEST_F(Dungeon, TalentsActFromTheStartOrAtTheirMercenarysDeath) {
  constexpr int kAttack = 1, kStrength = 13;  // talent types
  const auto card = std::make_shared<Vo_YongbingXin_Class>(1001, 10, 1);
  const auto& table = data::mercenary_talent();
  card->talents = {0};
  for (const int type : {kAttack, kStrength})
    card->talents.push_back(std::ranges::find(table, type, &data::TalentRow::type)->id);
  const Vo_Juese_Class& before = roleModel->GetCurrentRole();
  // The role is copied, so that before stays as it was and can be compared with what the talents
  // do.
  const FightData fight{.role = std::make_shared<Vo_Juese_Class>(before), .mercenarys = {card}};

  const MercenaryTalents talents(fight);
  EXPECT_GT(fight.role->normal_attack, before.normal_attack);
  // The last words of anyone but the mercenary change nothing; only those of the card itself bring
  // the strength.
  talents.sayLastWords(before, *fight.role);
  EXPECT_EQ(fight.role->strength, before.strength);
  talents.sayLastWords(*card, *fight.role);
  EXPECT_GT(fight.role->strength, before.strength);
}

TEST_F(Dungeon, EveryRefusedSkillIsToldButNotOverTheVictory) {
  const auto [copy, sub] =
      where([](const auto& copy, int sub, const auto&) { return sub == copy.GetSubTotal(); });
  enter(copy, sub);
  // The second turn shows that the message is not given just once. The first has to vanish before,
  // or the wait would find the old one.
  for (int turn = 0; turn < 2; ++turn) {
    hero().userdata->sp = 0;
    play("tap joystick.skill1\nwait \"能量不足\" 0.5\npass 2.5\nnot \"能量不足\"");
  }
  killMonsters();
  if (Character* boss = field().GetBoss()) kill(*boss);
  // Without energy the skill would be refused again, so silence here is due to the victory.
  hero().userdata->sp = 0;
  play("wait passed\ntouch joystick.skill1\npass 0.2\nnot \"能量不足\"");
}

TEST_F(Dungeon, TheScreenWarnsBelowATenthOfTheHealth) {
  enter(1002, 1);
  // The last step brings the health back up, to show that the warning goes away again.
  for (const auto& [share, warns] : {std::pair{0.11, false}, {0.08, true}, {0.5, false}}) {
    hero().userdata->hp = hero().userdata->maxhp * share;
    play("pass 0.05");
    EXPECT_EQ(view().get<Node>("lowhealth")->isVisible(), warns) << share;
  }
}

TEST_F(Dungeon, TheMinimapCanBeSwitchedOffAndOn) {
  enter(1002, 1);
  const auto minimap = view().get<MiniMap>("fight_ditu");
  minimap->switch_mini_map();
  play("not fight_ditu.bg01");
  minimap->switch_mini_map();
  // After two switches the minimap is open as at first: bg01 is back, and anniu01 is not there.
  play("see fight_ditu.bg01\nnot fight_ditu.anniu01");
}

TEST_F(Dungeon, ALateReliveClosesTheWindowThatCameBack) {
  play("tap iconTranscriptBtn\nwait \"3/3\"\ntap tansuo\nwait joystick.attack");
  kill(hero());
  // The reply takes 12 seconds. The window stays away for 9, returns within the next 2, and must
  // close by itself when the reply arrives soon after.
  play("server slow copy.onRelive 12\ntap fhanniu\npass 9\nnot fhanniu\nwait fhanniu 2\ngone fhanniu 3");
  EXPECT_TRUE(field().isStarted());
  play(R"(server refuse copy.RandomResult
          wait "探索结束，奖励以实际到账为准" 60
          wait tansuo)");
}

TEST_F(Dungeon, AWinAfterTheHerosDeathClosesTheDeathWindow) {
  enter(1001, 2);
  kill(hero());
  play("wait fhanniu");
  // The monsters fall only once the death window is open, so the victory has to remove it.
  killMonsters();
  play("not fhanniu\nwait jieguo01.anniu01");
}

// Counts the node itself as well, so one without children gives 1.
int countNodes(const Node& node) {
  int count = 1;
  for (const auto& child : node.getChildren()) count += countNodes(*child);
  return count;
}

TEST_F(Dungeon, TwentyBattlesLeaveNothingBehind) {
  std::vector<std::tuple<int, std::size_t, std::size_t>> counts;  // nodes, timers, textures
  for (int battle = 0; battle < 21; ++battle) {
    // The same seed and energy for every battle make their counts comparable.
    play("seed 1\nserver set role.energy=100");
    enter(1001, 2);
    // These are weak, so that the test itself does not keep the battle alive. Both must have
    // expired once the hero is back on the map.
    const std::weak_ptr<Node> built = field().shared_from_this(), fighter = hero().shared();
    play("pass 0.1");
    // Draws in battles 0, 1, 10 and 20. The two that are compared, 1 and 20, must both be drawn,
    // or their textures would differ.
    if (battle % 10 == 0 || battle == 1) screen->picture();  // drawing loads the textures, and is slow
    counts.emplace_back(countNodes(*director->getRunningScene()), timers->count(), textures->count());
    killMonsters();
    play("tap jieguo01.anniu01\npass 4");
    EXPECT_TRUE(built.expired() && fighter.expired());
  }
  // Battle 0 is not compared, since what is loaded for the first time may stay. From battle 1 to
  // battle 20 nothing may be added.
  EXPECT_EQ(counts[1], counts.back());
}

}  // namespace
