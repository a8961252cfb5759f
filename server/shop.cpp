// The goods that the namespace "shop" always sells. Boxes and rack have files of their own.
#include "data/shop.h"

#include <charge.pb.h>
#include <shop.pb.h>

#include "config/resources.h"
#include "config/status.h"
#include "formula/price.h"
#include "game.h"
#include "money.h"

namespace {

constexpr std::int64_t kLargestAmount = 100'000'000;

// An unknown category and an unknown id are refused alike, so callers get goods that exist.
const data::ShopGoods& goodsOf(const char* category, int id) {
  const auto* row = data::shop().find(category);
  const auto* goods = row ? row->subobject.find(id) : nullptr;
  need(goods, status::NOT_EXIST_PRODUCT_ID);
  return *goods;
}

// Answers Request by finding the goods in the category and leaving payment and delivery to the
// rule. A rule refuses through need, which doesn't return then, so the reply goes out only after
// the rule has run to its end.
template <class Request>
void sell(const char* category, void (*rule)(Player&, const data::ShopGoods&)) {
  game->answer<Request>([category, rule](Player& player, const Request& buy) {
    rule(player, goodsOf(category, buy.goods_id()));
    pb::shop::onBuyRet reply;
    reply.set_goods_id(buy.goods_id());
    return reply;
  });
}

void sellResource(Player& player, const std::string& currency, std::int64_t amount) {
  // The amount can come straight from the client. Zero, negative and oversized ones are refused
  // before a price is worked out.
  need(amount > 0 && amount <= kLargestAmount, status::PARAM_WRONG);
  // Whatever is neither silver nor jewel is priced as an element.
  const Resource kind = currency == "silver" ? DLL_SILVER : currency == "jewel" ? DLL_JEWEL : DLL_ELEM;
  pay(player, "gold", formula::buy_source_cost(kind, amount));
  give(player, currency, amount);
}

// Both times start at the purchase and are run down by wearOutShield. With a protect of 100 and a
// cd of 300, the next shield can be bought after 300 seconds, though the first ended after 100.
void sellShield(Player& player, const data::ShopGoods& goods) {
  auto& shield = *player.role().mutable_protected_();
  need(shield.remain() <= 0, status::IN_PROTECT);
  need(shield.cdtime() <= 0, status::IN_CDTIME);
  pay(player, "gold", goods.need_gold);
  shield.set_remain(goods.protect);
  shield.set_cdtime(goods.cd);
}

void sellActionPoint(Player& player, const data::ShopGoods& goods) {
  // One point is sold at a time and only below the maximum, so a purchase can't exceed it.
  need(player.role().cur_activity() < player.role().max_activity(), status::LIMIT_ACTIVITY);
  pay(player, "gold", goods.need_gold);
  player.role().set_cur_activity(player.role().cur_activity() + 1);
}

}  // namespace

void serveShop() {
  // It names no product and brings no receipt: diamonds are bought through the namespace "recharge".
  game->answer<pb::charge::charge>(
      [](Player&, const pb::charge::charge&) { throw Refusal(status::NOT_EXIST_PRODUCT_ID); });
  sell<pb::shop::BuyPeriodProtect>("period_protect", sellShield);
  sell<pb::shop::BuyActivity>("activity", sellActionPoint);
  sell<pb::shop::BuyResource>("resource", [](Player& player, const data::ShopGoods& goods) {
    sellResource(player, goods.type, goods.num);
  });
  sell<pb::shop::BuyRune>("rune", [](Player& player, const data::ShopGoods& goods) {
    pay(player, "silver", goods.need_silver);
    give(player, {.type = "rune", .id = goods.rune_id});
  });
  sell<pb::shop::BuyMilitaryExploit>("military_exploit", [](Player& player, const data::ShopGoods& goods) {
    pay(player, "gold", goods.need_gold);
    give(player, "military_exploit", goods.count);
  });
  // Here the client chooses the amount and the row gives only the type; BuyResource takes the
  // amount from the row as well.
  game->answer<pb::shop::BuyResourceByAmount>([](Player& player, const pb::shop::BuyResourceByAmount& buy) {
    sellResource(player, goodsOf("resource", buy.goods_id()).type, buy.amount());
  });
}
