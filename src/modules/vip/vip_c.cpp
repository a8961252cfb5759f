/*
 * Opens the VIP screen, asks the server for packs and tells the player what came. takePack() notes
 * the highest pack taken so far and counts the request. When the role data change, announcePacks()
 * compares that note with the role and announces the new packs, and an open screen is refreshed.
 */
#include "modules/vip/vip_c.h"

#include "config/events.h"
#include "config/sounds.h"
#include "config/zorder.h"
#include "modules/chongzhi/events.h"
#include "modules/juese/events.h"
#include "modules/juese/juese_m.h"
#include "modules/vip/events.h"
#include "modules/vip/interface/vipscreen.h"
#include "modules/vip/vip_m.h"
#include "modules/vip/vip_s.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "ui/windowparts.h"

static void announce(const data::Reward& entry) {
  if (entry.type == "gem")
    return uiManager->CreateMsg(
        {.text = say("%s X%d", uiManager->CreateRewardInfo(entry).name, entry.cnt), .sound = SOUND_STAR});
  if (entry.type == "military_exploit") return uiManager->CreateMsg({say("军功+%d", entry.cnt), MSG_MILTARY});
  if (entry.type == "energy") return uiManager->CreateMsg({say("体力+%d", entry.cnt), MSG_ENERGY});
  if (entry.type == "giant_practised")
    return uiManager->CreateMsg({.text = say("巨人熟练度+%d", entry.cnt), .sound = SOUND_STAR});
  uiManager->CreateRewardMsg(entry);
}

VipController::VipController() : BaseController("vipController2013-10-16") {
  on(Event::EVENT_VIP_SHOW, [this] { open(); });
  on(Event::EVENT_VIP_HIDE, [this] {
    if (screen_) screen_->CloseFrame();
  });
  on(Event::EVENT_ROLE_DATA_CHANGE, [this] {
    announcePacks();
    if (screen_) screen_->refreshOnce();
  });
  // Forgets the open requests, so a role change after the suspend announces no packs for them.
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] { requested_ = 0; });
}

void VipController::open() {
  // A second show event replaces the open screen instead of stacking another on it.
  if (screen_) screen_->CloseFrame();
  for (const char* module : {"tongyong", "vip"}) resourceProxy->LoadResourceByModule(module);
  screen_ = openWindow<VipScreen>(aboveQuestions(ZORDER_ANNOUNCE), [this] { takePack(); });
  screen_->AddListener(this, Event::EVENT_VIP_GOTO_RECHARGE,
                       [] { notify(Event::EVENT_RECHARGE_OPEN_RECHARGE_PANE); });
  screen_->AddListenerCLose([this] {
    notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
    closeWindow(Event::EVENT_VIP_HIDE);
  });
}

void VipController::takePack() {
  taken_ = roleModel->GetCurrentRole().vip_canAward;
  ++requested_;
  vipService->AwardPrivilegePacks();
}

// The request has no reply: a pack was granted when the role push counts it as taken.
void VipController::announcePacks() {
  // With taken_ at 3, two requests and a role that now counts 5, packs 4 and 5 are announced. If
  // it counts 4, pack 4 is announced and one request stays open for the next role change. Without
  // a request nothing is announced.
  for (; requested_ > 0 && taken_ < roleModel->GetCurrentRole().vip_canAward; --requested_)
    for (const data::Reward& entry : VipModel::GetPrivilegeLis(++taken_)) announce(entry);
}
