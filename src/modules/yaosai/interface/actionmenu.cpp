/*
 * Offers the buttons that fit the state of the selected building and opens a window or a question
 * for the one pressed. Nothing here changes the building: the answers leave as notifications with
 * its uid, and the menu learns of the outcome only from the next show(). Windows and questions are
 * held weakly, so they are tested before use.
 */
#include "modules/yaosai/interface/actionmenu.h"

#include "config/zorder.h"
#include "data/quicken.h"
#include "modules/yaosai/yaosai_m.h"
#include "proxy/guide.h"

ActionMenu::ActionMenu() : BaseCustomPane("yaosai", "fort_actions") {
  setName("subMenu");
  for (const char* name : {"info_upgradeBtn", "info_directBtn", "info_cancelBtn"})
    get<Button>(name)->SetPushState();
  get<Button>("info_upgradeBtn")->AddListener([this] { openUpgrade(); });
  get<Button>("info_directBtn")->AddListener([this] { askToFinish(); });
  get<Button>("info_cancelBtn")->AddListener([this] { askToCancel(); });
}

void ActionMenu::show(const fortress::Building& building) {
  if (building.level != building_.level) closeWindows();  // their prices are those of the level before
  building_ = building;
  // A kind with a single level has nothing to upgrade to, so an idle building of that kind shows
  // none of the three buttons.
  find("info_upgradeBtn")->setVisible(!building.isWorking() && building.kind.maxLevel() > 1);
  find("info_directBtn")->setVisible(building.isWorking());
  find("info_cancelBtn")->setVisible(building.isWorking());
  get<Button>("info_cancelBtn")
      ->SetTextureNormal(building.isBuilt() ? "ui_cancel_up.png" : "ui_cancel2_up.png");
}

void ActionMenu::closeWindows() {
  if (window_) window_->CloseFrame();
  if (finishQuestion_) finishQuestion_->removeFromParent();
  if (cancelQuestion_) cancelQuestion_->removeFromParent();
}

Weak<Node> ActionMenu::shown(const char* button) const {
  // A button can keep its own visible flag while the whole menu is hidden, so both are asked.
  return isVisible() && find(button)->isVisible() ? find(button) : nullptr;
}

Weak<Node> ActionMenu::GetGoldConfirmBtn() const {
  return finishQuestion_ ? finishQuestion_->GetOneButton() : nullptr;
}

void ActionMenu::openUpgrade() {
  window_ = openWindow<BuildUpgradeWindow>(ZORDER_DEFENCE_WINDOW, building_, BuildUpgradeWindow::Form::offer);
  reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_DEFENSE_UPGRADE_ENTRY"});
}

void ActionMenu::askToFinish() {
  // The uid is copied, so the answer still concerns this building if the menu has moved on to
  // another.
  const auto finish = [uid = building_.uid](int) { notify(Event::EVENT_DEFENCE_DIRECT_DONE, {uid}); };
  finishQuestion_ = showDialog(ZORDER_DEFENCE_WINDOW, {.content = say("是否立即完成"), .func = finish});
  // The price comes from the remaining time in the last building given to show().
  finishQuestion_->SetOneButtonRes(SPEND_GOLD, data::time_to_gold(building_.remain));
  reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_DEFENSE_UPGRADE_COMPLETE"});
}

void ActionMenu::askToCancel() {
  const auto cancel = [uid = building_.uid] { notify(Event::EVENT_DEFENCE_CANCEL_UPGRADE, {uid}); };
  cancelQuestion_ = askYesNo(ZORDER_DEFENCE_WINDOW, {.content = say("取消升级会返回提示"), .yes = cancel});
}
