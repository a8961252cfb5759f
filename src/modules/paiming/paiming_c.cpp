/*
 * Leads from the entry window to the ranking window and passes arrived lists on to the latter.
 * EVENT_RANK_SHOW opens the entry, whose first button closes it and opens the rankings. Closing
 * either window through its close listener brings back the main menu and raises EVENT_RANK_HIDE.
 */
#include "modules/paiming/paiming_c.h"

#include "config/events.h"
#include "config/zorder.h"
#include "modules/paiming/events.h"
#include "modules/paiming/interface/paimingpane.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"

namespace {

// Three large cards, of which only the first leads anywhere.
class RankEntry : public BaseWindow {
 public:
  RankEntry() : BaseWindow("paiming", "shice_paihangban") {
    SetTitleVis(true);
    get<Button>("button1")->SetDownScale(0.9F);
    for (const char* name : {"button2", "button3"}) {
      get<Button>(name)->setEnabled(false);
      get<Button>(name)->setGray(true);
    }
  }
};

}  // namespace

RankController::RankController() : BaseController("rankController2013-10-12") {
  on(Event::EVENT_RANK_SHOW, [this] { openEntry(); });
  // One handler serves the four events, because the page itself tells its kind and Receive() sorts
  // out what is not awaited. A list that arrives after the window has gone is dropped.
  for (const auto& list : {Event::EVENT_RANK_POTENCY, Event::EVENT_RANK_PLUNDER, Event::EVENT_RANK_DEFENCE,
                           Event::EVENT_RANK_BEAST}) {
    on(list, [this](const RankPage& page) {
      if (ranking_) ranking_->Receive(page);
    });
  }
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] {
    if (entry_) entry_->CloseFrame();
    if (ranking_) ranking_->CloseFrame();
  });
}

void RankController::openEntry() {
  // The entry window is built from this module, so its resources come first.
  resourceProxy->LoadResourceByModule("paiming");
  entry_ = openWindow<RankEntry>(ZORDER_MANOR);
  entry_->AddListenerCLose([this] { closeCallback(); });
  entry_->get<Button>("button1")->AddListener([this] { openRanking(); });
}

void RankController::openRanking() {
  entry_->CloseFrame();
  ranking_ = openWindow<RankingWindow>(ZORDER_MANOR);
  ranking_->AddListenerCLose([this] { closeCallback(); });
}

void RankController::closeCallback() {
  notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
  closeWindow(Event::EVENT_RANK_HIDE);
}
