/*
 * Shows the tavern: the cards, the partners of all stages and the buttons, with a mercenary
 * library on a second tab. Taps become events or requests, and the new state comes back through
 * updatePane() or updatePaneOnSeeCard(). A phase decides what is allowed meanwhile: waiting for
 * the server, ready, a card flipping, or a prize on show. Cards, portraits and the two reset
 * buttons respond only when ready, so a second order cannot overtake the first.
 */
#include "modules/jiuguan/interface/jiuguanpane.h"

#include "config/rules.h"
#include "config/sounds.h"
#include "config/zorder.h"
#include "modules/gongyong/shared/burst.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/jiuguan/events.h"
#include "modules/jiuguan/interface/tavernwindows.h"
#include "modules/jiuguan/jiuguan_m.h"
#include "modules/jiuguan/jiuguan_s.h"
#include "modules/yongbing/shared/cardinfo.h"
#include "modules/yongbing/shared/cardlists.h"
#include "proxy/sceneproxy.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "util/sound.h"

namespace {

constexpr int kBestStarUpCard = 1039;
constexpr int kPrizeZ = 1000, kBurstZ = 1001;         // above all of the window
constexpr double kReplyLimit = 5, kPrizeDelay = 0.8;  // seconds

// A partner is always a prize; a "rising" card is one only with the id above, and other cards just
// stay open on the table.
bool isPrize(const pb::pump::Card& card) {
  return card.type() == "mer" || (card.type() == "rising" && card.id() == kBestStarUpCard);
}

void drawPortrait(Sprite& head, Sprite& frame, int kind, float side) {
  const RewardView view = uiManager->CreateRewardInfo({.type = "mercenary", .id = kind});
  showIcon(head, view.icon, side);
  setDisplayFrame(frame, IconManager::GetQualityImg(view.quality));
}

std::string smallPortrait(int stage) { return "role0" + std::to_string(stage); }
// The big portraits are numbered on from the small ones, so stage 1 has its big one right after
// the small one of the last stage.
std::string bigPortrait(int stage) { return "role0" + std::to_string(stage + tavern::kStages); }

}  // namespace

TavernPane::TavernPane()
    : BaseWindow("jiuguan", "pub_pub"), cards_(panel_, [this](int pos) {
        // Tested at the tap, not when the table is built; at that time the window is still
        // waiting.
        if (phase_ == Phase::ready) Dispatch(Event::OP_PUMP_CLICK_CARD, {pos});
      }) {
  AddResource();
  AddMsgButton(openTavernInfo);
  tabs_.AddBtn(get<Button>("anniu01"), [this] { showTab(false); });
  tabs_.AddBtn(get<Button>("anniu02"), [this] { showTab(true); });
  tabs_.SetSelectBtn(get<Button>("anniu01"));
  // Hidden until the first state arrives, as there is nothing true to show before.
  panel_->setVisible(false);

  panel_->get<Button>("anniu01")->AddListener(
      whenReady([this] { Dispatch(Event::OP_PUMP_CLICK_RESET_PARTNER_BTN); }));
  panel_->get<Button>("anniu02")->AddListener(whenReady([this] { askToEndTurn(); }));
  for (int stage = 1; stage <= tavern::kStages; ++stage) {
    const auto explain = whenReady([stage] {
      // A stage without a known partner has nothing to explain, and the tap is ignored.
      if (const auto* partner = pumpModel->getMerInfoByStage(stage)) showDrawnCard(*partner);
    });
    for (const auto& portrait : {smallPortrait(stage), bigPortrait(stage)})
      panel_->get<Button>(portrait + ".anniu01")->AddListener(explain);
  }
  awaitReply();
}

std::function<void()> TavernPane::whenReady(std::function<void()> tap) {
  return [this, tap = std::move(tap)] {
    if (phase_ == Phase::ready) tap();
  };
}

void TavernPane::enter(Phase phase) {
  // Ends the repeated request that awaitReply() may have left running, so it never outlasts the
  // waiting phase.
  stopAction(std::exchange(timeLimit_, 0));
  phase_ = phase;
}

