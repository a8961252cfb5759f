/*
 * Connects the territory's map with the game's events, its model and its service. The constructor
 * registers the listeners; after that, events and two timers drive everything. show() opens a new
 * map and starts the one-second loop if it isn't running. The loop passes finished work from the
 * model to the server, then refreshes the visible map and the open window. The other timer runs
 * every frame and feeds elapsed seconds to the plunder model. Both callbacks use the controller,
 * so the destructor has to stop them.
 */
#include "modules/lingdi/lingdi_c.h"

#include "config/events.h"
#include "config/opcode.h"
#include "engine/clock.h"
#include "modules/cdtime/events.h"
#include "modules/jiesuo/events.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lingdi/lingdi_s.h"
#include "modules/lueduo/events.h"
#include "modules/lueduo/lueduo_m.h"
#include "modules/yindao/events.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "proxy/popupmanager.h"
#include "proxy/uimanager.h"

namespace {

constexpr float kGainRise = 80;  // points above the usual toast

// How the server answers when a mine is collected.
struct Gather {
  Manor mine;
  zarn::Event<zarn::OpcodeResult> answered;
  zarn::Event<std::int64_t> gained;
  const char* word;
  Msg toast;
};

constexpr Gather kGathers[] = {
    {Manor::GoldMiner, opcode::MANOR_GATHER_SILVER, Event::EVENT_MANOR_ONGATHERSILVER, "金币", MSG_SILVER},
    {Manor::JewelMiner, opcode::MANOR_GATHER_JEWEL, Event::EVENT_MANOR_ONGATHERJEWEL, "圣石", MSG_JEWEL},
    {Manor::ElementMiner, opcode::MANOR_GATHER_ELEMENT, Event::EVENT_MANOR_ONGATHERELEM, "精华", MSG_ELEM},
};

}  // namespace

ManorController::ManorController() : GuidedController("manorController2013-02-01") {
  listenToMainScreen();
  listenToServer();
  listenToUnlocks();
  listenToWindows();
  answerProbes();
}

ManorController::~ManorController() { stopCdSystem(); }

void ManorController::listenToMainScreen() {
  on(Event::EVENT_MODULE_TO_MANOR_DOOR, [] {
    // Passes once until the model's state is cleared. A first player skips the account event but
    // is still marked as entered.
    if (manorModel->GetIsInitManor()) return;
    if (!accountModel->GetIsFirstPlayer()) notify(Event::EVENT_ACCOUNT_TO_MAIN);
    manorModel->SetIsInitManor(true);
  });
  on(Event::EVENT_MANOR_SHOW, [this] { show(); });
  on(Event::EVENT_MANOR_HIDE, [this] { hide(); });
  on(Event::EVENT_MANOR_RESHOW, [this] { reshow(); });
  on(Event::EVENT_MANOR_REFLESH, [this] { refreshImg(); });
  on(Event::EVENT_MANOR_SCALE, [this] {
    if (scene_) scene_->scaleLayer();
  });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] {
    stopCdSystem();
    manorService->forgetGather();
    if (window_) window_->CloseFrame();
  });
}

void ManorController::listenToServer() {
  for (const Gather& gather : kGathers) {
    // Capturing `gather` by reference works because kGathers has static storage and outlives the
    // listeners.
    on(gather.answered, [&gather] {  // also if it was refused
      manorService->gatherAnswered(gather.mine);
      // collect() has emptied the mine already, but ticks may have added to its store while the
      // answer was on its way.
      manorModel->emptyMine(gather.mine);
      notify(Event::EVENT_ROLE_NTF_INFO);
    });
    on(gather.gained, [&gather](std::int64_t amount) {
      uiManager->CreateMsg({.text = zarn::format("%s + %d", say(gather.word), amount),
                            .kind = gather.toast,
                            .up = kGainRise,
                            .sound = 0});  // the tap on the mine had it
    });
  }
  on(opcode::MANOR_UPGRADE_CANCEL, [] { notify(GEvent::GEVENT_ENTER_MANOR); });
  on(opcode::MANOR_QUICKENUPGRADE, [](const auto&, std::string_view kind) {
    // Only a success is reported to the tutorial, whereas the event below follows every answer
    // while the player is in the territory.
    if (kind == "success") reportGuide(GEvent::GEVENT_OPEN_VIEW, {"OP_GEVENT_MANOR_UPGRADE_COMPLETE_SURE"});
    if (manorModel->GetIsInManor()) notify(GEvent::GEVENT_ENTER_MANOR);
  });
  on(Event::EVENT_MANOR_START_PLUNDERED_CD, [this] {
    // A restart cancels the running countdown first, or two of them would count the same seconds.
    timers->cancel(plundered_);
    // The closure owns `passed`, hence `mutable`: it carries its count from frame to frame, and
    // frames that yield 0 are skipped.
    plundered_ = timers->everyFrame([this, passed = PassedSeconds()](double) mutable {
      if (const int seconds = passed.take()) plunderCDSysetm(seconds);
    });
  });
}

