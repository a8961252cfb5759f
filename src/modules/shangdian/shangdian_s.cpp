/*
 * Sends the shop's requests and writes the replies into shopModel. Each handler that changes the
 * model does so first and raises EVENT_SHOP_DATA_CHANGE afterwards, because the open page repaints
 * from the model on that event. Draws, refreshes and purchases that the server refused leave the
 * model as it was and raise nothing.
 */
#include "modules/shangdian/shangdian_s.h"

#include "config/opcode.h"
#include "config/status.h"
#include "modules/shangdian/events.h"
#include "modules/shangdian/shangdian_m.h"

// The model follows every reply, also one that comes after its screen has stopped waiting.
ShopService::ShopService() {
  accept<pb::shop::OnEnterBox>([](const auto& reply) {
    shopModel->SetCards(reply.cards());
    notify(Event::EVENT_SHOP_DATA_CHANGE);
  });
  accept<pb::shop::OnDrawLottery>([](const auto& reply) {
    if (reply.code() != status::SUCCESS) return;
    shopModel->UpdateCard(reply.card_info());
    notify(Event::EVENT_SHOP_DATA_CHANGE);
  });
  accept<pb::shop::OnEnterShop>([](const auto& reply) {
    shopModel->SetGoods(reply.detail());
    notify(Event::EVENT_SHOP_DATA_CHANGE);
  });
  accept<pb::shop::OnRefreshShop>([](const auto& reply) {
    if (reply.retcode() != status::SUCCESS) return;
    shopModel->SetGoods(reply.detail());
    notify(Event::EVENT_SHOP_DATA_CHANGE);
  });
  accept<pb::shop::OnBuyGoods>([](const auto& reply) {
    if (reply.retcode() != status::SUCCESS) return;
    // The rest of the rack stays as it is; a purchase does not bring a new list.
    shopModel->MarkSold(reply.gid());
    notify(Event::EVENT_SHOP_DATA_CHANGE);
  });
  // This push leaves the model alone. It only passes on the id, from which the controller finds
  // what was bought.
  accept<pb::shop::onBuyRet>([](const auto& push) { notify(Event::EVENT_SHOP_BUYRET, {push.goods_id()}); });

  accept<pb::shop::GainCard>([](const auto&) { notify(Event::EVENT_SHOP_CARD); });
  // Accepted without a handler, so these replies change nothing in the model.
  accept<pb::shop::OnTenDrawLottery, pb::shop::OnGetShopInfo>();
}

void ShopService::EnterBox(const data::BoxRow& box) {
  shopModel->OpenBox(box);  // the reply does not name its box
  pb::shop::EnterBox enter;
  enter.set_box_id(box.id);
  request(enter);
}

void ShopService::BuyGoods(int gid) {
  pb::shop::BuyGoods purchase;
  purchase.set_gid(gid);
  requestOnce<pb::shop::OnBuyGoods>(purchase);
}

void ShopService::BuyResourceByAmount(int goods_id, std::int64_t amount) {
  pb::shop::BuyResourceByAmount purchase;
  purchase.set_goods_id(goods_id);
  purchase.set_amount(amount);
  // The request carries the opcode under which its answer comes back.
  purchase.set_opcode(opcode::SHOP_BUYRESOURCEBYAMOUNT.name.code);
  requestInTurn(purchase);
}