void TavernPane::awaitReply() {
  // Must come before the new time limit is stored, because enter() stops whatever limit it finds.
  enter(Phase::waiting);
  const Action askAgain = action::call([] { pumpService->reqGetCardInfo(); });
  // Asks for the state after 5 seconds, again after 10 and so on, until some reply leads to
  // enter().
  timeLimit_ = runAction(action::forever(action::sequence({action::wait(kReplyLimit), askAgain})));
}

void TavernPane::refused() {
  // Before the first state there is nothing to go back to, so the window keeps waiting and asking.
  // In the other phases no reply is awaited, and a refusal changes nothing.
  if (phase_ != Phase::waiting || !hasState_) return;
  enter(Phase::ready);
  pumpService->reqGetCardInfo();  // what the window shows may be out of date
}

void TavernPane::showTab(bool library) {
  // The handbook is built at the first visit only; after that it is just shown and hidden.
  if (library && !library_) {
    const auto place = get<Node>("tujian");
    const auto handbook = MercenaryHandbook::create(place->getContentSize());
    place->addChild(handbook);
    library_ = handbook;
  }
  if (library_) library_->setVisible(library);
  // Coming back from the library must not reveal a panel that has no state yet.
  panel_->setVisible(hasState_ && !library);
  if (library) {
    HideResource();
  } else {
    ShowResource();
  }
}

void TavernPane::updatePane() {
  hasState_ = true;
  // A reply may arrive while the library is open, and must not bring the panel up behind it.
  panel_->setVisible(!library_ || !library_->isVisible());
  RefleshResource();
  drawPartners();
  drawButtons();
  drawFlipPrice();
  // Drawing the cards now would show a turning card's face too early, and entering ready would let
  // taps through under a prize. The flip draws all cards itself when it ends.
  if (phase_ == Phase::flipping || phase_ == Phase::prize) return;
  cards_.draw();
  enter(Phase::ready);
  // The stage's partner is won but not yet taken, for instance when the window was closed too
  // soon, so the prize is offered again.
  if (!pumpModel->isStageWon()) return;
  pb::pump::Card partner;
  // The type alone is enough for openMerPane() to report the closing as that of a partner.
  partner.set_type("mer");
  openMerPane(partner);
}

void TavernPane::drawPartners() {
  // Keeps the stage in range for the picture and the comparisons below. Stage 2 gives
  // ui_pub_bg06.png.
  const int current = std::clamp(pumpModel->getData().stage(), 1, tavern::kStages);
  setDisplayFrame(*panel_->get<Sprite>("m_commonSprite3"), zarn::format("ui_pub_bg%02d.png", 4 + current));
  for (int stage = 1; stage <= tavern::kStages; ++stage) {
    const int kind = pumpModel->partnerOf(stage);
    // Earlier stages are won, and once all is finished the current one counts as won too.
    const bool won = stage < current || pumpModel->isFinished();
    const auto small = panel_->get<Node>(smallPortrait(stage)), big = panel_->get<Node>(bigPortrait(stage));
    // At most one of the two portraits shows: the big one for the stage being played, the small
    // one for stages won or still to come. A stage without a partner shows neither.
    big->setVisible(kind != 0 && stage == current && !won);
    small->setVisible(kind != 0 && !big->isVisible());
    if (kind == 0) continue;
    small->get<Label>("wenzi01")->setString(won ? say("已获得") : say("第%s阶段", stage));
    drawPortrait(*small->get<Sprite>("m_commonSprite0"), *small->get<Sprite>("m_commonSprite1"), kind, 58);
    drawPortrait(*big->get<Sprite>("m_commonSprite1"), *big->get<Sprite>("m_commonSprite2"), kind, 84);
  }
}

void TavernPane::drawButtons() {
  const auto& state = pumpModel->getData();
  // While free resets remain, their number is shown; after that the price takes its place.
  const bool free = state.free_reset_times() > 0;
  const auto refresh = panel_->get<TextButton>("anniu01");
  refresh->SetAction(free ? say("免费刷新") : say("精华刷新"));
  refresh->setEnabled(!pumpModel->isFinished());
  panel_->get<Label>("cishu01")->setString(free ? say("免费刷新次数:%s", state.free_reset_times()) : "");
  panel_->get<Node>("ziyuan02")->setVisible(!free);
  panel_->get<ResourceCount>("ziyuan02.rescount1")->setString(state.spand_reset_cost());
  panel_->get<Label>("cishu02")->setString(say("今日剩余%s轮", state.turns()));
}

