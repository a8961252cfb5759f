#include "data/shop.h"

#include <shop.pb.h>

#include "config/status.h"
#include "data/token.h"
#include "game.h"
#include "money.h"

// So far everything is on the rack, and nothing sells out.
void serveShop() {
  game->answer<pb::shop::BuyGoods>([](Player& player, const pb::shop::BuyGoods& buy) {
    const data::RackGoods* goods = data::shop_goods().find(buy.gid());
    need(goods, status::NOT_EXIST_PRODUCT_ID);
    pay(player, data::token_base().find(goods->currency_id)->type, goods->price);
    give(player, goods->goods);
    pb::shop::OnBuyGoods reply;
    reply.set_retcode(status::SUCCESS);
    reply.set_gid(buy.gid());
    return reply;
  });
}
