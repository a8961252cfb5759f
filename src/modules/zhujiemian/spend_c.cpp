/*
 * Reacts to events about paying: a shortage goes to tellShortage, a confirmation to costgold, and
 * a wish for energy to offerEnergy. The last asks the server for the remaining purchases,
 * showEnergyOffer turns the reply into a dialog, and its button calls buyEnergy with the amount
 * and cost of that same offer.
 */
#include "modules/zhujiemian/spend_c.h"

#include <cmath>

#include "config/events.h"
#include "config/zorder.h"
#include "data/prop.h"
#include "data/token.h"
#include "formula/wholepart.h"
#include "modules/chongzhi/events.h"
#include "modules/juese/juese_m.h"
#include "modules/shangdian/shared/checkcost.h"
#include "modules/shangdian/shared/costgold.h"
#include "modules/zhujiemian/events.h"
#include "modules/zhujiemian/interface/offers.h"
#include "modules/zhujiemian/zhujiemian_s.h"
#include "proxy/callserver.h"
#include "proxy/lhelper.h"
#include "ui/toast.h"

namespace {

constexpr double kAlertSeconds = 1, kNextFrame = 0.001;

std::string nameOfMissing(const SpendRequest& request) {
  if (request.type != SPEND_PROP) return nameOfResource(request.type);
  // An id without an entry, or an entry without a name, falls back to the general word for an
  // item.
  const auto* prop = data::prop().find(request.id);
  return say(prop && !prop->name.empty() ? prop->name : "道具");
}

// The feature is never resumed from here: the player comes back to it with what he lacked.
void tellShortage(const SpendRequest& request) {
  // These two types end here, with neither a message nor a call of cancel.
  if (request.type == SPEND_ENERGY || request.type == SPEND_PLUNDER_TOKEN) return;
  if (request.type == SPEND_GOLD) {
    lhelper::ask({.str = say("钻石不足，马上去充值吧!"),
                  .onetext = say("购买"),
                  .func2 = [] { notify(Event::EVENT_RECHARGE_OPEN_RECHARGE_PANE); },
                  .winClose = request.cancel});
    return;
  }
  // For diamonds the dialog receives cancel as its winClose. The other types open no dialog, so a
  // timer calls it shortly afterwards, outside the handling of this event.
  if (request.cancel) timers->once(kNextFrame, request.cancel);
  if (request.type == SPEND_SILVER) return checkcost::showNotEnoughWarm(data::token_of_type("silver")->id);
  showAlert({.text = nameOfMissing(request) + say("不足"), .kind = MSG_WARM, .seconds = kAlertSeconds});
}

void buyEnergy(int amount, int cost) {
  if (!checkcost::canPayOrWarn(SPEND_GOLD, cost)) return;
  mainGameService->BuyEnergy();
  // The toast waits for the server's reply, and a null reply shows none. The amount is copied
  // because this function has returned by then.
  mainGameService->mark_call<pb::shop::onBuyEnergy>([amount](const auto* reply, Outcome) {
    if (reply) showToast({say("体力+%d", amount), MSG_ENERGY});
  });
}

void showEnergyOffer(const pb::shop::OnGetBuyEnergyLeftTimes& offer) {
  if (offer.left_times() <= 0) return showAlert({say("今天购买次数已用完"), MSG_STENGTH_FAILD});
  // A fractional price is rounded up, so 12.2 costs 13 diamonds.
  const int amount = offer.buy_energy_value(), cost = wholePart(std::ceil(offer.need_gold()));
  openWindow<EnergyDialog>(
      ZORDER_MAIN_DAILOG,
      EnergyOffer{.amount = amount, .cost = cost, .timesLeft = offer.left_times(), .buy = [amount, cost] {
                    buyEnergy(amount, cost);
                  }});
}

}  // namespace

SpendController::SpendController() : BaseController("spendController") {
  on(Event::EVENT_GLOBAL_SPEND_HAVENOTENOUGH, tellShortage);
  on(Event::EVENT_GLOBAL_USEGOLD_CONFIRM, [](const GoldConfirm& confirm) { costgold::Show(confirm); });
  on(Event::EVENT_MAINGAME_BUYENERGY, [this] { offerEnergy(); });
}

void SpendController::offerEnergy() {
  const auto& hero = roleModel->GetCurrentRole();
  // Energy may stand above the maximum, which counts as full too; no request is sent then.
  if (hero.energy >= hero.max_energy) return showAlert({say("体力值已满无需购买"), MSG_STENGTH_FAILD});
  callServer<pb::shop::OnGetBuyEnergyLeftTimes>(
      this, {.send = [] { mainGameService->GetBuyEnergyLeftTimes(); }, .done = showEnergyOffer});
}
