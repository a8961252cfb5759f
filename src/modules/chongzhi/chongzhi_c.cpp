/*
 * Opens the recharge window and the gift window, and leads a purchase through its stages. A tapped
 * product goes to ReadyPay, the ready order reaches pay by an event, the platform's store takes it
 * over, and the receipt is kept before the server is told. The recharge model holds what the
 * stages share: whether the store's window is on its way, and the gift's status, which decides
 * what a tap on the gift does.
 */
#include "modules/chongzhi/chongzhi_c.h"

#include <utility>

#include "config/events.h"
#include "config/zorder.h"
#include "isolated/callplatform.h"
#include "modules/chongzhi/chongzhi_m.h"
#include "modules/chongzhi/chongzhi_s.h"
#include "modules/chongzhi/events.h"
#include "modules/chongzhi/interface/chongzhipane.h"
#include "modules/chongzhi/interface/firstrechargewindow.h"
#include "modules/chongzhi/receipts.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/lingdi/events.h"
#include "modules/vip/events.h"
#include "modules/xitong/events.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "proxy/callserver.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "ui/windowparts.h"

// The receipt may come when its owner has left; it then waits for his next login.
static void pay(const RechargeOrder& order) {
  // The owner is fixed now and not when the receipt comes, so it is filed under the player who
  // paid even if another has logged in since.
  const auto paid = [owner = Receipts::ofCurrentPlayer(),
                     order_id = order.order_id](const std::string& receipt) {
    // Kept first, whatever the login's state, so that a receipt not reported here is still there
    // for the UpdatePayResult at EVENT_ALL_DATA_READY_INIT.
    owner.keep(order_id, receipt);
    if (!accountModel->GetIsInLogin() && owner == Receipts::ofCurrentPlayer())
      rechargeService->UpdatePayResult();
  };
  // Set before the call, so that nothing that happens during it finds the flag missing. It also
  // lapses the requests still waiting, and taking it back after a refusal does not revive them.
  rechargeModel->setPaymentComing(true);
  const bool comes = callPlatform->purchase({.item = order.item,
                                             .inform_call_url = order.inform_call_url,
                                             .order_id = order.order_id,
                                             .cost = std::to_string(order.cost),
                                             .desc = say("充值%s元", order.cost),
                                             .callback = paid});
  if (!comes) rechargeModel->setPaymentComing(false);
}

RechargeController::RechargeController() : BaseController("partnerController2015-01-15") {
  on(Event::EVENT_RECHARGE_OPEN_RECHARGE_PANE, [this] {
    if (rechargeModel->IsOpenCharge()) return ask();
    uiManager->CreateMsg({say("游戏封测期间，充值功能暂时不开放"), MSG_WARM});
  });
  on(Event::EVENT_RECHARGE_UPDATE_RECHARGE_PANE, [](const pb::recharge::OnGetRechargeStatus& status) {
    rechargeModel->SetStatusList({status.status_list().begin(), status.status_list().end()});
  });
  on(Event::EVENT_RECHARGE_ON_READY_PAY, pay);
  // The payment window has come. Whoever taps a product after that has closed it.
  on(Event::EVENT_SYSTEM_LEAVE_SCREEN, [] { rechargeModel->setPaymentComing(false); });
  on(Event::EVENT_RECHARGE_ON_UPDATE_PAY_RESULT, [this] {
    if (window_) window_->updatePane();
  });
  on(Event::EVENT_ALL_DATA_READY_INIT, [] { rechargeService->UpdatePayResult(); });

  on(Event::EVENT_RECHARGE_OPEN_FIRST_RECHARGE_PANE, [this] { openGift(); });
  on(Event::EVENT_RECHARGE_ON_ACCEPT_FIRST_REWARD, [this](bool given) {
    // The status decides whether the gift was accepted; the event's flag only chooses between
    // showing the rewards and saying that they were taken before. A failure returns early and
    // leaves the gift window open for another tap.
    if (rechargeModel->GetGiftStatus() != accept_status::kAccepted) return toastFailure(status::FAIL);
    if (given) {
      toastRewards(RechargeModel::firstGift());
    } else {
      uiManager->CreateMsg({say("已领取")});
    }
    if (gift_) gift_->CloseFrame();
  });
}

// The window shows what the player has bought already.
void RechargeController::ask() {
  callServer<pb::recharge::OnGetRechargeStatus>(this, {.send = [] { rechargeService->GetRechargeStatus(); },
                                                       .done =
                                                           [this](const auto&) {
                                                             // Checked when the reply comes, because several taps
                                                             // may have requests under way: the first reply opens
                                                             // the window, and a later one finds it there.
                                                             if (!window_) open();
                                                           }});
}

void RechargeController::open() {
  resourceProxy->LoadResourceByModule("chongzhi");
  window_ = openWindow<RechargeWindow>(aboveQuestions(ZORDER_NOTICE));
  window_->AddListener(this, Event::EVENT_RECHARGE_OP_CLICK_ITEM,
                       [](int product) { rechargeService->ReadyPay(product); });
  window_->AddListener(this, Event::EVENT_RECHARGE_OP_CLICK_VIPBTN, [] { notify(Event::EVENT_VIP_SHOW); });
  window_->AddListenerCLose([] {
    notify(Event::EVENT_MANOR_BUILDING_CLOSE, {});
    notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
  });
}

void RechargeController::openGift() {
  // The button's text is given only when the window is made, so an open one is replaced to show
  // the present status.
  if (gift_) gift_->CloseFrame();
  resourceProxy->LoadResourceByModule("chongzhi");
  gift_ = openWindow<FirstRechargeWindow>(ZORDER_MAIN_DAILOG, rechargeModel->GetGiftName(),
                                          [this] { tapGift(); });
}

void RechargeController::tapGift() {
  const std::string& status = rechargeModel->GetGiftStatus();
  // The window stays open here until the event for the accepted reward closes it.
  if (status == accept_status::kAcceptable) return rechargeService->AcceptFirstChargeGift();
  // With any status but these two, such as accepted, the tap does nothing.
  if (status != accept_status::kUnacceptable) return;
  ask();
  // Comes last, since this method runs from the window's own callback.
  gift_->CloseFrame();
}
