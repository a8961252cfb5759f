/*
 * Leads from the shop's main layer to one page at a time. A button, or the controller, names a
 * page; boxes and the rack are requested first and open when the reply arrives, while fixed goods
 * open at once. showPage then hides this layer and ties the two together: the back button brings
 * the layer into sight again, and closing the page closes the whole shop.
 */
#include "modules/shangdian/interface/shangdianpane.h"

#include "config/zorder.h"
#include "modules/shangdian/interface/cardpage.h"
#include "modules/shangdian/interface/fixedgoodspage.h"
#include "modules/shangdian/interface/goodspage.h"
#include "modules/shangdian/shangdian_m.h"
#include "modules/shangdian/shangdian_s.h"
#include "proxy/callserver.h"
#include "proxy/guide.h"
#include "ui/button.h"

static constexpr struct {
  const char *button, *page;
} kPages[] = {{"yongbingbx", "mercenary_box"},
              {"shenmibx", "mystery_box"},
              {"shenmishangren", "shop"},
              {"baohuqi", "protect"}};

ShopPane::ShopPane() : BaseWindow("shangdian", "shop_shop") {
  SetTitleText(say("商店"));
  AddResource();
  for (const auto& [name, page] : kPages) {
    const auto button = get<Button>(name);
    button->SetDownScale(0.9F);
    button->AddListener([this, page] { changeOtherView(page); });
  }
}

void ShopPane::changeOtherView(const std::string& item) {
  if (const auto* box = ShopModel::boxNamed(item)) {
    callServer<pb::shop::OnEnterBox>(this, {.send = [box] { shopService->EnterBox(*box); },
                                            .done =
                                                [this](const auto&) {
                                                  showPage(openWindow<CardPage>(ZORDER_MAIN_SHOP));
                                                  reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_SHOP_CARD"});
                                                }});
  } else if (item == "shop") {
    // The page has to wait for the reply, because RackPage counts its cells once, in its
    // constructor, from the goods in the model.
    callServer<pb::shop::OnEnterShop>(
        this, {.send = [] { shopService->EnterShop(); },
               .done = [this](const auto&) { showPage(openWindow<RackPage>(ZORDER_MAIN_SHOP)); }});
  } else if (const auto page = openFixedGoodsPage(item)) {
    showPage(page);
  }
}

void ShopPane::showPage(const Weak<ShopPage>& page) {
  // CloseFrame runs no close listener. Closing the old page through ToClose would end the shop in
  // the middle of a change of page.
  if (page_) page_->CloseFrame();
  page_ = page;
  page->onBack = whileAlive(this, [this] { setVisible(true); });
  page->AddListenerCLose(whileAlive(this, [this] {
    AddCommonClose(nullptr);  // the page's own close button has done that
    ToClose();
  }));
  setVisible(false);
}

void ShopPane::refreshOnce() {
  RefleshResource();
  if (page_) page_->refresh();
}

void ShopPane::ClearUp() {
  // The page is a window of its own, so it has to be removed separately from this layer.
  if (page_) page_->CloseFrame();
  CloseFrame();
}
