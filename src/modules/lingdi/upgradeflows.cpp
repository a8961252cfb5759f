/*
 * Stands between the windows and manorService: each flow checks or asks first and sends its
 * request only when that has succeeded. Starting goes through isUpgradeAsk, for which
 * upgradeFromWindow first closes the window. Finishing at once and cancelling ask in a dialog and
 * send from its callback. The last question about finishing is remembered, so that others can find
 * its button.
 */
#include "modules/lingdi/upgradeflows.h"

#include "config/opcode.h"
#include "config/zorder.h"
#include "modules/juese/juese_m.h"
#include "modules/lingdi/lingdi_m.h"
#include "modules/lingdi/lingdi_s.h"
#include "modules/shangdian/shared/checkcost.h"
#include "proxy/guide.h"
#include "proxy/lhelper.h"
#include "proxy/uimanager.h"

// The price is that of this moment, as time has passed since the question.
static void finishNow(Manor building, int tech) {
  if (!checkcost::canPayOrWarn(SPEND_GOLD, manorModel->getBRightNowGold(building, tech))) return;
  manorService->QuickenUpgrade(jobOf(building, tech), tech ? 0 : opcode::MANOR_QUICKENUPGRADE.name.code);
}

// The silent twin of the checks in isUpgradeAsk, which warn the player. A change to the conditions
// there belongs here too, or the tutorial moves on although no upgrade starts.
static bool canBegin(Manor building) {
  return (isInstitute(building) || roleModel->GetCurrentRole().cur_activity > 0) &&
         manorModel->canPay(manorModel->retrunMValue(building));
}

void UpgradeFlows::upgradeFromWindow(Manor building, LiteFrame& window) {
  // While cursed items are being made, the factory cannot be upgraded; this message leaves the
  // window open.
  if (building == Manor::DamnFactory && manorModel->getDamnTimeAll() > 0)
    return uiManager->CreateMsg({say("有咒物在生产中")});
  if (gameQueries->isGuiding() && canBegin(building)) {  // before the closing window leads the tutorial back
    manorModel->SetIsUpgrading(building);
    reportGuide(GEvent::GEVENT_CLICK, {guideStep("BULIDING_UPGRADE_BTN", building)});
  }
  window.ToClose();
  isUpgradeAsk(building);
}

void UpgradeFlows::isUpgradeAsk(Manor building, int tech) {
  // Research at an institute takes no activity point, so only other buildings are stopped here.
  if (!isInstitute(building) && roleModel->GetCurrentRole().cur_activity <= 0)
    return uiManager->CreateMsg({say("行动力不足,完成其他建筑以释放行动力")});
  const ManorPrice price = manorModel->retrunMValue(building, tech);
  if (checkcost::canPayOrWarn(price.currency, price.amount))
    manorService->Upgrade(jobOf(building, tech), opcode::MANOR_BUILDING_UPGRADE.name.code);
}

void UpgradeFlows::isRightNowAsk(Manor building, int tech) {
  const auto dialog = showDialog(ZORDER_DEFENCE_WINDOW, {.content = say("是否立即完成"),
                                                         .func = [=](int) { finishNow(building, tech); }});
  // This price is only shown. finishNow() works it out again when the player confirms, so the
  // amount paid can differ from it.
  dialog->SetOneButtonRes(SPEND_GOLD, manorModel->getBRightNowGold(building, tech));
  // Both are stored before the guide event, so that a listener which asks for the button or the
  // building gets those of this dialog.
  asked_ = building;
  confirm_ = dialog->GetOneButton();
  reportGuide(GEvent::GEVENT_OPEN_VIEW, {guideStep("UPGRADE_COMPLETE", building)});
}

void UpgradeFlows::isCancelUpgradeAsk(Manor building, int tech) {
  const auto cancel = [=] {
    manorService->CancelUpgrade(jobOf(building, tech), tech ? 0 : opcode::MANOR_UPGRADE_CANCEL.name.code);
  };
  lhelper::ask({.str = say("取消升级会返回一半升级资源"), .func2 = cancel});
}
