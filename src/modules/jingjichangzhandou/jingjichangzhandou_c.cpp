/*
 * Runs an arena fight from the request to the result. It builds the fight from copies of both
 * heroes, loads the resources, changes to the fight scene and opens the battle there. While
 * active_ is set, two global settings differ from normal: the sub-copy mark and the response to
 * the back button. leave() restores both, whether the fight ended or was broken off. Sparring
 * takes a shorter way that touches neither.
 */
#include "modules/jingjichangzhandou/jingjichangzhandou_c.h"

#include "config/events.h"
#include "modules/jingjichang/events.h"
#include "modules/jingjichangzhandou/events.h"
#include "modules/jingjichangzhandou/interface/jingjichangzhandoupane.h"
#include "modules/juese/juese_m.h"
#include "modules/zhandou/shared/fightbuilders.h"
#include "proxy/loader.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"
#include "proxy/sensorproxy.h"

namespace {

constexpr double kHpFactor = 4, kSparringHpFactor = 8;

FightData fightAgainst(const Vo_Juese_Class& enemy, double hpFactor) {
  FightData fight = meta::GetArenaData();
  fight.role = arenaFighter(roleModel->GetCurrentRole(), hpFactor);
  fight.enemy = arenaFighter(enemy, hpFactor);
  return fight;
}

void loadResources(const FightData& fight) {
  loader::LoadBattlefield(fight.cast());
  loader::LoadJoystick();
  resourceProxy->LoadResourceByModule("jingjichangzhandou");
  resourceProxy->LoadResourceByModule("tongyong");
}

}  // namespace

ArenaController::ArenaController() : BaseController("arenaController") {
  on(Event::EVENT_ARENA_FIGHT_ENTER, [this](const ArenaFight& fight) {
    // Without an enemy the request is dropped before anything is loaded.
    if (fight.enemy) enter(*fight.enemy);
  });
  on(Event::EVENT_ARENA_FIGHT_ENTER_DIRECTLY, [this] { spar(); });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] {
    // While the scene still loads there is no battle to remove, but leave() is needed all the
    // same.
    if (screen_) screen_->removeFromParent();
    leave();
  });
}

void ArenaController::enter(const Vo_Juese_Class& enemy) {
  const FightData fight = fightAgainst(enemy, kHpFactor);
  resourceProxy->SetIsSubCopy(true);
  resourceProxy->LoadStart();
  loadResources(fight);
  // Holds its own copy of the fight, since enter() may have returned by the time the scene calls
  // this.
  const auto begin = [this, fight] {
    if (!active_) return;  // suspended while it loaded
    screen_ = openWindow<ArenaBattle>(0, fight, [this](bool won) { end(won); });
    sensorProxy->SetIsResponseBackClicked(false);
  };
  sceneProxy->ReplaceScene(
      {.initScene = [] { return sceneProxy->CreateScene(SCENE_NAME_FIGHT); }, .onInitView = begin});
  // begin gives up while this is false, so it has to run after this line.
  active_ = true;
  sceneProxy->AddChangingEndFunc([this] { leave(); });
}

void ArenaController::spar() {
  const FightData fight = fightAgainst(roleModel->GetCurrentRole(), kSparringHpFactor);
  // The enemy is a copy of the player's record, so the new name does not reach the player's own
  // hero.
  fight.enemy->nick = say("陪练");
  const auto scene = sceneProxy->RunWithScene(SCENE_NAME_FIGHT);
  loadResources(fight);
  // Without a callback no death ends the fight. active_ stays false as well, so leave() has
  // nothing to restore.
  const auto screen = std::make_shared<ArenaBattle>(fight, nullptr);
  scene->addChild(screen);
  screen_ = screen;
}

void ArenaController::end(bool won) {
  // Comes first, so that listeners to the result already find the normal settings.
  leave();
  notify(Event::EVENT_COLISEUM_BACKFROM_ARENA, {.win = won ? 1 : 0});
}

void ArenaController::leave() {
  // Several paths lead here for the same fight; only the first finds the flag set, and the others
  // change nothing.
  if (!std::exchange(active_, false)) return;
  resourceProxy->SetIsSubCopy(false);
  sensorProxy->SetIsResponseBackClicked(true);
}