// A building that opens during play stays hidden until its animation has run.
void ManorController::listenToUnlocks() {
  for (const ManorNames& names : kManors) {
    on(Event::EVENT_FUNC_OPEN(names.function), [this, &names](const FuncOpen& open) {
      if (scene_ && !open.cant) scene_->reveal(names.building);
    });
  }
  on(Event::EVENT_FUNC_UNLOCK_ANI, [this](const FuncGroup& group) {
    // The event names a group of functions. Those that belong to no building in kManors match
    // nothing here.
    for (const int function : funcModel->GetFuncs(group.func))
      for (const ManorNames& names : kManors)
        if (scene_ && names.function == function) scene_->playUnlock(names.building);
  });
}

void ManorController::show() {
  // The old map has to go before scene_ is overwritten, or it would stay in the tree with nothing
  // here pointing to it.
  hide();
  if (scene_) scene_->removeFromParent();
  scene_ = openWindow<ManorScene>(0);
  scene_->AddListener(this, Event::EVENT_MANOR_CLICK, [this](const ManorChoice& choice) { choose(choice); });
  scene_->AddListener(this, Event::EVENT_MINER_COLEECT, [this](Manor mine) { collect(mine); });
  scene_->AddListener(this, Event::EVENT_MANOR_PANE_CLICK, [](Manor building) { reportPopup(building); });
  scene_->AddListener(this, Event::EVENT_MANOR_GUIDE_SLIDE, [] { reportGuide(GEvent::GEVENT_SLIDE); });
  scene_->AddListener(this, Event::EVENT_MANOR_GUIDE_TOMANOR, [] { notify(GEvent::GEVENT_ENTER_MANOR); });
  notify(Event::EVENT_MANOR_ADD);
  manorModel->countInit();
  // A repeated show() finds the loop running and starts no second one. This has to come before the
  // test of guideWaits_, which startCdSystem() sets.
  if (loop_ == 0) startCdSystem();
  if (!guideWaits_) return;
  // The queue is dropped when the player leaves before his turn for the tutorial has come. A pop-up holds up
  // touches for a second.
  popupManager->Show(DEFINE_POPUP_GUIDE, [this] {
    guideWaits_ = false;
    notify(Event::EVENT_GUIDE_INIT);
  });
}

void ManorController::hide() {
  // A window opened from outside the territory stays open. The map itself only turns invisible, so
  // that reshow() can bring it back.
  if (window_ && !unshowMenu_) window_->CloseFrame();
  if (!scene_) return;
  scene_->closePopup();
  scene_->setVisible(false);
}

void ManorController::reshow() {
  if (!scene_) return;
  scene_->setVisible(true);
  scene_->closePopup();
  scene_->removeLastAct();
  refreshImg();
  notify(GEvent::GEVENT_ENTER_MANOR);
}

void ManorController::collect(Manor mine) {
  reportGuide(GEvent::GEVENT_CLICK, {guideStep("BULIDING", mine)});
  // Empties the store without waiting for the server. A refusal doesn't restore it here; the next
  // push that carries a store does.
  manorModel->emptyMine(mine);
  manorService->Gather(mine);
}

// A hidden map waits, so that a level gained meanwhile is celebrated when the player sees it.
void ManorController::refreshImg() {
  if (scene_ && scene_->isVisible()) scene_->refreshBidImg();
  // Not tied to the map's visibility, since a window can be open without a map.
  if (window_) window_->refreshOnce();
}

// The first map of a login also starts what waits for the player to arrive.
void ManorController::startCdSystem() {
  // Runs before the events below, so that loop_ is already set if one of them leads to another
  // show().
  loop_ = timers->every(1, [this](double) { manor_cd_loop(); });
  guideWaits_ = roleModel->GetNodeId() != 0 || gameQueries->isGuiding();
  notify(Event::EVENT_TO_OPEN_MODULE);
  notify(Event::EVENT_CDTIME_INIT);
}

void ManorController::manor_cd_loop() {
  const std::int64_t now = gameClock->seconds();
  // Works at most once per second of the clock: passes at 100, 100 and 101 do the work twice, as
  // the second finds its own time in lastPass_.
  if (std::exchange(lastPass_, now) == now) return;
  for (const ManorJob& job : manorModel->takeFinishedJobs()) manorService->FinishUpgrade(job);
  if (const auto magic = manorModel->takeFinishedProduct()) manorService->FinishProductMagic(*magic);
  if (scene_ && scene_->isVisible()) scene_->refreshView();
  if (window_) window_->refreshView();
}

void ManorController::plunderCDSysetm(int seconds) {
  if (plunderModel->CheckPlunderRemain(seconds)) return notify(Event::EVENT_PLUNDER_CHECKINGREMAIN_CHANGE);
  // Reached when the model reports nothing left. The timer is cancelled from inside its own
  // callback, which does nothing more after this call.
  timers->cancel(std::exchange(plundered_, 0));
  notify(Event::EVENT_PLUNDER_CHECKINGREMAIN_HIDE);
}

void ManorController::stopCdSystem() {
  // The handle must become 0 along with the cancelling: show() takes that as "not running" and
  // starts the loop again after a suspend.
  timers->cancel(std::exchange(loop_, 0));
  timers->cancel(std::exchange(plundered_, 0));
}
