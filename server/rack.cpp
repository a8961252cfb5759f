// The rack of changing goods, of the namespace "shop".
#include <shop.pb.h>

#include <algorithm>
#include <array>

#include "allowance.h"
#include "config/status.h"
#include "data/prop.h"
#include "data/shop.h"
#include "data/stage.h"
#include "data/tables.h"
#include "data/token.h"
#include "engine/clock.h"
#include "formula/hero.h"
#include "game.h"
#include "money.h"
#include "weighted.h"

namespace {

// Diamonds for the day's first, second, ... refresh; the last price stays.
constexpr std::array kRefreshCosts{20, 20, 50, 50, 100, 100, 200};

struct RackRule {
  int id = 0, rack_num = 0;
  std::vector<int> for_sale_rule;  // places for each appear type, from 1 on
};

void read(data::Cells& in, RackRule& row) {
  in("id", row.id)("rack_num", row.rack_num)("for_sale_rule", row.for_sale_rule);
}

// At the last level experience does nothing.
bool isUseless(Player& player, int gid) {
  // Below the last level nothing is useless. At it, an item counts as useless if it is a prop
  // whose first reward is experience; later rewards are not looked at. An unknown gid is not
  // useless.
  if (player.role().hero().level() < formula::max_level()) return false;
  const auto* goods = data::shop_goods().find(gid);
  const auto* prop = goods && goods->goods.type == "prop" ? data::prop().find(goods->goods.id) : nullptr;
  return prop && !prop->reward.empty() && prop->reward.front().type == "exp";
}

// This replaces the goods and their time but leaves the count and price of refreshes, which rackOf
// writes.
void restock(Player& player, pb::shop::Goods& rack) {
  const int stage = data::level_stage("shop_goods", player.role().hero().level());
  rack.clear_goodses();
  int type = 0;
  // A rule of 3 and 2 gives up to three goods of type 1 and two of type 2. places is a copy, so
  // counting it down leaves the shared table as it is.
  for (int places : data::tables->get<RackRule>("server/shop_base").rows().front().for_sale_rule) {
    ++type;
    std::vector<int> offers;
    for (const auto& goods : data::shop_goods())
      if (goods.level_stage == stage && goods.appear_type == type && !isUseless(player, goods.id))
        offers.push_back(goods.id);
    // When there are fewer offers than places, the rack just gets shorter.
    for (; places > 0 && !offers.empty(); --places) {
      auto& item = *rack.add_goodses();
      item.set_gid(pickAny(offers));
      item.set_is_can_buy(true);
      // Each gid lies on the rack at most once. BuyGoods relies on this, as it finds an item by
      // its gid alone.
      std::erase(offers, item.gid());
    }
  }
  // This stores the reset that lies ahead. EnterShop compares it with the clock to see whether the
  // goods are due to change.
  rack.set_refresh_hour(nextReset("shop_refresh_item"));
}

// The rack with today's count and price of refreshes. What has become useless on it is sold out.
pb::shop::Goods& rackOf(Player& player) {
  auto& shop = player.get<pb::state::Shop>();
  // The renewal has to come before the count is read, or the first refresh of a new day would
  // still have yesterday's price.
  renewIfDue(*shop.mutable_refreshes(), nextReset("shop_refresh_times"));
  auto& rack = *shop.mutable_rack();
  for (auto& item : *rack.mutable_goodses())
    if (isUseless(player, item.gid())) item.set_is_can_buy(false);
  const int used = shop.refreshes().used();
  rack.set_cur_refresh_times(used);
  // The count of refreshes used is the index of the next price: 0 gives 20, 2 gives 50, and 6 or
  // more stays at 200.
  rack.set_next_refresh_cost(kRefreshCosts[std::min<std::size_t>(used, kRefreshCosts.size() - 1)]);
  return rack;
}

}  // namespace

void serveRack() {
  // The goods change only when the player enters, so that what his screen shows can still be bought.
  game->answer<pb::shop::EnterShop>([](Player& player, const pb::shop::EnterShop&) {
    auto& rack = rackOf(player);
    if (hasCome(rack.refresh_hour(), nextReset("shop_refresh_item"))) restock(player, rack);
    pb::shop::OnEnterShop reply;
    *reply.mutable_detail() = rack;
    return reply;
  });

  game->answer<pb::shop::RefreshShop>([](Player& player, const pb::shop::RefreshShop&) {
    // The price is read before this refresh is counted, so the player pays what he was shown.
    pay(player, "gold", rackOf(player).next_refresh_cost());
    auto& refreshes = *player.get<pb::state::Shop>().mutable_refreshes();
    refreshes.set_used(refreshes.used() + 1);
    // The second call writes the new count and the next price into the rack. After the day's
    // second refresh, paid with 20, the reply names 50.
    auto& rack = rackOf(player);
    restock(player, rack);
    auto reply = success<pb::shop::OnRefreshShop>();
    *reply.mutable_detail() = rack;
    return reply;
  });

  game->answer<pb::shop::BuyGoods>([](Player& player, const pb::shop::BuyGoods& buy) {
    // rackOf has already marked useless goods as sold out, so such an item is refused even if the
    // client still shows it.
    auto& items = *rackOf(player).mutable_goodses();
    const auto item = std::ranges::find(items, buy.gid(), &pb::shop::Goods::Item::gid);
    const data::RackGoods* goods = data::shop_goods().find(buy.gid());
    // Both lookups are tested before either result is used: the gid must be in the table and on
    // this player's rack.
    need(goods && item != items.end(), status::BUY_TYPE_NOT_EXIST);
    need(item->is_can_buy(), status::GOODS_SOLD_OUT);
    const std::string& currency = data::token_base().find(goods->currency_id)->type;
    // Wealth is tested here so that a lack of money gets the shop's own status, and before the
    // item is marked as sold.
    need(wealth(player, currency) >= goods->price, status::NOT_ENOUGH_TOKEN);
    // Each item can be bought once, until the rack is stocked again.
    item->set_is_can_buy(false);
    pay(player, currency, goods->price);
    give(player, goods->goods);
    auto reply = success<pb::shop::OnBuyGoods>();
    reply.set_gid(buy.gid());
    return reply;
  });
}
