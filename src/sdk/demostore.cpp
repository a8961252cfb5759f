/*
 * Replaces a real payment by a window whose buttons decide how it ends. Both stores pass it a
 * `confirm` that delivers the receipt, one to the request's callback and the other to the game
 * server, and the window only chooses when and how often that runs.
 */
#include "config/demoreceipt.h"
#include "config/zorder.h"
#include "engine/input.h"
#include "engine/timers.h"
#include "isolated/web.h"
#include "sdk/adapters.h"
#include "ui/basepane.h"
#include "ui/textbutton.h"

namespace {

constexpr double kDelay = 5;  // seconds of a late receipt

// Lets the player choose how a payment ends. `confirm` hands out its receipt.
class DemoCheckout : public BaseWindow {
 public:
  DemoCheckout(const StorePurchase& request, const std::function<void()>& confirm)
      : BaseWindow("chongzhi", "demo_store") {
    SetTitleVis(true);
    get<Label>("goods")->setString(request.desc);
    get<Label>("order")->setString(say("订单号：%s", request.order_id));
    choice("pay", confirm);
    // The window is closed long before the timer ends, so the lambda holds a copy of `confirm` and
    // nothing of the window.
    choice("late", [confirm] { timers->once(kDelay, confirm, Timers::Runs::always); });
    // Delivers for the same order at once and again a second later, as a check that the game
    // grants it once.
    choice("twice", [confirm] {
      confirm();
      timers->once(1, confirm, Timers::Runs::always);
    });
    choice("cancel", [] {});
  }

 private:
  void choice(const char* button, const std::function<void()>& outcome) {
    get<TextButton>(button)->AddListener([this, outcome] {
      // The outcome runs first, and closing comes last because the listener belongs to the window
      // that goes away.
      outcome();
      CloseFrame();
    });
  }
};

}  // namespace

// Takes the screen from the game, as a phone's payment window does.
static void checkOut(const StorePurchase& request, const std::function<void()>& confirm) {
  openWindow<DemoCheckout>(ZORDER_MAIN_DAILOG, request, confirm);
  input->leave();
}

bool DemoStore::purchase(const StorePurchase& request) {
  // The request is copied, since the player chooses after purchase has returned. True therefore
  // means that the window is open, not that anything was paid.
  checkOut(request, [request] { request.callback(demoReceipt(request.order_id, request.item)); });
  return true;
}

bool InformingDemoStore::purchase(const StorePurchase& request) {
  checkOut(request, [request] {
    httpPost(request.inform_call_url, [](int, const std::string&) {},
             {{"order_id", request.order_id}, {"voucher", demoReceipt(request.order_id, request.item)}});
  });
  return true;
}
