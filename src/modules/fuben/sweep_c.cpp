/*
 * Leads a sweep from the request to its result, one window at a time. EVENT_COPY_SWEEP_SHOW stores
 * the copy and opens either the cooldown or the start window; the start window leads to the
 * countdown, which sends the order, and EVENT_COPY_ONHANGUP brings the result. copy_ is the state
 * that ties the steps together: it drops to 0 when the copy is hidden or the system suspended, and
 * later steps test it before they go on.
 */
#include "modules/fuben/sweep_c.h"

#include "config/events.h"
#include "config/zorder.h"
#include "modules/fuben/fuben_m.h"
#include "modules/fuben/fuben_s.h"
#include "modules/fuben/interface/fubenhookpane.h"
#include "modules/fuben/interface/sweepwaits.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/juese/juese_m.h"
#include "modules/shangdian/shared/rechargeprompt.h"
#include "proxy/callserver.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"

static void reportStep(const char* name) { reportGuide(GEvent::GEVENT_CLICK, {name}); }

// The reply comes as a notification, also when it is late.
template <class Reply>
static void order(SweepController* sweeps, const std::function<void()>& send) {
  callServer<Reply>(sweeps, {.send = send, .failed = [] { copyService->selectAgain(); }});
}

template <class Window, class... Args>
void SweepController::open(Args&&... args) {
  // window_ tracks a single window, so the previous one is closed before its pointer is replaced.
  if (window_) window_->CloseFrame();
  resourceProxy->LoadResourceByModule("hookpane");
  window_ = openWindow<Window>(ZORDER_NOTICE, std::forward<Args>(args)...);
  window_->AddListenerCLose([] { reportStep("OP_GEVENT_HANGUP_RESULT_OK_BTN"); });
}

template <class Window>
void SweepController::answer(const ProbeEvent& probe, const char* button) {
  // The button is looked up when the guide asks, not now, since no window is open yet. A window of
  // another type gives null.
  onProbe(probe, [this, button] {
    return std::dynamic_pointer_cast<Window>(window_.lock()) ? window_->find(button) : nullptr;
  });
}

SweepController::SweepController() : GuidedController("sweepController") {
  on(Event::EVENT_COPY_SWEEP_SHOW, [this](const ChosenCopy& copy) {
    copy_ = copy.id;
    // A cooldown that has run out comes first, as the server must reset it before the start window
    // may open. With no time left there is nothing to wait for; otherwise the cooling window
    // offers to skip.
    if (copyModel->HasHangupCdEnded()) return renewSweeps();  // under the open copy window
    if (copyModel->GetHangupCdTime() == 0) return showStart();
    open<SweepCoolingWindow>([this](int price) { skipCooldown(price); });
  });
  on(Event::EVENT_COPY_ONCOSTRESETHANGUPTIMES,
     [this] { copy_ == 0 ? showToast({say("扫荡无需冷却")}) : showStart(); });
  on(Event::EVENT_COPY_ONHANGUP, [this](const SweepResult& result) { showOver(result); });

  // Replies that come after the player has gone on open nothing.
  const auto forget = [this] { copy_ = 0; };
  on(Event::EVENT_COPY_HIDE, forget);
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, forget);

  answer<SweepStartWindow>(GEvent::GEVENT_HANGUP_SURE, "guaji.guaji");
  answer<SweepResultWindow>(GEvent::GEVENT_HANGUP_RESULT_OK_BTN, "anniu01");
  answer<SweepCoolingWindow>(GEvent::GEVENT_HANGUP_COMPLETE, "textbutton1");
}

void SweepController::renewSweeps() {
  callServer<pb::copy::onResetHangUpTimes>(
      this, {.send = [] { copyService->resetHangUpTimes(); }, .done = [this](const auto&) { showStart(); }});
}

void SweepController::showStart() {
  const auto* copy = data::copy_config().find(copy_);
  if (!copy) return;
  open<SweepStartWindow>(*copy, [this](int runs) { countDown(runs); });
  reportStep("OP_GEVENT_COPY_HANGUP_BTN");
}

void SweepController::countDown(int runs) {
  // Remembered before the order, because the sweep's experience may already have raised the level
  // when showOver compares. From 14 to 15 the result window gets 15; with no change it gets
  // nothing.
  levelBefore_ = roleModel->GetCurrentRole().level;
  const auto send = [this, runs] {
    // The player may have left the copy during the three seconds of the countdown, and then no
    // order is sent.
    if (copy_ == 0) return;
    order<pb::copy::onHangUp>(
        this, [this, runs] { copyService->hangUp(copy_, CopyModel::GetCopyType(copy_), runs); });
  };
  gameQueries->currentScene()->addChild(newSweepCountdown(send), ZORDER_NOTICE);
}

void SweepController::showOver(const SweepResult& result) {
  // The player has moved on, so the rewards appear as toasts and no window opens over the new
  // scene.
  if (copy_ == 0) {
    toastRewards(result.reward_list);
    return showToast({.text = say("获得经验 : %d", result.expr)});
  }
  const int level = roleModel->GetCurrentRole().level;
  open<SweepResultWindow>(result, level == levelBefore_ ? std::nullopt : std::optional(level));
  reportStep("OP_GEVENT_HANGUP_SURE");
}

void SweepController::skipCooldown(int price) {
  // Without enough gold nothing is sent, and the cooldown goes on.
  if (!roleModel->IsEnoughResource(SPEND_GOLD, price)) return showRechargePrompt();
  reportStep("OP_GEVENT_HANGUP_COMPLETE");
  order<pb::copy::onCostResetHangUpTimes>(this, [] { copyService->costResetHangUpTimes(); });
}
