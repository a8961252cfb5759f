/*
 * Runs a copy's fights from entry to exit. Events come in, a scene is built around a BattleView,
 * and that view's own events lead to pausing, death or leaving. The current run is held in run_,
 * whose isOn tells a late scene build whether the fight is still wanted. Leaving tells the server
 * first and then goes through abandon, which clears the view, the fight's data and the run.
 */
#include "modules/zhandou/zhandou_c.h"

#include "config/rules.h"
#include "config/sounds.h"
#include "config/zorder.h"
#include "engine/clock.h"
#include "modules/fuben/fuben_m.h"
#include "modules/fuben/fuben_s.h"
#include "modules/jiesuan/events.h"
#include "modules/juese/events.h"
#include "modules/juese/juese_m.h"
#include "modules/xitong/events.h"
#include "modules/zhandou/events.h"
#include "modules/zhandou/interface/battleview.h"
#include "modules/zhandou/interface/deathwindow.h"
#include "modules/zhandou/interface/exitwindow.h"
#include "modules/zhandou/zhandou_m.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"
#include "proxy/sensorproxy.h"
#include "util/sound.h"

namespace {

constexpr double kGuideDelay = 0.3;  // seconds

// They could not fade during a pause, and would lie over its window.
void removeToasts() {
  // Loops over a copy of the list, since removing a child changes the original.
  for (const auto& child : std::vector(sceneProxy->GetCurrentScene()->getChildren())) {
    if (child->getZ() == TAG_MUM_LOADING) child->removeFromParent();
  }
}

}  // namespace

FightController::FightController() : GuidedController("fightController2014-11-01") {
  on(Event::EVENT_FIGHT_ENTER, [this](const FightData& fight) { enterCopy(fight); });
  on(Event::EVENT_FIGHT_ENTER_DIRECTLY, [this](const FightData& fight) { enterDirectly(fight); });
  on(Event::EVENT_FIGHT_EXIT_DIRECTLY, [this] { leave_copy(); });
  on(Event::EVENT_FIGHT_RELIVE, [this] { relive_hero(); });
  on(Event::EVENT_EXPLORE_FIGHT_ENTER, [this] { askForExplore(); });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] { abandon(); });
  on(Event::EVENT_SYSTEM_LEAVE_SCREEN, [this] { onLeaveScreen(); });
  on(Event::EVENT_SETTLEMENT_SHOW, [this](const pb::copy::onUpdateResult&) {
    if (!exitWindow_ || !fightModel->awaitsResult) return;
    exitWindow_->removeFromParent();  // the result came after all, and leads out itself
    // Undoes the pause under which the exit window was opened.
    director->resume();
  });
  on(Event::EVENT_ROLE_DATA_CHANGE, [this] {
    if (deathLayer_) deathLayer_->showDiamonds();  // he may buy some for the relive
  });

  // The guide may ask for these while no death window is open, hence the null answers.
  onProbe(GEvent::GEVENT_COPY_ZHANLI_BACK,
          [this] { return deathLayer_ ? deathLayer_->GetGuideExitBtn() : nullptr; });
  onProbe(GEvent::GEVENT_COPY_ZHANLI_BTN,
          [this] { return deathLayer_ ? deathLayer_->find("zhanli") : nullptr; });
  onProbe(GEvent::GEVENT_COPY_EXIT_COPY,
          [this] { return deathLayer_ ? deathLayer_->find("tuichu") : nullptr; });
}

void FightController::enterCopy(const FightData& fight) {
  notify(Event::EVENT_SETTLEMENT_REMARK);
  notify(Event::EVENT_COPY_TO_FIGHT);
  // Assigning a whole new run drops what the last one left, such as a visited mystery or an
  // interrupted fight.
  run_ = {.isOn = true, .relives = kRelives, .talents = MercenaryTalents(fight)};
  enter_sub_copy(fight, [this] {
    view_->field().after(kGuideDelay,
                         [] { reportGuide(GEvent::GEVENT_OPEN_VIEW, {"OP_GEVENT_COPY_FIGHT_BTN"}); });
  });
  reportGuide(GEvent::GEVENT_PRE_LOAD_RESOUCE);
}

void FightController::enterDirectly(const FightData& fight) {
  clean_up();
  run_ = {.isOn = true, .relives = kRelives};
  fightModel->SetCurrentCopy(fight.copyvo.value(), fight.map.copy_sub_id);
  BattleView::load(fight);
  InitCopy(*sceneProxy->RunWithScene(SCENE_NAME_FIGHT), fight);
  beginSubCopy();
}

void FightController::enter_sub_copy(FightData fight, const std::function<void()>& onBuilt) {
  // The random copy exists only in its own sub copy, and only until it has been visited.
  fight.isExistRandomCopy = fightModel->GetRandomCopySubId() == fight.map.copy_sub_id && !run_.mysteryVisited;
  changeScene(fight, Mode::dungeon, [this, onBuilt] {
    // The server hears of the start only once the scene is built, just before beginSubCopy starts
    // the countdown.
    copyService->startSubCopy(fightModel->GetCurrentCopy().copy_id);
    beginSubCopy();
    if (onBuilt) onBuilt();
  });
}

