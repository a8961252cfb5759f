/*
 * Takes a visit from the request to the way back. The kind of the notification is kept as the
 * origin, which also marks that a reply is still wanted: a reply without an origin, or while a
 * screen is open, is dropped. Leaving the screen uses the origin to choose what to show next.
 */
#include "modules/qitajuese/qitajuese_c.h"

#include <utility>

#include "config/events.h"
#include "config/zorder.h"
#include "modules/paiming/events.h"
#include "modules/qitajuese/interface/qitajuesepane.h"
#include "modules/qitajuese/xinxi_s.h"
#include "modules/youjian/events.h"
#include "proxy/sceneproxy.h"

ViewerController::ViewerController() : BaseController("viewerController") {
  on(Event::EVENT_VIEWR_DEFENCE, [this](const FortressVisit& visit, std::string_view origin) {
    origin_ = origin;
    sceneProxy->AddChangingEndFunc([this] { origin_.reset(); });  // a late reply must not cover a fight
    viewService->findPlunderInfo(visit);
  });
  on(Event::EVENT_ON_VIEWR_DEFENCE, [this](const pb::view::onFindPlunderInfo& target) {
    if (origin_ && !screen_) open(target);
  });
  on(Event::EVENT_RANK_HIDE, [this] {
    if (!screen_ && origin_ == "rank") origin_.reset();  // a late reply would leave him without the main menu
  });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] {
    if (screen_) screen_->removeFromParent();
    origin_.reset();
  });
}

void ViewerController::open(const pb::view::onFindPlunderInfo& target) {
  screen_ = openWindow<FortressVisitScreen>(ZORDER_MAIN_DAILOG, target);
  screen_->AddListener(this, Event::EVENT_VIEWER_EXIT_TO_MAIN, [this] { leave(); });
  notify(Event::EVENT_GLOBAL_MAIN_MENU_HIDE);
}

void ViewerController::leave() {
  screen_->removeFromParent();
  // The origin is emptied before the notifications go out, so their handlers find no visit
  // pending. An origin that is already empty differs from "rank", so the main menu comes back then
  // too.
  const auto origin = std::exchange(origin_, std::nullopt);
  if (origin != "rank") notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
  if (origin == "mail") notify(Event::EVENT_MAIL_SHOW);
}
