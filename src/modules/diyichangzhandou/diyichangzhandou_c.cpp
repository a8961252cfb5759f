/*
 * Leads the player through the parts of the first battle and out to the main screen.
 * EnterSubCopy() loads a part and has its scene built, and InitCopy() fills that scene with the
 * pane, the lessons and, if there is one, the boss fight. Deaths reported by the field then lead
 * through CheckFinish() to a portal into the next part or to the end. The scene owns these objects
 * and the controller holds them weakly, so callbacks look them up again each time they run.
 */
#include "modules/diyichangzhandou/diyichangzhandou_c.h"

#include "battle/battlefield.h"
#include "battle/character.h"
#include "config/events.h"
#include "engine/clock.h"
#include "modules/diyichangzhandou/bossfight.h"
#include "modules/diyichangzhandou/diyichangzhandou_m.h"
#include "modules/diyichangzhandou/events.h"
#include "modules/diyichangzhandou/interface/diyichangzhandoupane.h"
#include "modules/diyichangzhandou/lessons.h"
#include "modules/juese/juese_m.h"
#include "modules/zhandou/shared/fightbuilders.h"
#include "modules/zhanghao/events.h"
#include "proxy/lhelper.h"
#include "proxy/loader.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"

namespace {

constexpr int kFirstBattle = 7001;  // a copy
constexpr double kSecondsAfterVictory = 3;

}  // namespace

NewbieController::NewbieController() : BaseController("newbieController2015-05-22") {
  on(Event::EVENT_NEWBIE_FIGHT_ENTER, [this] {
    entered_ = true;
    EnterSubCopy(meta::GetNewbieData(Vo_Fuben_Class(kFirstBattle), 1));
  });
  on(Event::EVENT_NEWBIE_FIGHT_ENTER_DIRECTLY, [this](const FightData& fight) {
    FirstBattlePane::load(fight);
    InitCopy(fight, *sceneProxy->RunWithScene(SCENE_NAME_FIGHT));
  });
  on(Event::EVENT_NEWBIE_FIGHT_EXIT_DIRECTLY, [this] { ExitFirstBattle(); });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] {
    resourceProxy->SetIsSubCopy(false);
    LeaveFightScene();
  });
}

// The handler captures this controller, so it must not outlive it.
NewbieController::~NewbieController() { sensorProxy->UnRegisterAccelerateHandler(shakeHandler_); }

void NewbieController::EnterSubCopy(const FightData& fight) {
  // Set first, because CheckFinish() and GoNextSubCopy() later judge by it which part is being
  // played.
  newbieModel->SetCurrentCopy(fight.copyvo, fight.map.copy_sub_id);
  resourceProxy->LoadStart();
  FirstBattlePane::load(fight);
  // The fight is copied into the builder, which may run after this call has returned.
  const auto build = [this, fight] {
    auto scene = sceneProxy->CreateScene(SCENE_NAME_FIGHT);
    InitCopy(fight, *scene);
    return scene;
  };
  sceneProxy->ReplaceScene({.initScene = build});
  sceneProxy->AddChangingEndFunc([this] { LeaveFightScene(); });
}

