/*
 * Opens the alchemy window on request and asks for its offer anew when that may have changed: at
 * opening, on a new day and when the VIP level changes.
 */
#include "modules/lianjin/lianjin_c.h"

#include <utility>

#include "config/events.h"
#include "config/zorder.h"
#include "modules/cdtime/events.h"
#include "modules/juese/events.h"
#include "modules/juese/juese_m.h"
#include "modules/lianjin/events.h"
#include "modules/lianjin/interface/lianjinpane.h"
#include "modules/lianjin/lianjin_m.h"
#include "modules/lianjin/lianjin_s.h"
#include "ui/windowparts.h"

ExchangeController::ExchangeController() : BaseController("exchangeController2015-02-30") {
  on(Event::EVENT_EXCHANGE_OPEN, [this] {
    close();  // the window lets taps through, also to the button that opens it
    pane_ = openWindow<AlchemyPane>(aboveQuestions(ZORDER_NOTICE));
    exchangeService->GetExchangeInfo();
  });
  on(Event::EVENT_EXCHANGE_ON_GETEXCHANGEINFO, [this] {
    // keepOffer() stores the offer before it sends this event, so there is one to read.
    if (pane_) pane_->Refresh(*exchangeModel->offer);
  });
  on(Event::EVENT_CDTIME_NEW_DAY, [this] {
    if (pane_) exchangeService->GetExchangeInfo();
  });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] { close(); });
  on(Event::EVENT_ROLE_DATA_CHANGE, [this] {
    const int vip = roleModel->GetCurrentRole().vip;
    // The exchange comes first in the test, so vip_ follows the role even while no window is open.
    if (std::exchange(vip_, vip) != vip && pane_) exchangeService->GetExchangeInfo();  // more uses a day
  });
}

void ExchangeController::close() {
  if (pane_) pane_->removeFromParent();
}
