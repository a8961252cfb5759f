/*
 * Builds a scene with a working shop window: a list of ten goods whose stock falls as they are
 * bought. A tap on a row's button sends the purchase, the reply handler lowers the count kept in
 * memory, and the list is then updated so that the row callback reads the new count. The callbacks
 * share the service and the counts through shared pointers, so both outlive newShopWindow().
 */
#include <shop.pb.h>

#include "config/status.h"
#include "config/zorder.h"
#include "data/shop.h"
#include "harness/gallery/gallery.h"
#include "harness/gallery/stage.h"
#include "message/service.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"
#include "util/statustext.h"

namespace {

class Shop : public BaseService {
 public:
  Shop() { accept<pb::shop::OnBuyGoods>(); }  // only for whoever waits for it

  void Buy(int gid) {
    pb::shop::BuyGoods buy;
    buy.set_gid(gid);
    request(buy);
  }
};

std::shared_ptr<LiteFrame> newShopWindow() {
  const auto window = uiManager->CreatePane<LiteFrame>("harness", "shop");
  // Weak because the list is given `show`, which holds `buy`, which holds this pointer; a strong
  // one would let the list keep itself alive.
  const Weak<CustomTableView> list = window->get<CustomTableView>("liebiao");
  const auto shop = std::make_shared<Shop>();
  const auto left = std::make_shared<std::vector<int>>(10, 5);  // of each thing

  const auto buy = [=](int index) {
    shop->Buy(data::shop_goods().rows()[index].id);
    shop->rpc_call<pb::shop::OnBuyGoods>([=](const pb::shop::OnBuyGoods* reply) {
      // A null reply is shown as a network failure and leaves the stock as it was.
      if (!reply) return uiManager->CreateMsg({say("网络中断，请重试")});
      if (reply->retcode() != status::SUCCESS) return uiManager->CreateMsg({statusText(reply->retcode())});
      uiManager->CreateMsg({say("购买成功")});
      --left->at(index);
      if (list) list->DoUpdate();  // unless the player has closed the window
    });
  };
  const auto show = [=](Node& row, int place, auto&) {
    // Places count from 1, goods and stock from 0: place 10 reads index 9, the last of the ten
    // counts.
    const int index = place - 1;
    const data::RackGoods& goods = data::shop_goods().rows()[index];
    setDisplayFrame(*row.get<Sprite>("icon"), uiManager->CreateRewardInfo(goods.goods).icon);
    row.get<Label>("mingzi")->setString(goods.name);
    // The bar takes a share, not a count: with 4 of the 5 left it stands at 0.8.
    row.get<LoadingBar>("kucun")->SetPercentage(left->at(index) / 5.0F);
    row.get<TextButton>("anniu")->setEnabled(left->at(index) > 0);
    row.get<TextButton>("anniu")->AddListener([=] { buy(index); });
  };
  list->AddCell({.total = 10, .update = show});
  window->SetTitleText(say("商店"));
  uiManager->Align(*window);
  return window;
}

}  // namespace

std::shared_ptr<Scene> galleryShop() {
  const auto scene = galleryStage("");
  scene->addChild(newShopWindow(), ZORDER_MANOR);
  return scene;
}