void NewbieController::InitCopy(const FightData& fight, Scene& scene) {
  const auto pane = std::make_shared<FirstBattlePane>(fight);
  scene.addChild(pane);
  pane_ = pane;
  cleared_ = false;
  wavesToCome_ = 0;
  // Shaking, the button and the field's event all end here. In a part without a boss they do
  // nothing.
  const auto changeToGiant = [this] {
    if (boss_) boss_->changeToGiant();
  };
  // InitCopy() runs for every part, but one registration is enough: the handler reads boss_ when
  // it is called and so serves later parts too.
  if (shakeHandler_ == 0) {
    shakeHandler_ = sensorProxy->RegisterAccelerateHandler([this, changeToGiant] {
      if (shakes_.shake(gameClock->milliseconds())) changeToGiant();
    });
  }

  Battlefield& field = pane->field();
  field.AddListener(this, Event::EVENT_CHARACTER_DIE,
                    [this](const CharacterDeath& death) { onDeath(death); });
  field.AddListener(this, Event::EVENT_CHARACTER_PRESENT, [this](const MonsterWave& wave) {
    // Stored before the wave is set up, so that onDeath() does not take a death between two waves
    // for the last one.
    wavesToCome_ = wave.remain_present_monster_num;
    for (const PlacedMonster& monster : wave.monsters) loader::LoadUnit(*monster.vo);
    wave.init(wave.monsters);
  });
  field.AddListener(this, Event::EVENT_CHARACTER_CHANGE_TO_GAINT, changeToGiant);
  pane->hud().AddListener([this] { askToLeave(); }, changeToGiant);

  if (field.GetBoss()) {
    const auto boss = std::make_shared<BossFight>(*pane, [this] { ExitFirstBattle(); });
    pane->addChild(boss);
    boss_ = boss;
  }
  // No death would ever open the portal of a part that starts without monsters.
  if (field.chars().GetCurrentMonsterNum() == 0) openPortal();
  const auto lessons = std::make_shared<Lessons>(*pane);
  pane->addChild(lessons);
  lessons_ = lessons;
  // The dialogues belong on this scene, which is not the current one yet.
  field.after(0, [this, first = fight.map.copy_sub_id == 1] {
    if (first) {
      lessons_->teachMoving();
    } else {
      lessons_->teachFighting();
    }
  });
}

void NewbieController::onDeath(const CharacterDeath& death) {
  // The hero is known by address, since his character carries the role object itself. His death
  // ends the battle just as a victory does.
  if (death.target->userdata.get() == &roleModel->GetCurrentRole()) return ExitFirstBattle();
  if (death.target->c_type != TYPE_CHARACTER_MONSTER) return;
  Battlefield& field = pane_->field();
  // The dying monster is included in the number, so the last one sees 1, not 0. With 1 left and a
  // wave still to come, the part goes on.
  const bool isLast = field.chars().GetCurrentMonsterNum() <= 1 && wavesToCome_ == 0;  // it still counts
  // The boss's death finishes the part even if other monsters are alive.
  if (isLast || death.target == field.GetBoss()) CheckFinish();
}

void NewbieController::CheckFinish() {
  // The boss and the last monster can both get here, and a second call must not open another
  // portal or start another timer.
  if (cleared_) return;
  if (!newbieModel->HasFinishedAllSubCopy()) return openPortal();
  cleared_ = true;
  Battlefield& field = pane_->field();
  // Nothing should attack the hero during the three seconds before the exit.
  field.chars().SetIsRunAI(false);
  field.GetHero()->passCopy = true;
  field.after(kSecondsAfterVictory, [this] { ExitFirstBattle(); });
}

void NewbieController::openPortal() {
  // Set here as well, because InitCopy() opens the portal without passing through CheckFinish().
  cleared_ = true;
  pane_->ShowTransport();
  pane_->field().every(0, [this] {
    if (!pane_->IsOnTransport()) return false;
    GoNextSubCopy();
    // Returning true ends the polling, so the next part is entered once.
    return true;
  });
}

void NewbieController::GoNextSubCopy() {
  const auto& copy = newbieModel->GetCurrentCopy();
  if (!copy) return ExitFirstBattle();
  resourceProxy->SetIsSubCopy(true);
  EnterSubCopy(meta::GetNewbieData(*copy, newbieModel->GetNextCopySubId()));
}

void NewbieController::askToLeave() {
  // The director stands still while the question is open, so winClose has to set it going again.
  director->pause();
  lhelper::ask({.tag = 1,
                .str = say("确定要退出副本？"),
                .func1 = [this] { ExitFirstBattle(); },
                .winClose = [] { director->resume(); }});
}

// May be called several times, since more than one event ends the battle; only the first call counts.
void NewbieController::ExitFirstBattle() {
  if (!std::exchange(entered_, false)) return;
  LeaveFightScene();
  resourceProxy->SetIsSubCopy(false);
  roleModel->GetCurrentRole().RestoreHpSp();
  notify(Event::EVENT_MODULE_ENTER_MAIN);
}

void NewbieController::LeaveFightScene() {
  // The lessons and the boss fight are children of the pane, so they must finish before it is
  // taken away. Each pointer is tested because a part may have no boss and the scene may already
  // be gone.
  if (lessons_) lessons_->end();
  if (boss_) boss_->end();
  if (pane_) pane_->hide();
}
