// Posting a mercenary as the guard of the fortress.
#include "config/zorder.h"
#include "modules/yaosai/interface/yaosaipane.h"
#include "modules/yaosai/yaosai_c.h"
#include "modules/yaosai/yaosai_s.h"
#include "modules/yongbing/shared/cardduty.h"
#include "modules/yongbing/shared/cardpicker.h"
#include "proxy/uimanager.h"

namespace {

// Tells where guards come from, and leads there.
class GainWindow : public BaseWindow {
 public:
  GainWindow() : BaseWindow("yaosai", "fort_gain") {
    // The handler of this event hides the fortress, and this window with it, before it opens the
    // hotel.
    get<TextButton>("textbutton1")->AddListener([] { notify(Event::EVENT_DEFENCE_QUICK_TO_SHOP); });
  }
};

}  // namespace

void DefenceController::listenToGuard() {
  on(Event::EVENT_DEFENCE_ON_GET_BEASTLIST, [this] {
    if (std::exchange(picksGuard_, false)) createDeployGuard();
  });
  on(Event::EVENT_DEFENCE_GUARD_GETDIAGLOG_SHOW, [this] {
    if (!gainWindow_) gainWindow_ = openWindow<GainWindow>(ZORDER_DEFENCE_WINDOW);
  });
  on(Event::EVENT_MERCENARY_ON_GET_LIST, [this] {  // it may come after the fortress
    if (editor_) editor_->showGuard();
  });

  // The picker of the dungeon team answers these too, so they get no answer here unless this one is open.
  using Locate = std::function<std::optional<GuideComponentInfo>(MercenaryPicker&)>;
  const std::pair<const ProbeEvent*, Locate> probes[] = {
      {&GEvent::GEVENT_DEFENSE_BEAST_TAB_BTN, &MercenaryPicker::GetBeastHighestTab},
      {&GEvent::GEVENT_DEFENSE_BEAST_CARD, &MercenaryPicker::GetBeastHighestTabCard},
      {&GEvent::GEVENT_DEFENSE_BEAST_DISPATCH_BTN, &MercenaryPicker::GetBeastDispatchBtn}};
  for (const auto& entry : probes) {
    // The array is gone when a probe comes, so the handler copies the answer event and the
    // locator. If the open picker can't find the part, an empty info is sent, so the asker still
    // gets its answer.
    on(*entry.first, [this, answer = entry.first->answer, locate = entry.second] {
      if (picker_) notify(answer, locate(*picker_.lock()).value_or(GuideComponentInfo{}));
    });
  }
}

void DefenceController::createDeployGuard() {
  if (picker_) return;
  // The card goes to confirmNewDuty first; deploy_beast runs only when that calls back.
  picker_ = MercenaryPicker::Show(
      {.deployFunc = [this](int card) { confirmNewDuty(card, [this, card] { deploy_beast(card); }); }});
  reportGuide(GEvent::GEVENT_ENTER_DEFENCE_MER_DEPLOY);
  reportGuide(GEvent::GEVENT_OPEN_VIEW, {"OP_GEVENT_DEFENSE_DISPATCH_BTN"});
}

void DefenceController::deploy_beast(int card) {
  MercenaryCard* chosen = mercenaryModel->GetMercenaryDataById(card);
  if (!chosen) return;
  reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_DEFENSE_BEAST_DISPATCH_BTN"});
  // The former guard is read before setUserDeployGuard overwrites it, and freed before the new one
  // is marked. Posting the same card again thus ends with it dispatched; the other order would
  // leave it free.
  if (MercenaryCard* former = mercenaryModel->GetMercenaryDataById(defenceModel->getUserDeployGuard()))
    former->status = CARD_FREE;
  chosen->status = CARD_DISPATCHED;
  defenceModel->setUserDeployGuard(card);
  defenceService->dispatchBeast(card);
  // On a refusal, the reload fetches both the fortress and the mercenary list, as guard and card
  // statuses were changed here.
  aheadOfServer_ = true;
  if (editor_) editor_->showGuard();
}
