/*
 * Connects the tavern's window, its model and its service. A click on the building opens the
 * window and asks for the state; the replies reach the model first, and the events that follow
 * make the window redraw. Taps come back as OP_PUMP_CLICK events, are checked against the model
 * and the player's essence, and go out as requests while the window is locked. The window is held
 * weakly and may be gone when a reply comes, so handlers of outside events test pane_ first.
 */
#include "modules/jiuguan/jiuguan_c.h"

#include "config/events.h"
#include "config/rules.h"
#include "config/zorder.h"
#include "modules/cdtime/events.h"
#include "modules/jiuguan/events.h"
#include "modules/jiuguan/interface/jiuguanpane.h"
#include "modules/jiuguan/jiuguan_m.h"
#include "modules/jiuguan/jiuguan_s.h"
#include "modules/juese/events.h"
#include "modules/lingdi/events.h"
#include "modules/shangdian/shared/checkcost.h"
#include "modules/xitong/events.h"
#include "proxy/resourceproxy.h"

static void reportClick(const std::string& step) { reportGuide(GEvent::GEVENT_CLICK, {step}); }

TavernController::TavernController() : GuidedController("partnerController") {
  on(Event::EVENT_CLICK_HOTEL, [this] { open(); });
  // Follows each reply with the whole state, so it also runs after a card reset or a new day, not
  // just after opening.
  on(Event::EVENT_OPEN_PUMP_PANE, [this] {
    if (!pane_) return;
    pane_->updatePane();
    reportGuide(GEvent::GEVENT_ENTER_HEROALTAR);
    reportClick("OP_GEVENT_MANOR_BULIDINGHeroAltar");
  });
  // The service has already put these replies into the model, so a redraw from it is enough.
  for (const auto* reply :
       {&Event::EVENT_UPDATE_PANE_ON_RESET_PARTNER, &Event::EVENT_UPDATE_PANE_ON_RESET_TURN,
        &Event::EVENT_UPDATE_PANE_ON_GO_TO_NEXT_STAGE}) {
    on(*reply, [this] {
      if (pane_) pane_->updatePane();
    });
  }
  on(Event::EVENT_UPDATE_PANE_ON_RESET_CARD, [this] {
    if (pane_) pumpService->reqGetCardInfo();  // the reply tells nothing of the new turn's cards
  });
  on(Event::EVENT_UPDATE_PANE_ON_SEE_CARD, [this](const PumpCard& card) {
    if (pane_) pane_->updatePaneOnSeeCard(card.pos);
  });
  on(Event::EVENT_UPDATE_PANE_ON_SEAL, [this] {
    if (pane_) pane_->successToSeal();
  });
  on(Event::EVENT_SYSTEM_REFUSAL, [this] {
    if (pane_) pane_->refused();
  });
  on(Event::EVENT_ROLE_DATA_CHANGE, [this] {
    if (pane_) pane_->RefleshResource();
  });
  on(Event::EVENT_CDTIME_NEW_DAY, [this] {
    if (pane_) pumpService->reqGetCardInfo();
  });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] {
    if (pane_) pane_->CloseFrame();
  });
  answerProbes();
}

// A click while the window is open keeps that window and only asks for the state again. The
// listeners are added once, together with the window they belong to.
void TavernController::open() {
  if (!pane_) {
    resourceProxy->LoadResourceByModule("jiuguan");
    resourceProxy->LoadCharacterResource("ui_effect_1039");
    pane_ = openWindow<TavernPane>(ZORDER_MANOR);
    pane_->AddListenerCLose([this] { closed(); });
    pane_->AddListener(this, Event::OP_PUMP_CLICK_CARD, [this](const PumpCard& card) { seeCard(card.pos); });
    pane_->AddListener(this, Event::OP_PUMP_CLICK_RESET_PARTNER_BTN, [this] { resetPartner(); });
    pane_->AddListener(this, Event::OP_PUMP_CLICK_RESET_TURN_BTN, [this] { resetTurnOrResetCard(); });
    pane_->AddListener(this, Event::OP_PUMP_CLICK_MERPANE, [this] { goToNextStage(); });
    pane_->AddListener(this, Event::OP_PUMP_CLICK_SEAL,
                       [this] { spendEssence(tavern::kSoberPrice, [] { pumpService->reqSeal(); }); });
  }
  pumpService->reqGetCardInfo();
}

