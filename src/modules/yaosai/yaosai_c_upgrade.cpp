// Upgrades, cancels and finishes, and the clock. All but a paid finish take effect before the server answers.
#include "config/events.h"
#include "data/quicken.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/shangdian/shared/checkcost.h"
#include "modules/yaosai/interface/notices.h"
#include "modules/yaosai/interface/yaosaipane.h"
#include "modules/yaosai/yaosai_c.h"
#include "modules/yaosai/yaosai_s.h"
#include "proxy/uimanager.h"

using fortress::Building;
using fortress::Uid;

void DefenceController::listenToUpgrades() {
  on(Event::EVENT_UPGRADE_BUILD, [this](const BuildingChoice& choice) { Upgrade_Build(choice.uid); });
  on(Event::EVENT_DEFENCE_CANCEL_UPGRADE, [this](const BuildingChoice& choice) { cancelWork(choice.uid); });
  on(Event::EVENT_DEFENCE_DIRECT_DONE, [this](const BuildingChoice& choice) { finishNow(choice.uid); });

  // After cancelWork the building is already gone from the grid, and remove does nothing for an
  // unknown uid.
  on(Event::EVENT_DEFENCE_ON_CANCEL_DEPLOY, [this](const BuildingChoice& cancelled) {
    defenceModel->remove(cancelled.uid);
    refresh();
    reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_DEFENSE_CANCEL"});
  });
  // Nothing was changed ahead for a paid finish, so the new level takes effect here.
  for (const auto* paid : {&Event::EVENT_DEFENCE_ON_COST_COMPLETE, &Event::EVENT_DEFENCE_ON_COST_UPGRARDE}) {
    on(*paid, [this](const BuildingLevel& reached) {
      applyLevel(reached);
      if (editor_) editor_->Hide_DragLayer();
    });
  }
  // New buildings start at level 0, so reaching 1 means that one was set up; 2 or more means an
  // upgrade.
  on(Event::EVENT_DEFENCE_ON_TIME_COMPLETE, [this](const BuildingLevel& reached) {
    if (applyLevel(reached) && editor_)
      uiManager->CreateMsg({reached.level == 1 ? say("部署成功") : say("升级成功")});
  });
}

void DefenceController::Upgrade_Build(Uid uid) {
  const Building* building = defenceModel->grid().find(uid);
  if (!editor_ || !building || building->isWorking()) return;
  // The top level is ruled out before next() is asked for. Until the last check has passed,
  // nothing is sent or changed.
  if (building->level >= building->kind.maxLevel()) return fortress_notice::MaxLevelDialog();
  const data::DefenseLevel& next = building->next();
  if (next.town_level > manorModel->getCastleLevel()) return fortress_notice::CastleLevelLimitDlg();
  if (!checkcost::canPayOrWarn(SPEND_JEWEL, next.jewel)) return;
  if (roleModel->GetCurrentRole().cur_activity <= 0) return fortress_notice::DirectUpgradeDialog();

  reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_DEFENSE_UPGRADE_BTN"});
  defenceService->upgrade(uid);
  // Only the timer starts; the building keeps its level until tick or a reply raises it.
  defenceModel->startWork(uid);
  aheadOfServer_ = true;
  editor_->Hide_DragLayer();
}

void DefenceController::cancelWork(Uid uid) {
  const Building* building = defenceModel->grid().find(uid);
  if (!editor_ || !building || !building->isWorking()) return;
  // A built one stays: at level 3, on its way to 4, setLevel writes 3 again and thereby stops the
  // timer. One still under construction is removed, after which the pointer must not be used, only
  // the uid.
  if (building->isBuilt()) {
    defenceModel->setLevel(uid, building->level);
    defenceService->cancelUpgrade(uid);
  } else {
    defenceModel->remove(uid);
    defenceService->cancelDeploy(uid);
  }
  aheadOfServer_ = true;
  editor_->Hide_DragLayer();
}

void DefenceController::finishNow(Uid uid) {
  const Building* building = defenceModel->grid().find(uid);
  if (!building) return;
  // The price follows from the time left at this moment. The model waits for the reply, as the
  // gold is not yet taken.
  if (!checkcost::canPayOrWarn(SPEND_GOLD, data::time_to_gold(building->remain))) return;
  reportGuide(GEvent::GEVENT_ENTER_DEFENCE);
  reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_DEFENSE_UPGRADE_COMPLETE_SURE"});
  defenceService->costComplete(uid);
}

// False if the reply names no building of the fortress.
bool DefenceController::applyLevel(const BuildingLevel& reached) {
  // Say the clock has brought a building to level 3 and its next upgrade is running: a late reply
  // for 3 matches the level and leaves the timer alone. For a paid finish from 2 to 3 the levels
  // differ, so setLevel applies.
  const Building* building = reached.uid ? defenceModel->grid().find(*reached.uid) : nullptr;
  if (!building) return false;
  // A late reply must not stop the upgrade that the player has begun since.
  if (!building->isWorking() || building->level != reached.level)
    defenceModel->setLevel(building->uid, reached.level);
  refresh();
  if (editor_) editor_->celebrate(building->uid);
  return true;
}

void DefenceController::UpgradeUpdate(int seconds) {
  // tick has already raised these levels; the server is told afterwards, even with the window
  // closed.
  for (const Uid uid : defenceModel->tick(seconds)) {
    defenceService->timeComplete(uid);
    aheadOfServer_ = true;
    if (editor_ && editor_->carries(uid)) editor_->Hide_DragLayer();
  }
  refresh();
  // An open editor keeps the clock even when nothing is at work, since an upgrade may begin there.
  // Once stopped, the handle is 0 and open() can start it anew.
  const auto works = [](const auto& building) { return building.second.isWorking(); };
  if (!editor_ && std::ranges::none_of(defenceModel->grid().buildings(), works))
    timers->cancel(std::exchange(buildUpgradeTimer_, 0));
}