void TavernPane::drawFlipPrice() {
  panel_->get<Node>("subpane1")->setVisible(!pumpModel->isFinished());
  panel_->get<ResourceCount>("subpane1.ziyuan01")->setString(pumpModel->getData().see_card_cost());
}

void TavernPane::updatePaneOnSeeCard(int pos) {
  // The reply is for an earlier window. This one still waits for its state, which includes the card.
  if (!hasState_) return;
  RefleshResource();
  drawFlipPrice();
  // A reply that comes during another flip or a prize gets no animation of its own. Its card is
  // simply drawn open, and the phase is left to what is already running.
  if (phase_ == Phase::flipping || phase_ == Phase::prize) return cards_.draw();
  enter(Phase::flipping);
  // The model must hold the card at this position by now. It is copied because the model may have
  // moved on when the flip ends.
  cards_.flip(pos, [this, card = *pumpModel->getCardByIndex(pos)] {
    cards_.draw();
    if (isPrize(card)) {
      // The phase stays at flipping through the delay, so nothing can be tapped before
      // openMerPane() enters the prize phase.
      play_effect(card);
    } else {
      enter(Phase::ready);
    }
  });
}

// The prize opens under the burst, which takes all taps until it ends.
void TavernPane::play_effect(const pb::pump::Card& card) {
  const auto dark = newDarkLayer(100, nullptr);
  addChild(dark, kBurstZ);
  // The layer is held weakly, so that its own effect's callback does not keep it alive.
  playBurst(*dark, "ui_effect_1039_a2", [layer = Weak<Node>(dark)] { layer->removeFromParent(); });
  sound->playEffect(SOUND_STAR);
  shakeScene();
  runAction(action::sequence({action::wait(kPrizeDelay), action::call([this, card] {
                                shakeScene();
                                openMerPane(card);
                              })}));
}

void TavernPane::openMerPane(const pb::pump::Card& card) {
  enter(Phase::prize);
  const auto window = newPrizeWindow(card, [this, partner = card.type() == "mer"] {
    // prize_ is weak and becomes empty once the window is gone, so a repeated tap reports nothing.
    if (!prize_) return;  // a second finger
    prize_->removeFromParent();
    // Comes before the event, so that a handler which puts the window into waiting is not
    // overruled.
    enter(Phase::ready);
    if (partner) Dispatch(Event::OP_PUMP_CLICK_MERPANE);
  });
  addChild(window, kPrizeZ);
  prize_ = window;
}

void TavernPane::openSealPane(int price) {
  // The callback uses this pane, which may be closed before the player answers; hence whileAlive.
  openSoberWindow(price, whileAlive(this, [this] { Dispatch(Event::OP_PUMP_CLICK_SEAL); }));
}

void TavernPane::successToSeal() {
  updatePane();
  uiManager->CreateMsg({.text = say("解酒成功"), .sound = SOUND_ADVANCE});
}

void TavernPane::askToEndTurn() {
  // With no turns left a message takes the place of the question, and no event is sent.
  if (pumpModel->getData().turns() <= 0)
    return uiManager->CreateMsg({say("今日重置次数已满，提升VIP可以增加次数")});
  const auto confirmed = whileAlive(this, [this](int) { Dispatch(Event::OP_PUMP_CLICK_RESET_TURN_BTN); });
  showDialog(ZORDER_MANOR, {.content = say("是否结束这轮的拼酒？"), .func = confirmed});
}

// Finds the hidden card with the lowest position. With all cards open it falls back to the first,
// and before the first state it returns null.
Weak<Node> TavernPane::firstHiddenCard() const {
  if (!hasState_) return nullptr;
  for (int pos = 1; pos <= tavern::kCards; ++pos)
    if (pumpModel->isFaceDown(pos)) return cards_.back(pos);
  return cards_.back(1);
}
