/*
 * Runs the world map from entry to exit. The copy list's event starts open(), which may have to
 * pass the pack gate before EVENT_WORLDMAP_SHOW makes show() build the screen. Taps on that screen
 * come back through listenToScreen() to choose a copy, open the star rewards or leave. The screen
 * and the reward window are held weakly, so news handlers and guide probes test them before use.
 * The tapped copy and the new-copy flag are kept in worldmapModel, because the screen is rebuilt
 * by every show().
 */
#include "modules/shijieditu/shijieditu_c.h"

#include "config/build.h"
#include "config/events.h"
#include "config/sounds.h"
#include "config/zorder.h"
#include "isolated/callplatform.h"
#include "modules/cdtime/events.h"
#include "modules/fuben/fuben_m.h"
#include "modules/fuben/fuben_s.h"
#include "modules/jiesuo/events.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lueduo/events.h"
#include "modules/lueduo/lueduo_m.h"
#include "modules/meirirenwu/meirirenwu_m.h"
#include "modules/shijieditu/events.h"
#include "modules/shijieditu/interface/shijieditu_addresource.h"
#include "modules/shijieditu/interface/shijieditu_evaluatereward.h"
#include "modules/shijieditu/interface/shijieditupane.h"
#include "modules/shijieditu/shijieditu_m.h"
#include "modules/zhandou/events.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"
#include "util/sound.h"

namespace {

constexpr int kGateCopy = 1070;  // the first that needs the extra packs
constexpr int kMapOrder = 1;     // above the territory

// Without a gate, done(true) runs inside this call, before it returns. Callers must not count on
// code after the call running before done.
void passGateIf(bool needed, const std::function<void(bool)>& done) {
  if (needed && app->env != APP_DEVELOP) {
    passPackGate(done);
  } else {
    done(true);
  }
}

GuideCopyMap view() { return {worldmapModel->IsEliteView() ? "elite_copy" : "normal_copy"}; }

}  // namespace

WorldmapController::WorldmapController() : GuidedController("worldmapController2013-03-28") {
  on(Event::EVENT_COPY_ONGETLIST, [this] { open(); });
  on(Event::EVENT_WORLDMAP_SHOW, [this] {
    // show() creates the screen that the star effect runs on, so it comes first. The playing copy
    // is reset to 0 after the effect has been started.
    show();
    screen_->ShowRewardStarEffect();
    worldmapModel->SetPlayingCopy();  // its star flies once
  });
  on(Event::EVENT_WORLDMAP_EXIT, [this] { leaveWithScene(screen_); });
  listenToNews();
  answerProbes();
}

void WorldmapController::listenToNews() {
  on(Event::EVENT_COPY_COMPLETE, [this] {
    // Set before show(), which reads the flag to decide on PlayNewOpen(). With both numbers at
    // 1012 it becomes true; with a record of 1011 it becomes false.
    worldmapModel->SetNewCopyOpen(copyModel->GetRecordLevel() == copyModel->GetCopyLastId());
    if (screen_) show();  // the result came late, to the open map
  });
  on(Event::EVENT_CDTIME_COOLREWARD, [this] {
    if (screen_) screen_->refreshReward();
  });
  on(Event::EVENT_CDTIME_NEW_DAY, [this] {
    if (screen_) screen_->askForExplorations();
  });
  on(Event::EVENT_FUNC_OPEN(kStarRewardFunction), [this] {
    if (screen_) screen_->refreshStarBoxes();
  });
  on(Event::EVENT_COPY_ONSTARREWARD, [this](const pb::copy::OnShowStarReward& claims) {
    // The model takes the claims even when no window is open; the refreshes come after it.
    copyModel->SetStarRewardGet(claims);
    if (screen_) screen_->refreshStarBoxes();
    if (rewards_) rewards_->refresh();
  });
  on(Event::EVENT_COPY_ONGETSTARREWARD, [this](const CopyRetcode& reply) {
    // The code doubles as the id of the claimed reward: one that is a row of star_reward() marks
    // that row as claimed, and any other leaves the model as it is. tellClaim() gets the code
    // either way.
    if (data::star_reward().find(reply.retcode)) copyModel->SetStarRewardGet_one(reply.retcode);
    if (screen_) screen_->refreshStarBoxes();
    if (rewards_) rewards_->refresh();
    tellClaim(reply.retcode);
  });
}

void WorldmapController::answerProbes() {
  using namespace GEvent;
  onProbe(GEVENT_WORLD_MAP_COPY, [this](const GuideProbe& copy) {
    return screen_ ? screen_->locateCopy(copy.number()) : std::nullopt;
  });
  onProbe(GEVENT_WORLD_MAP_BACK, [this] { return screen_ ? screen_->find("exitBtn") : nullptr; });
  onProbe(GEVENT_WORLD_MAP_SWITCH_COPY_BTN,
          [this] { return screen_ ? screen_->getSwitchCopyBtn() : nullptr; });
  onProbe(GEVENT_WORLD_MAP_START, [this](const GuideProbe& chapter) {
    return screen_ ? screen_->starBox(chapter.number()) : nullptr;
  });
  onProbe(GEVENT_COPY_EVALUATE_RESOURCE, [this] { return rewards_ ? rewards_->row(2) : nullptr; });
  onProbe(GEVENT_COPY_EVALUATE_REWARD, [this](const GuideProbe& tier) {
    // A number of 0 or less is taken as row 1, while 3 stays row 3.
    const auto row = rewards_ ? rewards_->row(std::max(1, tier.number())) : nullptr;
    return row ? row->find("anniu01") : nullptr;
  });
  onProbe(GEVENT_COPY_EVALUATE_BACK, [this] { return rewards_ ? rewards_->GetCloseBtn() : nullptr; });
}