void TavernController::closed() {
  notify(Event::EVENT_MANOR_BUILDING_CLOSE, {});
  notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
  reportClick("OP_GEVENT_PUMP_BACK");
}

void TavernController::answerProbes() {
  // The path is looked up when the probe comes, since no window exists yet when the controller is
  // constructed. Only the pointer to the path is kept, so pass string literals.
  const auto element = [this](const char* path) {
    return [this, path] { return Weak<Node>(pane_ ? pane_->find(path) : nullptr); };
  };
  onProbe(GEvent::GEVENT_PUMP_MER_LIST, element("zipane01.role02"));
  onProbe(GEvent::GEVENT_PUMP_RESET_MER_BTN, element("zipane01.anniu01"));
  onProbe(GEvent::GEVENT_PUMP_RESET_TURN_BTN, element("zipane01.anniu02"));
  onProbe(GEvent::GEVENT_PUMP_BACK, [this] { return Weak<Node>(pane_ ? pane_->GetCloseBtn() : nullptr); });
  onProbe(GEvent::GEVENT_PUMP_CARD, [this] { return pane_ ? pane_->firstHiddenCard() : nullptr; });
}

// Taps are locked until the reply, so that nothing is paid twice.
void TavernController::spendEssence(int price, const std::function<void()>& send) {
  // If the essence does not suffice, the window stays unlocked and nothing is sent.
  if (!checkcost::canPayOrWarn(SPEND_ELMENT, price)) return;
  if (pane_) pane_->awaitReply();
  send();
}

// The order of the checks matters: after the turn's end no tap counts, and a drunk player is
// offered sobering up whichever card he taps, even one that is face up. Only then must the card be
// face down.
void TavernController::seeCard(int pos) {
  if (pumpModel->isFinished()) return;
  if (pumpModel->isDrunk()) return pane_->openSealPane(tavern::kSoberPrice);
  if (!pumpModel->isFaceDown(pos)) return;
  spendEssence(pumpModel->getData().see_card_cost(), [pos] {
    pumpService->reqSeeCard(pos);
    reportClick("OP_GEVENT_PUMP_CARD" + std::to_string(pos));
  });
}

void TavernController::resetPartner() {
  const auto& state = pumpModel->getData();
  // With 2 free resets left the price is 0, whatever spand_reset_cost says; with none left it is
  // that cost.
  spendEssence(state.free_reset_times() > 0 ? 0 : state.spand_reset_cost(),
               [] { pumpService->reqResetPartner(); });
  reportClick("OP_GEVENT_PUMP_RESET_MER_BTN");
}

// One button with two meanings: after a finished turn it asks for new cards, before that it
// restarts the turn if any turns are left. With neither possible it returns before the lock, as no
// reply would come to lift it.
void TavernController::resetTurnOrResetCard() {
  if (pumpModel->isFinished()) {
    pumpService->reqResetCard();
    reportClick("OP_GEVENT_PUMP_RESET_TURN_BTN");
  } else if (pumpModel->getData().turns() > 0) {
    pumpService->reqResetTurn();
  } else {
    return;
  }
  pane_->awaitReply();
}

// Runs when the player dismisses the partner's prize. With three stages, stages 1 and 2 lead to
// the next one, stage 3 with a turn left starts another turn, and stage 3 with 0 turns ends the
// game for the day.
void TavernController::goToNextStage() {
  const auto& state = pumpModel->getData();
  const bool lastStage = state.stage() >= tavern::kStages;
  if (lastStage && state.turns() <= 0) {
    // reqOver has no reply, so the end is noted in the model here and the window redrawn at once,
    // without a lock. It must precede updatePane, which would otherwise still find the stage won
    // and offer the prize again.
    pumpModel->finishTurn();
    pumpService->reqOver();
    return pane_->updatePane();
  }
  if (lastStage) {
    pumpService->reqResetTurn();
  } else {
    pumpService->reqGoToNextStage();
  }
  pane_->awaitReply();
}
