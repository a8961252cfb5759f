/*
 * Shows a short prompt in a layout borrowed from "lingdi". Its button closes it and raises
 * EVENT_SHOP_SHOW with "recharge", on which the shop's controller opens the shop and then the
 * recharge pane.
 */
#include "modules/shangdian/shared/rechargeprompt.h"

#include "config/zorder.h"
#include "modules/shangdian/events.h"
#include "proxy/uimanager.h"

namespace {

class RechargePrompt : public BaseWindow {
 public:
  RechargePrompt() : BaseWindow("lingdi", "manor_common_6") {
    get<Label>("strokelabel1")->setString(say("充值吗?"));
    get<Label>("strokelabel2")->setString(say("钻石不足，马上充值吧!"));
    const auto recharge = get<TextButton>("textbutton1");
    recharge->setString(say("充值"));
    recharge->AddListener([this] {
      CloseFrame();
      notify(Event::EVENT_SHOP_SHOW, {.item = "recharge"});
    });
  }
};

}  // namespace

void showRechargePrompt() { openWindow<RechargePrompt>(ZORDER_MAIN_DAILOG); }