void WorldmapController::open() {
  callPlatform->CallPlatformEvent("jinrufuben");
  // The gate applies here from the time copy 1070 is open; before that the player enters without
  // it.
  passGateIf(copyModel->IsCopyOpen(kGateCopy), [this](bool passed) {
    if (passed) {
      notify(Event::EVENT_WORLDMAP_SHOW);
    } else {
      leave();
    }
  });
}

void WorldmapController::show() {
  // A late battle result calls this while a map is open, so the old screen is removed before
  // screen_ points to the new one.
  hide();
  resourceProxy->LoadResourceByModule("shijieditu");
  resourceProxy->LoadResourceByModule("tongyong");
  manorModel->SetIsWorldMapState(true);
  screen_ = openWindow<WorldmapScreen>(kMapOrder, copyModel->GetRecordLevel() + 1);
  listenToScreen();

  // Read out and cleared at once, so that a later show() does not play the opening again for the
  // same win.
  const bool isFirstWin = copyModel->GetPalyAni();
  copyModel->SetPalyAni(false);
  if (worldmapModel->GetNewCopyOpen() && isFirstWin && !gameQueries->isGuiding()) screen_->PlayNewOpen();
  if (const auto copy = taskModel->GetCopyId()) screen_->CreateTaskCopy(*copy);
  sound->playMusic(BACKGROUND_MUSIC_MANOR);

  notify(Event::EVENT_FUNC_CHECK_TIMING, {"worldmap"});
  notify(Event::EVENT_GLOBAL_MAIN_MENU_HIDE, {.manor = true});
  reportGuide(GEvent::GEVENT_ENTER_WORLD_MAP, view());
  reportGuide(GEvent::GEVENT_OPEN_VIEW, {"OP_GEVENT_MAIN_COPY"});
  copyService->ShowStarReward();
  copyService->EnterCopy();
}

// The listeners belong to one screen object, so show() calls this again for every screen it opens.
void WorldmapController::listenToScreen() {
  screen_->AddListener(this, Event::EVENT_CLICK, [this](const CopyClick& copy) { choose(copy.id); });
  screen_->AddListener(this, Event::EVENT_WORLDMAP_STARBOX,
                       [this](const StarBoxTap& box) { openStarRewards(box.chapter); });
  screen_->AddListener(this, Event::EVENT_WORLDMAP_LEAVE, [this] { leave(); });
  screen_->AddListener(this, Event::EVENT_WORLDMAP_SLIDEMAP, [] { notify(GEvent::GEVENT_SLIDE); });
  screen_->AddListener(this, Event::EVENT_EXPLORE_FIGHT_ENTER,
                       [] { notify(Event::EVENT_EXPLORE_FIGHT_ENTER); });
  screen_->AddListener(this, Event::EVENT_WORLDMAP_SWITCH_COPY, [] {
    // view() is asked when the event arrives, so it reports the view that worldmapModel holds at
    // that moment.
    reportGuide(GEvent::GEVENT_SWITCH_COPY_MAP, view());
    reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_WORLD_MAP_SWITCH_COPY"});
  });
}

void WorldmapController::choose(int copy) {
  passGateIf(copy == kGateCopy, [this, copy](bool passed) {
    // The map may have gone by the time the gate answers, so passing it is not enough.
    if (!passed || !screen_) return;
    worldmapModel->SetPlayingCopy(copy);
    notify(Event::EVENT_COPY_CHOOSEPANE_SHOW, {copy});
    screen_->DeleteAni();
    // Once a copy is chosen, the next show() plays no opening unless another win sets the flag
    // again.
    worldmapModel->SetNewCopyOpen(false);
  });
}

void WorldmapController::openStarRewards(int chapter) {
  resourceProxy->LoadResourceByModule("evaluatereward");
  rewards_ = openWindow<StarRewardWindow>(ZORDER_MAIN_SHOP, chapter);
  // rewards_ already points to the window here, so the handler of the reply can refresh it.
  if (copyModel->GetReward_ID(chapter).empty()) copyService->ShowStarReward();  // its reply was lost
  if (chapter == 1) reportGuide(GEvent::GEVENT_OPEN_VIEW, {"OP_GEVENT_WORLD_MAP_START1"});
}

void WorldmapController::hide() {
  if (screen_) screen_->removeFromParent();
}

// Takes back what show() set: the manor's map state, the hidden main menu and the entered copy. It
// also runs from open() when the gate is not passed, with no new screen created; hide() allows for
// that.
void WorldmapController::leave() {
  sound->playEffect(SOUND_EXIT_GAME);
  manorModel->SetIsWorldMapState(false);  // or the main screen would stay hidden
  worldmapModel->SetPlayingCopy();
  worldmapModel->SetNewCopyOpen(false);
  hide();
  closeWindow(Event::EVENT_COPY_HIDE);
  notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
  plunderModel->CheckPlunderRemain();
  notify(Event::EVENT_PLUNDER_CHECKINGREMAIN_SHOW);  // a raid that goes on, or else what waits behind it
  reportGuide(GEvent::GEVENT_CLOSE, {"OP_GEVENT_WORLD_MAP_BACK"});
  copyService->ExitCopy();
}
