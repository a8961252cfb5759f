/*
 * Connects events to the star-up window and carries one star-up through its stages. A request
 * records the main card and goes to the service, the reply is compared with that record to word
 * the toast, and the list that follows fills the emptied material slots again. Two members link
 * these stages: pending_ marks that a refill is due, and before_ holds the old state of the card.
 */
#include "modules/yongbing/yongbing_c.h"

#include <utility>

#include "config/events.h"
#include "config/zorder.h"
#include "modules/baoguo/events.h"
#include "modules/xitong/events.h"
#include "modules/yongbing/interface/starup.h"
#include "modules/yongbing/yongbing_s.h"
#include "proxy/resourceproxy.h"
#include "ui/toast.h"

static constexpr float kAboveResult = 180;  // points; there a toast covers nothing of the result popup

MercenaryController::MercenaryController() : BaseController("mercenaryController") {
  on(Event::EVENT_MERCENARY_ON_GET_LIST, [this] { takeList(); });
  on(Event::EVENT_MERCENARY_UPGRADE_SHOW, [this] { open(); });
  on(Event::EVENT_MERCENARY_ON_UPGRADE, [this](const pb::mercenary::onUpStar& reply) { showOutcome(reply); });
  on(Event::EVENT_MERCENARY_UPGRADE, [this] { requestStarUp(); });
  on(Event::EVENT_SYSTEM_REFUSAL, [this] {  // a refused list isn't asked for again and again
    // pending_ stays set here, so the list that arrives still leads to the refill in takeList().
    if (pending_ && mercenaryService->action() == "mercenary.upStar") mercenaryService->getMercenaryList();
  });
  on(Event::EVENT_MERCENARY_UPGRADE_HIDE, [this] {
    pending_ = false;
    notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
  });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] {
    pending_ = false;
    // Without the old record, showOutcome() ignores a reply that comes in after the suspension.
    before_.reset();
    if (window_) window_->CloseFrame();
  });
}

void MercenaryController::open() {
  if (window_) return;
  mercenaryService->getMercenaryList();
  resourceProxy->LoadResourceByModule("yongbing");
  resourceProxy->LoadResourceByModule("yaosai");
  window_ = openWindow<StarUpWindow>(ZORDER_MANOR);
  window_->refreshSlot();
}

void MercenaryController::requestStarUp() {
  const CardChoice& table = mercenaryModel->GetUpgradeTable();
  const MercenaryCard* card = mercenaryModel->GetMercenaryDataById(table.mainCard);
  if (!card) return;
  pending_ = true;
  // This has to be a copy: the model overwrites the record in place before showOutcome() runs.
  before_ = *card;
  mercenaryService->upStar(card->id, table.materials());
}

void MercenaryController::showOutcome(const pb::mercenary::onUpStar& reply) {
  const MercenaryCard* card = mercenaryModel->GetMercenaryDataById(reply.mercenary().id());
  if (reply.code() != MercenaryService::kStarUpDone || !card || !before_ || before_->id != card->id) return;
  // Taking the record out of before_ means that a repeated reply shows no second toast.
  const MercenaryCard before = *std::exchange(before_, std::nullopt);
  const bool rose = card->star > before.star;
  const bool isShown = window_ && mercenaryModel->GetUpgradeTable().mainCard == card->id;
  // exp is a running total, so the gain is a difference: from 120 to 150 the toast says +30.
  showToast({.text = rose ? say("升星成功") : say("+%d经验", card->exp - before.exp),
             .up = rose && isShown ? kAboveResult : 0});
  if (isShown) window_->RefreshMainCard(*card, before.star);
}

void MercenaryController::takeList() {
  // A list that follows no star-up leaves the material slots as the player set them.
  if (std::exchange(pending_, false)) {
    mercenaryModel->SetAutoCardMaterial(false);
    if (window_) window_->showRefill();
  }
  if (mercenaryModel->GetMerLibraryUpdate()) {
    mercenaryModel->SetMerLibraryUpdate(false);
    notify(Event::EVENT_RESLIST_UPDATE_MERCENARY);
  }
}