void FightController::changeScene(const FightData& fight, Mode mode, const std::function<void()>& onBuilt) {
  run_.mode = mode;
  fightModel->SetCurrentCopy(fight.copyvo.value(), fight.map.copy_sub_id);
  resourceProxy->LoadStart();
  BattleView::load(fight);
  // May run after this call has returned, so it holds its own copies of the fight and the
  // callback.
  const auto build = [this, fight, onBuilt] {
    auto scene = sceneProxy->CreateScene(SCENE_NAME_FIGHT);
    if (!run_.isOn) return scene;  // suspended while it loaded
    InitCopy(*scene, fight);
    onBuilt();
    return scene;
  };
  sceneProxy->ReplaceScene(
      {.initScene = build, .onInitView = [this] { sensorProxy->SetIsResponseBackClicked(!run_.isOn); }});
}

void FightController::InitCopy(Node& scene, const FightData& fight) {
  const auto view = std::make_shared<BattleView>(fight);
  scene.addChild(view);
  view_ = view;
  view->AddListener(this, Event::EVENT_FIGHT_EXIT, [this] { pause(); });
  view->field().AddListener(this, Event::EVENT_CHARACTER_DIE,
                            [this](const CharacterDeath& death) { onDeath(*death.target); });
  view->field().AddListener(this, Event::EVENT_CHARACTER_COMBO,
                            [](const CharacterCombo& combo) { notify(Event::EVENT_CHARACTER_COMBO, combo); });
}

void FightController::beginSubCopy() {
  const Vo_Fuben_Class& copy = fightModel->GetCurrentCopy();
  const int sub = fightModel->GetCurrentCopySubId();
  // Taken out of the run, so that a return is used once and the next sub copy starts fresh.
  const auto returned = std::exchange(run_.interrupted, {});

  view_->AddSubTip(sub, copy.GetSubTotal());
  view_->holdBoss(/*isRevealed=*/returned.has_value());
  view_->watchRegion();
  if (copy.IsTimeLimitedMode(sub)) {
    const double whole = copy.GetTimeLength(sub);
    // A copy of 180 seconds interrupted with 75 left goes on from 75; a return without a stored
    // time gets the whole 180.
    view_->countdown().start(returned ? returned->seconds.value_or(whole) : whole, [this] { onTimeUp(); });
  }
  // With monsters on the field, or in a reward map, nothing more is needed here. An empty field is
  // checked for a pass after a return, while on a first visit the portal opens at once.
  if (view_->field().chars().GetCurrentMonsterNum() > 0 || copy.row->copy_type == TYPE_MAP_REWARD) return;
  if (returned) {
    check_copy_pass();
  } else {
    openPortal();
  }
}

// The copy is resumed also after the player has confirmed: the server expects the requests in that order. For
// the server a fight whose hero lies dead stands still already.
void FightController::pause() {
  // A second window is refused, and so is a pause with a dead hero, unless the run is over.
  if (exitWindow_ || (view_->isHeroDead() && !run_.isOver)) return;
  removeToasts();
  director->pause();
  sound->stopMusic();
  copyService->overSubCopy(copyModel->GetCurCopyId());
  const auto resume = [this, since = gameClock->milliseconds()] {
    director->resume();
    // The clock runs on under the window, so the time spent there is handed to the cooldowns: 5
    // seconds of pause pass on 5000.
    if (view_) view_->passCooldowns(gameClock->milliseconds() - since);
    sound->playMusic(BACKGROUND_MUSIC_FIGHTING);
    copyService->startSubCopy(copyModel->GetCurCopyId());
  };
  exitWindow_ = openWindow<ExitWindow>(
      ZORDER_NOTICE, ExitWindow::Opening{fightModel->GetCurrentCopy(), [this] { leave_copy(); }, resume});
}

// The server's clock would run on, and cost the star for a quick win.
void FightController::onLeaveScreen() {
  if (!view_ || run_.mode != Mode::dungeon) return;
  if (run_.isOver) {
    copyService->overSubCopy(copyModel->GetCurCopyId());  // it is won, but not reported yet
  } else {
    pause();
  }
}

void FightController::leave_copy() {
  // Keeps a second call from quitting twice, as abandon ends the run.
  if (!run_.isOn) return;
  copyService->quitCopy();
  abandon();
  roleModel->GetCurrentRole().RestoreHpSp();
  roleModel->Refresh();
  notify(Event::EVENT_GLOBAL_MAIN_SCENE_GOTO_WORDMAP);
  notify(Event::EVENT_FIGHT_COPY_END);
  reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_COPY_EXIT_COPY"});
}

// Gives up the run without telling the server, and does nothing when none is on.
void FightController::abandon() {
  if (!run_.isOn) return;
  if (exitWindow_) exitWindow_->removeFromParent();
  // The exit window may have paused the game, which would otherwise stay frozen after the window
  // is gone.
  director->resume();
  sensorProxy->SetIsResponseBackClicked(true);
  clean_up();
  // Turns isOn off, so that a scene still loading is built without a fight.
  run_ = {};
  fightModel->awaitsResult = false;
  fightModel->ClearLootData();
  resourceProxy->SetIsSubCopy(false);
}

// Drops the view and the fight's data but leaves run_ alone; the callers replace that themselves.
void FightController::clean_up() {
  if (view_) view_->hide();
  view_ = nullptr;
  deathLayer_ = nullptr;
  fightModel->ClearData();
}
