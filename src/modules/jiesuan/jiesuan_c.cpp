/*
 * Leads a won copy through its result, the level-up and the cards to the closing events. Each step
 * removes the window before it and gives the next step to its own window as callback, while
 * settlementModel carries the result along. A result that no fight awaits, arriving while the
 * player is away from home, is kept in late_ until he is there and then shown through
 * popupManager.
 */
#include "modules/jiesuan/jiesuan_c.h"

#include "config/battle.h"
#include "config/events.h"
#include "config/kinds.h"
#include "config/sounds.h"
#include "config/zorder.h"
#include "modules/fuben/events.h"
#include "modules/jiesuan/events.h"
#include "modules/jiesuan/interface/cardwindow.h"
#include "modules/jiesuan/interface/levelupwindow.h"
#include "modules/jiesuan/interface/resultwindow.h"
#include "modules/zhandou/events.h"
#include "modules/zhandou/zhandou_m.h"
#include "proxy/guide.h"
#include "proxy/popupmanager.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"
#include "ui/windowparts.h"
#include "util/sound.h"

// A late result comes to the map, where a copy's window may be open.
static int order() { return sceneProxy->isAtHome() ? aboveQuestions(ZORDER_MANOR) : ORDER_OBJECT_UI; }

// Reads the stored result, so it holds for the present copy only after SetResult.
static bool isRewardCopy() { return settlementModel->GetResult().copy_type() == TYPE_MAP_REWARD; }

SettlementController::SettlementController() : BaseController("settlementController2013-09-02") {
  on(Event::EVENT_SETTLEMENT_REMARK, [] { settlementModel->remarkData(); });
  on(Event::EVENT_SETTLEMENT_SHOW, [this](const pb::copy::onUpdateResult& result) {
    if (fightModel->awaitsResult || sceneProxy->isAtHome()) {
      showResult(result);
    } else {
      showAtHome(result);
    }
  });
  on(Event::EVENT_SETTLEMENT_HIDE, [this] { hide(); });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] {
    hide();
    late_.clear();
  });
}

// The player has given up waiting, and may be in his next fight already.
void SettlementController::showAtHome(const pb::copy::onUpdateResult& result) {
  late_.push_back(result);
  // One timer serves all the results that are waiting.
  if (timer_) return;
  timer_ = timers->everyFrame([this](double) {
    // An empty list, as after a suspend, passes this test, so the timer still cancels itself and
    // shows nothing.
    if (!late_.empty() && !sceneProxy->isAtHome()) return;
    // The handle returns to 0 so that the next late result can start a new timer.
    timers->cancel(std::exchange(timer_, 0));
    for (const auto& late : std::exchange(late_, {}))
      popupManager->Show(DEFINE_POPUP_SETTLEMENT, [this, late] { showResult(late); });
  });
}

void SettlementController::showResult(const pb::copy::onUpdateResult& result) {
  hide();
  // Must come before isRewardCopy below, which reads the type from the model.
  settlementModel->SetResult(result);
  sound->playEffect(SOUND_WIN);
  // At home the music of the map plays on.
  if (!sceneProxy->isAtHome()) sound->stopMusic();
  for (const char* module : {"tongyong", "zhandou", "jiesuan"}) resourceProxy->LoadResourceByModule(module);

  const auto next = [this] {
    reportGuide(GEvent::GEVENT_ENTER_COPY_RESULT);
    reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_COPY_PASS"});
    showUpgrade();
  };
  if (!isRewardCopy()) {
    window_ = openWindow<ResultWindow>(order(), result, next);
  } else if (result.exp() > 0) {
    // A reward copy without experience counts as failed.
    window_ = openWindow<RewardCopyResult>(order(), result, next);
  } else {
    window_ = openWindow<RewardCopyFailure>(order(), next);
  }
}

void SettlementController::showUpgrade() {
  hide();
  const auto gains = settlementModel->chackUpgradeItem();
  // Without a new level the cards follow directly.
  if (!gains) return showCards();
  window_ = openWindow<LevelUpWindow>(order(), *gains, [this] { showCards(); });
}

// After a dungeon there is a draw only if the player saw cards drop. Back on the map nobody knows that any
// more.
void SettlementController::showCards() {
  hide();
  const auto cards = settlementModel->GetCardInfo();
  const bool hasDraw = isRewardCopy() || sceneProxy->isAtHome()
                           ? !cards.empty()
                           : fightModel->GetNormalLooted() + fightModel->GetSpecialLooted() > 0;
  // Without a draw the chain ends here, and the closing events are still sent.
  if (!hasDraw) return closeCallback();
  window_ = openWindow<CardWindow>(order(), cards, [this] { closeCallback(); });
}

void SettlementController::closeCallback() {
  notify(Event::EVENT_COPY_COMPLETE, {settlementModel->GetResult().copy_id()});
  // This controller listens too, and removes its last window in answer.
  notify(Event::EVENT_SETTLEMENT_HIDE);
  notify(Event::EVENT_FIGHT_EXIT_DIRECTLY);
  popupManager->Hide(DEFINE_POPUP_SETTLEMENT);
}

void SettlementController::hide() {
  // The handle is weak and empty once the window is gone, so a call without an open window does
  // nothing.
  if (window_) window_->removeFromParent();
}
