#include "harness/example/shop.h"

#include <shop.pb.h>

#include "config/status.h"
#include "config/zorder.h"
#include "data/shop.h"
#include "data/token.h"
#include "message/service.h"
#include "modules/juese/juese_m.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"
#include "util/statustext.h"
#include "zarn/controller.h"

namespace example {

// Speaks to the server.
class ShopService : public BaseService {
 public:
  ShopService() { accept<pb::shop::OnBuyGoods>(); }  // only for whoever waits for it

  void BuyGoods(int gid) {
    pb::shop::BuyGoods buy;
    buy.set_gid(gid);
    request(buy);
  }
};
inline constexpr The<ShopService> shopService;

// Shows what tables and models say, and keeps nothing of it.
class ShopWindow : public BaseWindow {
 public:
  ShopWindow() : BaseWindow("harness", "shop") {
    SetTitleVis(true);
    AddResource();
    list_->AddCell({.total = 10, .update = [this](Node& row, int place, auto&) {
                      show(row, data::shop_goods().rows().at(place - 1));
                    }});
  }

  void refresh() {
    RefleshResource();
    list_->DoUpdate();
  }

 private:
  // Rows are used again for other goods, so all that differs is set each time.
  void show(Node& row, const data::RackGoods& goods) {
    const bool coins = goods.currency_id == data::token_of_type("silver")->id;  // or else diamonds
    const auto saved = static_cast<float>(roleModel->GetResource(coins ? DLL_SILVER : DLL_GOLD));
    setDisplayFrame(*row.get<Sprite>("icon"), uiManager->CreateRewardInfo(goods.goods).icon);
    row.get<Label>("mingzi")->setString(goods.name);
    row.get<LoadingBar>("jindutiao")->SetPercentage(saved / static_cast<float>(goods.price));
    const auto button = row.get<TextButton>("goumai");
    button->SetRes(goods.price, coins ? SPEND_SILVER : SPEND_GOLD);
    button->AddListener([this, gid = goods.id] { buy(gid); });
  }

  // A veil covers the screen until the reply is there, for ten seconds at the most.
  void buy(int gid) {
    shopService->BuyGoods(gid);
    shopService->rpc_call<pb::shop::OnBuyGoods>(whileAlive(this, [this](const auto* reply) { tell(reply); }));
  }

  void tell(const pb::shop::OnBuyGoods* reply) {
    if (!reply) return uiManager->CreateMsg({say("网络中断，请重试"), MSG_WARM});
    if (reply->retcode() != status::SUCCESS)
      return uiManager->CreateMsg({statusText(reply->retcode()), MSG_WARM});
    uiManager->CreateMsg({say("购买成功")});
  }

  const Weak<CustomTableView> list_ = get<CustomTableView>("liebiao");
};

// Opens the window and tells it of news. What a purchase changes the server pushes, however late.
class ShopController : public BaseController {
 public:
  ShopController() : BaseController("exampleShopController") {
    on(EVENT_SHOP_SHOW, [this] {
      if (!window_) window_ = openWindow<ShopWindow>(ZORDER_MANOR);
    });
    on(Event::EVENT_ROLE_DATA_CHANGE, [this] {
      if (window_) window_->refresh();
    });
  }

 private:
  Weak<ShopWindow> window_;
};

void makeShop(Owner& game) {
  game.make<ShopService>();
  game.make<ShopController>();
}

}  // namespace example
