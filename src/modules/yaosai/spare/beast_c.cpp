/*
 * Connects the beast events, the service and the three windows. A tap on an upgrade slot stores
 * its number and requests the list; the reply opens a picker, whose choice goes into the model's
 * table and redraws the upgrade window. The upgrade itself is sent from that table, and its reply
 * updates the model. Since replies come later, the pending slot and the info flag tell whether one
 * is still awaited, and the weak window pointers whether there is still something to update.
 */
#include "modules/yaosai/spare/beast_c.h"

#include "config/events.h"
#include "config/sounds.h"
#include "config/zorder.h"
#include "modules/yaosai/shared/spare/beastcard.h"
#include "modules/yaosai/spare/beastlist.h"
#include "modules/yaosai/spare/beastupgrade.h"
#include "modules/yaosai/yaosai_s.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"

using Form = BeastListWindow::Form;

static void close(const Weak<LiteFrame>& window) {
  if (window) window->CloseFrame();
}

BeastController::BeastController() : BaseController("defenceBeastController") {
  on(Event::EVENT_DEFENCE_GUARD_LIBRARY_SHOW, [this] {
    resourceProxy->LoadResourceByModule("yaosai");
    if (!library_) library_ = openWindow<BeastListWindow>(ZORDER_DEFENCE_WINDOW, Form::library);
  });
  on(Event::EVENT_DEFENCE_GUARD_UPGRADE_SHOW, [this] { createGuardUpgrade(); });
  on(Event::EVENT_DEFENCE_GUARD_INFO_SHOW, [this](const BeastChoice& card) {
    awaitsInfo_ = true;
    defenceService->getInfo(card.uid);
  });
  on(Event::EVENT_DEFENCE_ON_GET_BEASTLIST, [this] {
    // Taking the slot resets it, so a list fetched for another reason, as after an upgrade, opens
    // no picker.
    if (const int slot = std::exchange(upgradeSlot_, 0)) openPicker(slot);
  });
  on(Event::EVENT_DEFENCE_ON_GET_BEAST_INFO, [this](const BeastDetails& beast) {
    // Details that were not requested through the info event raise no card.
    if (std::exchange(awaitsInfo_, false)) showBeastCard(Class_Card_User(beast));
  });
  on(Event::EVENT_DEFENCE_ON_UPGRADE_BEAST, [this](const BeastGrowth& growth) { on_upgrade_beast(growth); });
  for (const auto* end : {&Event::EVENT_DEFENCE_HIDE, &Event::EVENT_GLOBAL_SYSTEM_SUSPEND}) {
    on(*end, [this] {
      for (const Weak<LiteFrame>& window :
           std::initializer_list<Weak<LiteFrame>>{library_, picker_, cardUpgrade_})
        close(window);
      // A reply still on its way must not open a picker or card after the end.
      upgradeSlot_ = 0;
      awaitsInfo_ = false;
    });
  }
}

void BeastController::createGuardUpgrade() {
  if (cardUpgrade_) return;
  resourceProxy->LoadResourceByModule("yaosai");
  // Emptied before the window opens, because its constructor already draws the table.
  defenceModel->getUpgradeCardTable() = {};
  const auto select = [this](int slot) {
    upgradeSlot_ = slot;
    defenceService->getBeastList();
  };
  const auto upgrade = [] {
    // Read at the tap, not at the opening, so the latest choice is sent; without materials nothing
    // is.
    const CardChoice& table = defenceModel->getUpgradeCardTable();
    if (!table.materials().empty()) defenceService->upgradeBeast(table.mainCard, table.materials());
  };
  cardUpgrade_ = openWindow<BeastUpgradeWindow>(ZORDER_DEFENCE_WINDOW, select, upgrade);
}

void BeastController::openPicker(int slot) {
  // By the time the list arrives, the upgrade window may have closed or another picker opened.
  if (!cardUpgrade_ || picker_) return;
  picker_ = openWindow<BeastListWindow>(
      ZORDER_DEFENCE_WINDOW, slot == BeastUpgradeWindow::kMainSlot ? Form::mainCard : Form::material,
      BeastListWindow::Pick{.infoFunc = [](int uid) { notify(Event::EVENT_DEFENCE_GUARD_INFO_SHOW, {uid}); },
                            .deployFunc = [this, slot](int uid) { selectCardUpgrade(slot, uid); }});
}

void BeastController::selectCardUpgrade(int slot, int uid) {
  defenceModel->getUpgradeCardTable().slot(slot) = uid;
  // Has to precede the refresh, which draws whatever the table holds then.
  if (slot == BeastUpgradeWindow::kMainSlot) defenceModel->SetAutoCardMaterial();
  if (cardUpgrade_) cardUpgrade_->refreshSlot();
}

void BeastController::on_upgrade_beast(const BeastGrowth& growth) {
  // The model changes first, so that the refresh below shows the new figures without waiting for
  // the list.
  defenceModel->applyUpgrade(growth);
  defenceService->getBeastList();
  if (cardUpgrade_) cardUpgrade_->refreshSlot();
  uiManager->CreateMsg({.text = say("护城兽升级成功"), .sound = SOUND_ADVANCE});
}
