/*
 * Connects the bag window with the events of the features whose things it lists. Opening the bag
 * asks for the mercenary list under a loading veil; the event of its arrival or a ten-second
 * timer, whichever is first, lifts the veil and fills that tab. The windows are held weakly and
 * tested at each event, so a list that changes while the bag is closed touches nothing.
 */
#include "modules/baoguo/baoguo_c.h"

#include <reslist.pb.h>

#include "config/events.h"
#include "config/opcode.h"
#include "config/sounds.h"
#include "config/zorder.h"
#include "modules/baoguo/events.h"
#include "modules/baoguo/interface/baoguopane.h"
#include "modules/baoguo/spare/cardgrids.h"
#include "modules/beibao/beibao_m.h"
#include "modules/beibao/events.h"
#include "modules/juese/events.h"
#include "modules/liaotian/events.h"
#include "modules/yongbing/yongbing_m.h"
#include "modules/yongbing/yongbing_s.h"
#include "modules/zhuangbei/events.h"
#include "proxy/loadingproxy.h"
#include "proxy/resourceproxy.h"
#include "ui/toast.h"
#include "ui/windowparts.h"
#include "util/descmanager.h"

static constexpr const char* kVeil = "getMercenaryList";
static constexpr double kLongestWait = 10;  // seconds

static void toastUsed(const UsedProps& used) {
  const auto* prop = bagModel->GetPorp(used.id);
  if (!prop || used.count <= 0) return;
  const data::PropReward& reward = prop->get_reward();
  // The reward of one prop times the number used: three props that give 100 each show 300 after
  // the reward's name.
  showToast({.text = "+" + sayFromTable(reward.name) + std::to_string(reward.num * used.count),
             .sound = SOUND_STAR});
}

BagWindowController::BagWindowController() : BaseController("reslistController") {
  on(Event::EVENT_RESLIST_SHOW, [this] { show_bag(); });
  on(Event::EVENT_RESLIST_HID, [this] { close(); });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] { close(); });
  on(Event::EVENT_RESLIST_UPDATE_MERCENARY, [this] { refresh_mercenary(); });

  // Makes the handler for one tab. The inner lambda copies `tab`, because it outlives this
  // constructor, and tests pane_ only when the event comes.
  const auto refresh = [this](BagTab tab) {
    return [this, tab] {
      if (pane_) pane_->refresh(tab);
    };
  };
  on(Event::EVENT_EQUIP_GETEQUIPLIST, refresh(BagTab::equipment));
  on(Event::EVENT_EQUIP_ONGETSTONELIST, refresh(BagTab::stones));
  on(Event::EVENT_ROLE_DATA_CHANGE, refresh(BagTab::gems));
  on(Event::EVENT_BAG_CHANGE, refresh(BagTab::props));
  on(Event::EVENT_EQUIP_USEPROP_SUCCESS, toastUsed);
  on(Event::EVENT_EQUIP_USEPROP_FAILED, [] { showToast({say("使用不成功"), MSG_WARM}); });

  // Unlike the handlers above, these also tell the sell window that a sale was answered; the same
  // tab of the bag is refreshed with it.
  const auto sold = [this](BagTab tab) {
    return [this, tab] {
      if (pane_) pane_->refreshSell(tab);
    };
  };
  on(opcode::RESLIST_FRESH_EQUIP, sold(BagTab::equipment));
  on(opcode::RESLIST_FRESH_STONE, sold(BagTab::stones));
  on(Event::EVENT_EQUIP_SOLD, [](std::int64_t coins) {
    if (coins > 0) showToast({say("获得金币:") + std::to_string(coins), MSG_SILVER});
  });
  listenForBeasts();
}

// The bag has no tab for beasts: their list, which no screen asks for, gets a window of its own.
void BagWindowController::listenForBeasts() {
  on(Event::EVENT_RESLIST_BEASTLIST, [this](const pb::reslist::onGetBeastList& list) {
    // Closed while beasts_ still points to it, as the next line overwrites that and a second list
    // would leave two windows open.
    if (beasts_) beasts_->CloseFrame();
    beasts_ = openWindow<BeastGrid>(aboveQuestions(ZORDER_MAINGAME), list);
  });
  on(Event::EVENT_RESLIST_BEASTINFO, [this](const pb::reslist::onGetBeastInfo& info) {
    // Details of a beast are dropped when the list's window is not open.
    if (beasts_) beasts_->beastInfo(beastData(info));
  });
}

void BagWindowController::show_bag() {
  // Ends an earlier bag together with its wait, so that one pane and one timer exist at a time.
  close();
  resourceProxy->LoadResourceByModule("baoguo");
  notify(Event::EVENT_CHAT_HIDE);  // its bar would lie above this window
  pane_ = openWindow<BagPane>(ZORDER_MAINGAME);
  pane_->AddListenerCLose([this] {
    notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
    closeWindow(Event::EVENT_RESLIST_HID);
  });
  loadingProxy->Create(kVeil);
  // If the list does not come, the tab is filled without it and the veil goes, so the player is
  // not held up for longer.
  timeLimit_ = timers->once(kLongestWait, [this] { refresh_mercenary(); });
  mercenaryModel->SetMerLibraryUpdate(true);
  // Sent last: the answer must find the pane to fill and the veil and timer to end.
  mercenaryService->getMercenaryList();
}

void BagWindowController::refresh_mercenary() {
  stopWaiting();
  if (pane_) pane_->refresh(BagTab::mercenaries);
}

void BagWindowController::stopWaiting() {
  // Zero stands for no timer, so this can be called again, as by close() after the list has come,
  // without cancelling a handle twice.
  timers->cancel(std::exchange(timeLimit_, 0));
  loadingProxy->Clear(kVeil);
}

void BagWindowController::close() {
  stopWaiting();
  if (pane_) pane_->CloseFrame();
  if (beasts_) beasts_->CloseFrame();
}
