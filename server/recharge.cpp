// Orders, their receipts, and the gift for the first recharge.
#include "data/recharge.h"

#include <activity_state.pb.h>
#include <recharge.pb.h>

#include <algorithm>

#include "allowance.h"
#include "config/claims.h"
#include "config/demoreceipt.h"
#include "config/status.h"
#include "game.h"
#include "keeper.h"
#include "money.h"
#include "vip.h"
#include "web.h"
#include "zarn/format.h"

namespace {

namespace recharge = pb::recharge;

auto& rechargesOf(Player& player) { return player.get<pb::state::Recharges>(); }

// bought gets an entry for each delivery, so a product may be in it several times; one is enough
// here.
bool hasBought(Player& player, int product) {
  return std::ranges::count(rechargesOf(player).bought(), product) > 0;
}

// Any delivered purchase opens the gift, whichever product it was. An order alone does not, as
// bought grows only in deliver.
std::string giftStatus(Player& player) {
  return accept_status::of(rechargesOf(player).bought_size() > 0, rechargesOf(player).gift_taken());
}

template <class Reply>
Reply statusOf(Player& player) {
  Reply reply;
  // The replies share some fields but not all. Each requires test asks at compile time whether
  // this Reply has the field, and the branch is dropped if it does not.
  if constexpr (requires { reply.gift_status(); }) reply.set_gift_status(giftStatus(player));
  if constexpr (requires { reply.status_list(); }) {
    // The entries carry no ids. They follow the order of the recharge table, one for each product.
    for (const auto& product : data::recharge()) reply.add_status_list(hasBought(player, product.id));
  }
  return reply;
}

void deliver(Player& player, const data::RechargeRow& product) {
  // This must come before add_bought. Afterwards hasBought would be true, and the first purchase
  // would get the ordinary amount.
  give(player, "gold", hasBought(player, product.id) ? product.deliver_gold : product.first_deliver_gold);
  rechargesOf(player).add_bought(product.id);
  growVip(player, product.money * kDiamondsPerYuan);
  // A product whose card_id has no row brings no month card.
  if (const auto* row = data::month_card().find(product.card_id)) {
    auto& card = player.get<pb::state::MonthCard>();
    card.set_id(row->id);
    // A card that still runs is extended from its end: one ending on day 110, renewed on day 100
    // for 30 days, lasts to 140. One that ended on day 90 would last to 130.
    card.set_ends(std::max(card.ends(), gameDay()) + row->valid_days);
  }
}

// False, and nothing happens, unless the receipt is that of an order which has not been credited yet.
bool credit(Player& player, const std::string& order_id, const std::string& receipt) {
  auto& orders = *rechargesOf(player).mutable_orders();
  const auto order = orders.find(order_id);
  // The client's receipt and the store's notice may both arrive for one order; the second finds it
  // credited and changes nothing.
  if (order == orders.end() || order->second.credited()) return false;
  const auto* product = data::recharge().find(order->second.product());
  if (!product || receipt != demoReceipt(order_id, product->item)) return false;
  // The mark is set before the goods are delivered, so the order can no longer pass the test
  // above.
  order->second.set_credited(true);
  if (keeper) keeper->writeFirst();
  deliver(player, *product);
  return true;
}

recharge::OnReadyPay order(Player& player, const recharge::ReadyPay& ready) {
  const auto* product = data::recharge().find(ready.id());
  need(product, status::NOT_EXIST_PRODUCT_ID);
  auto& orders = *rechargesOf(player).mutable_orders();
  // Orders are kept after they are credited, so the size grows with each and the number is not
  // used twice. With two orders stored, the next id ends in 3.
  const int number = static_cast<int>(orders.size()) + 1;
  recharge::OnReadyPay reply;
  reply.set_order_id(zarn::format("%s-%s-%s", player.server.row.id, player.id, number));
  reply.set_cost(product->money);
  if (web) reply.set_inform_call_url(zarn::format("http://127.0.0.1:%s/pay", web->port()));
  // The order remembers its product, and credit takes it from here, not from what the receipt's
  // sender says.
  orders[reply.order_id()].set_product(product->id);
  if (keeper) keeper->writeFirst();  // the store may take the money from now on
  return reply;
}

// Also a receipt that buys nothing is answered, or the client would send it again at every login.
recharge::OnUpdatePayResult takeReceipt(Player& player, const recharge::UpdatePayResult& result) {
  credit(player, result.order_id(), result.voucher());
  return statusOf<recharge::OnUpdatePayResult>(player);
}

// A store tells of a payment by itself. The player may be away.
Web::Page takeNotice(const Web::Request& request) {
  if (!request.form.contains("order_id") || !request.form.contains("voucher")) return {400};
  for (const auto& server : game->servers) {
    // The notice names no player, so all servers are searched for the one who holds the order.
    for (const auto& entry : server->players) {
      Player& player = *entry.second;
      if (!rechargesOf(player).orders().contains(request.form.at("order_id"))) continue;
      bool credited = false;
      // No player's request is being answered here, so the change to his state is made through
      // game->change.
      game->change(
          [&] { credited = credit(player, request.form.at("order_id"), request.form.at("voucher")); });
      if (credited) player.send(statusOf<recharge::NtfRechargeSuccess>(player));
      // A notice that credits nothing, such as a repeated one, still gets 200. Only an order that
      // nobody holds gets 404.
      return {200, credited ? "credited" : "ignored"};
    }
  }
  return {404};
}

recharge::OnAcceptFirstChargeGift claimGift(Player& player, const recharge::AcceptFirstChargeGift&) {
  recharge::OnAcceptFirstChargeGift reply;
  // A refused claim is answered with is_success unset to true, not with an error status. The gift
  // is open only between the first purchase and its taking.
  reply.set_is_success(giftStatus(player) == accept_status::kAcceptable);
  if (!reply.is_success()) return reply;
  rechargesOf(player).set_gift_taken(true);
  // The gift is read from the first row of the table, whichever product was bought.
  give(player, data::recharge().rows().front().first_recharge_gift);
  return reply;
}

}  // namespace

void serveRecharge() {
  game->answer<recharge::GetRechargeStatus>([](Player& player, const recharge::GetRechargeStatus&) {
    return statusOf<recharge::OnGetRechargeStatus>(player);
  });
  game->answer<recharge::ReadyPay>(order);
  game->answer<recharge::UpdatePayResult>(takeReceipt);
  game->answer<recharge::AcceptFirstChargeGift>(claimGift);
  game->onLogin.emplace_back([](Player& player) { player.send(statusOf<recharge::GiftStatusNtf>(player)); });
  // Without a web server there are no notices, and orders are credited only through
  // UpdatePayResult.
  if (web) web->add("pay", takeNotice);
}
