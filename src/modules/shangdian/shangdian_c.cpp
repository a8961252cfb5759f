/*
 * Connects the shop to the game's events and to the guide. A show event stores where the player
 * came from and opens a ShopPane; changes of role or shop data refresh it. When the player closes
 * the pane, closed() uses up that origin and leads him back. ClearUp removes the pane without
 * running closed(), which is why hiding, suspending and reopening go through it. pane_ is weak, so
 * handlers test it before use.
 */
#include "modules/shangdian/shangdian_c.h"

#include "config/events.h"
#include "config/sounds.h"
#include "config/zorder.h"
#include "modules/chongzhi/events.h"
#include "modules/juese/events.h"
#include "modules/shangdian/interface/cardpage.h"
#include "modules/shangdian/interface/shangdianpane.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"

// The purchase brings only an id, so each of the four categories is searched for it. An id found
// in two of them is announced twice, and an unknown one not at all.
static void announcePurchase(const ShopPurchase& purchase) {
  const auto goodsOf = [&](const char* category) {
    const auto* row = data::shop().find(category);
    return row ? row->subobject.find(purchase.goods_id) : nullptr;
  };
  if (const auto* goods = goodsOf("resource")) {
    // Any type other than "element" and "jewel" is announced as silver.
    const Msg kind = goods->type == "element" ? MSG_ELEM : goods->type == "jewel" ? MSG_JEWEL : MSG_SILVER;
    uiManager->CreateMsg({say(goods->desc), kind});
  }
  if (const auto* goods = goodsOf("period_protect"))
    uiManager->CreateMsg({.text = say("获得:%s", say(goods->title)), .sound = SOUND_STAR});
  if (const auto* goods = goodsOf("rune"))
    uiManager->CreateMsg({.text = say(goods->desc), .sound = SOUND_STAR});
  if (const auto* goods = goodsOf("military_exploit"))
    uiManager->CreateMsg({say("获得:%d军功", goods->count), MSG_MILTARY});
}

ShopController::ShopController() : GuidedController("shopController2013-3-19") {
  on(Event::EVENT_SHOP_SHOW, [this](const ShopShow& show) {
    // Stored before open(), which removes an older pane without running closed(), so the new
    // origin is not used up by the old pane.
    origin_ = show;
    open(show.item);
    // The shop has no page for the recharge: that is a window of its own.
    if (show.item == "recharge") notify(Event::EVENT_SHOP_GOTO_RECHARGE);
    reportGuide(GEvent::GEVENT_ENTER_SHOP);
    reportGuide(GEvent::GEVENT_OPEN_VIEW, {"OP_GEVENT_MAIN_SHOP"});
  });
  // origin_ is left alone here, so a shop that is opened anew still returns to where it was first
  // called from.
  on(Event::EVENT_SHOP_CARD, [this] { open({}); });
  on(Event::EVENT_SHOP_HIDE, [this] {
    if (pane_) pane_->ClearUp();
    reportGuide(GEvent::GEVENT_CLICK, {"OP_GEVENT_SHOP_BACK"});
  });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] {
    if (pane_) pane_->ClearUp();
    // Without this, a later close could lead back to a screen from before the suspension.
    origin_ = {};
  });
  for (const auto* change : {&Event::EVENT_ROLE_DATA_CHANGE, &Event::EVENT_SHOP_DATA_CHANGE}) {
    on(*change, [this] {
      if (pane_) pane_->refreshOnce();
    });
  }
  on(Event::EVENT_SHOP_BUYRET, announcePurchase);
  on(Event::EVENT_SHOP_GOTO_RECHARGE, [] { notify(Event::EVENT_RECHARGE_OPEN_RECHARGE_PANE); });

  // The probes look for their button when they are asked, as panes and pages come and go. They
  // give null while it is not on screen.
  onProbe(GEvent::GEVENT_SHOP_CARD,
          [this] { return Weak<Node>(pane_ ? pane_->find("yongbingbx") : nullptr); });
  onProbe(GEvent::GEVENT_SHOP_NORMAL_CALL, [this] { return drawButton(1); });
  onProbe(GEvent::GEVENT_SHOP_SUPER_CALL, [this] { return drawButton(2); });
  onProbe(GEvent::GEVENT_SHOP_GOD_CALL, [this] { return drawButton(3); });
  onProbe(GEvent::GEVENT_SHOP_BACK,
          [this] { return Weak<Node>(pane_ && pane_->page() ? pane_->page()->GetCloseBtn() : nullptr); });
}

void ShopController::open(const std::string& item) {
  if (pane_) pane_->ClearUp();
  resourceProxy->LoadResourceByModule("shangdian");
  pane_ = openWindow<ShopPane>(ZORDER_MAIN_SHOP);
  // The listener is set before a page is chosen, since closing that page later ends in this same
  // close.
  pane_->AddListenerCLose([this] { closed(); });
  pane_->changeOtherView(item);
}

void ShopController::closed() {
  // Taken out before anything is notified: a listener or reopen() may show the shop again and
  // store a new origin, which must survive.
  const ShopShow origin = std::exchange(origin_, {});
  closeWindow(Event::EVENT_SHOP_HIDE);
  if (origin.type == ShopReturn::mainMenu) notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
  if (origin.reopen) origin.reopen();
}

Weak<Node> ShopController::drawButton(int card_id) const {
  // The open page may also be the rack or fixed goods; the cast then gives null.
  const auto page = pane_ ? std::dynamic_pointer_cast<CardPage>(pane_->page().lock()) : nullptr;
  return page ? page->drawButton(card_id) : nullptr;
}
