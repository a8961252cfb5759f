/*
 * Turns role events into one character screen that opens and closes. The hero comes from roleModel
 * for the player himself, or from the event for somebody else, and only the player's own gets
 * buttons to other screens. hide() and the screen's close listener both end in closed(), which
 * cleans up for either way out.
 */
#include "modules/juese/juese_c.h"

#include "config/events.h"
#include "config/functions.h"
#include "config/zorder.h"
#include "modules/jiesuo/jiesuo_m.h"
#include "modules/jineng/events.h"
#include "modules/juese/interface/juesepane.h"
#include "modules/juese/juese_m.h"
#include "modules/juexing/events.h"
#include "modules/lingdi/events.h"
#include "modules/lingdi/shared/buildings.h"
#include "proxy/resourceproxy.h"
#include "ui/toast.h"
#include "zarn/say.h"

// The screens on which a hero grows stronger, each open with its function.
static constexpr struct Way {
  const char* button;
  int function;
  void (*go)();
} kWays[] = {
    {"xunlian", namesOf(Manor::Skill).function, [] { notify(Event::EVENT_SKILL_SHOW, {.pane = "enter"}); }},
    {"juexing", kGiantFunction, [] { notify(Event::EVENT_GIANT_SHOW); }},
    {"jinjie", namesOf(Manor::SoulAlter).function, [] { notify(Event::EVENT_ROLE_TO_ADV, {}); }},
};

RoleController::RoleController() : BaseController("roleController2013-1-10") {
  on(Event::EVENT_ROLE_SHOW, [this](const RoleShow& show) {
    if (screen_) {
      // A second request closes the screen, whichever hero it asks for.
      hide();
    } else {
      open(show);
    }
  });
  on(Event::EVENT_ROLE_HIDE, [this] { hide(); });
  on(Event::EVENT_ROLE_UNREACHABLE, [] { showToast({say("未连接该服务器"), MSG_WARM}); });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] {
    if (screen_) screen_->Dismiss();
    closeWindow();
  });
}

void RoleController::open(const RoleShow& show) {
  own_ = show.roletype == RoleShow::kOwn;
  // Without a hero in the event there is nobody to show, so nothing opens.
  if (!own_ && !show.hero) return;
  resourceProxy->LoadResourceByModule("juese");
  screen_ = openWindow<CharacterScreen>(ZORDER_MANOR, own_ ? roleModel->GetCurrentRole() : *show.hero);
  screen_->AddListenerCLose([this] { closed(); });
  if (own_) offerWays();
}

void RoleController::offerWays() {
  for (const Way& way : kWays) {
    screen_->offer(way.button, funcModel->GetFuncSwitch(way.function), [this, go = way.go] {
      // Hiding comes first, so the request for the main menu goes out before the one for the next
      // screen.
      hide();
      go();
    });
  }
}

void RoleController::hide() {
  if (!screen_) return;
  screen_->Dismiss();
  // Dismiss() is silent, so the cleanup has to be called here.
  closed();
}

// The main screen is hidden while the player looks at his own hero, and has to be shown again.
void RoleController::closed() {
  // Cleared before the events below, so that a hide event reaching this controller finds no screen
  // and stops there.
  screen_ = nullptr;
  if (own_) notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
  closeWindow(Event::EVENT_ROLE_HIDE);
}
