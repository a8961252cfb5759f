/*
 * Turns the server's recharge messages into model changes and events, and sends the requests for
 * orders, receipts and the gift. A purchase starts in ReadyPay(), passOnOrder() matches the
 * returned order to a product, and UpdatePayResult() later sends the kept receipts, which stay
 * stored until they are answered. The handlers that change the model do so before they notify, so
 * listeners read the new state.
 */
#include "modules/chongzhi/chongzhi_s.h"

#include "modules/chongzhi/chongzhi_m.h"
#include "modules/chongzhi/events.h"
#include "modules/chongzhi/receipts.h"
#include "zarn/facade.h"
#include "zarn/log.h"

namespace {

template <class Result>
void keepResult(const Result& result) {
  rechargeModel->SetGiftStatus(result.gift_status());
  rechargeModel->SetStatusList({result.status_list().begin(), result.status_list().end()});
  notify(Event::EVENT_RECHARGE_ON_UPDATE_PAY_RESULT);
}

void passOnOrder(const pb::recharge::OnReadyPay& order) {
  const data::RechargeRow* product = rechargeModel->takeOrder(order.cost());
  if (!product) return vellog("nobody waits for order %s", order.order_id());
  notify(Event::EVENT_RECHARGE_ON_READY_PAY,
         {product->item, order.order_id(), order.inform_call_url(), order.cost()});
}

}  // namespace

RechargeService::RechargeService() {
  using namespace pb::recharge;
  accept<OnGetRechargeStatus>(
      [](const auto& reply) { notify(Event::EVENT_RECHARGE_UPDATE_RECHARGE_PANE, reply); });
  accept<OnReadyPay>(passOnOrder);
  accept<OnUpdatePayResult>([](const auto& reply) {
    // The loop may well have nothing to do: with three receipts sent, the first two answers yield
    // no orders and the third yields all three.
    for (const auto& order_id : rechargeModel->answerReceipt()) Receipts::ofCurrentPlayer().forget(order_id);
    keepResult(reply);
  });
  accept<NtfRechargeSuccess>([](const auto& push) { keepResult(push); });
  accept<GiftStatusNtf>([](const auto& push) {
    rechargeModel->SetGiftStatus(push.gift_status());
    notify(Event::EVENT_RECHARGE_GIFT_STATUS);
  });
  accept<OnAcceptFirstChargeGift>([](const auto& reply) {
    rechargeModel->settleClaim(reply.is_success());
    notify(Event::EVENT_RECHARGE_ON_ACCEPT_FIRST_REWARD, reply.is_success());
  });
}

// Without a reply it is asked for once more: it is given only once, and the reply tells whether it was.
void RechargeService::AcceptFirstChargeGift() {
  const pb::recharge::AcceptFirstChargeGift claim;
  requestOnce<pb::recharge::OnAcceptFirstChargeGift>(claim, [this, claim] {
    // Must be noted before the second claim goes out, because it changes how a refusal of that
    // claim is read.
    rechargeModel->loseClaim();
    request(claim);
  });
}

void RechargeService::ReadyPay(int product) {
  // Noted before sending, since the reply can be matched only against a request that the model
  // already knows.
  rechargeModel->expectOrder(product);
  pb::recharge::ReadyPay ready;
  ready.set_id(product);
  request(ready);
}

void RechargeService::UpdatePayResult() {
  for (const auto& [order_id, voucher] : Receipts::ofCurrentPlayer().all()) {
    // Skipping those under way keeps repeated calls from sending a receipt twice, which would also
    // upset the count of answers.
    if (!rechargeModel->sendReceipt(order_id)) continue;
    pb::recharge::UpdatePayResult result;
    result.set_order_id(order_id);
    result.set_voucher(voucher);
    request(result);
  }
}
