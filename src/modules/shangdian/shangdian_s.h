#pragma once

#include <shop.pb.h>

#include <cstdint>

#include "data/lottery.h"
#include "modules/shangdian/spare/earlierdraws.h"

// The namespace "shop": lottery boxes, the rack, and the goods that are always on sale.
class ShopService : public EarlierDraws {
 public:
  ShopService();

  void EnterBox(const data::BoxRow& box);
  void DrawLottery(int box_id, int card_id) {
    draw<pb::shop::DrawLottery, pb::shop::OnDrawLottery>(box_id, card_id);
  }
  void TenDrawLottery(int box_id, int card_id) {
    draw<pb::shop::TenDrawLottery, pb::shop::OnTenDrawLottery>(box_id, card_id);
  }

  void EnterShop() { request(pb::shop::EnterShop()); }
  void RefreshShop() { requestOnce<pb::shop::OnRefreshShop>(pb::shop::RefreshShop()); }
  void BuyGoods(int gid);

  // Each is answered by EVENT_SHOP_BUYRET.
  void BuyPeriodProtect(int goods_id) { buy<pb::shop::BuyPeriodProtect>(goods_id); }
  void BuyMilitaryExploit(int goods_id) { buy<pb::shop::BuyMilitaryExploit>(goods_id); }
  void BuyRune(int goods_id) { buy<pb::shop::BuyRune>(goods_id); }
  void BuyResource(int goods_id) { buy<pb::shop::BuyResource>(goods_id); }
  void BuyActivity(int goods_id) { buy<pb::shop::BuyActivity>(goods_id); }

  // Any amount of the currency that these goods sell. Answered by opcode::SHOP_BUYRESOURCEBYAMOUNT.
  void BuyResourceByAmount(int goods_id, std::int64_t amount);

 private:
  template <class Request, class Reply>
  void draw(int box_id, int card_id) {
    Request message;
    message.set_box_id(box_id);
    message.set_card_id(card_id);
    requestOnce<Reply>(message);
  }

  template <class Request>
  void buy(int goods_id) {
    Request message;
    message.set_goods_id(goods_id);
    requestInTurn<pb::shop::onBuyRet>(message);
  }
};

inline constexpr The<ShopService> shopService;
