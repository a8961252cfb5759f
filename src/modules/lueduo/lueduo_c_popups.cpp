// How the plunder controller tells the player of raids on his own town.
#include <algorithm>

#include "config/events.h"
#include "config/zorder.h"
#include "modules/lueduo/events.h"
#include "modules/lueduo/interface/popups.h"
#include "modules/lueduo/lueduo_c.h"
#include "modules/lueduo/lueduo_m.h"
#include "proxy/popupmanager.h"
#include "proxy/resourceproxy.h"
#include "proxy/sceneproxy.h"

namespace {

// Both ways of closing the report end here. The stored report is cleared, or the next one would be
// merged with raids the player has already read, and the popup's place in the queue is given up.
void onReportClosed(const char* step) {
  reportGuide(GEvent::GEVENT_CLICK, {step});
  plunderModel->SetPlunderReportData({});
  popupManager->Hide(DEFINE_POPUP_PLUNDER_DATA);
}

}  // namespace

void PlunderController::listenToPopups() {
  on(Event::EVENT_PLUNDER_ON_NOTIFY, [this](pb::plunder::Notify report) {
    // Raids the player hasn't read yet are kept: they are added behind the new ones, then all are
    // sorted by time. New raids at 300 with unread ones at 100 and 200 become 100, 200, 300. At
    // equal times the new report's raids come first.
    if (const auto unread = plunderModel->GetPlunderReportData()) {
      report.mutable_item()->MergeFrom(unread->item());
      std::ranges::stable_sort(*report.mutable_item(), {}, &pb::plunder::Notify::Raid::after_plunder_time);
    }
    // Stored before either return, so a report that isn't shown now can still be opened by
    // EVENT_PLUNDER_REPORT_SHOW.
    plunderModel->SetPlunderReportData(report);
    if (report.is_special() != 1) return;  // the main screen opens it
    // It tells of the raid that went on at his login.
    plunderModel->CheckPlunderRemain(plunderModel->getPlunderRemain());
    // The raid that the popup warned of is over, so it makes way for the report.
    hidePlundered();
    if (sceneProxy->isAtHome()) showReport(report);
  });
  on(Event::EVENT_PLUNDER_REPORT_SHOW, [this] {
    if (const auto report = plunderModel->GetPlunderReportData()) {
      showReport(*report);
    } else {
      // With nothing to show the entry still has to leave the queue.
      popupManager->Hide(DEFINE_POPUP_PLUNDER_DATA);
    }
  });
  on(Event::EVENT_PLUNDER_CHECKINGREMAIN_SHOW, [this] { showPlundered(); });
  on(Event::EVENT_PLUNDER_CHECKINGREMAIN_HIDE, [this] { hidePlundered(); });
  on(Event::EVENT_PLUNDER_CHECKINGREMAIN_CHANGE, [this] {
    if (!plundered_) return;
    const int seconds = plunderModel->getPlunderRemain();
    if (seconds > 0) {
      plundered_->ChangePlunded(seconds);
    } else {
      hidePlundered();
    }
  });
}

void PlunderController::showReport(const pb::plunder::Notify& report) {
  resourceProxy->LoadResourceByModule("lueduo");
  // A window that is already open is kept and only filled again, so reports don't pile up on the
  // screen.
  if (!report_) {
    report_ = openWindow<OfflineReportPopup>(ZORDER_NOTICE,
                                             [] { onReportClosed("OP_GEVENT_OFFLINE_FIGHT_REPORT_OK_BTN"); });
    report_->AddListenerCLose([] { onReportClosed("OP_GEVENT_OFFLINE_FIGHT_REPORT_BACK"); });
  }
  report_->Show(report);
  reportGuide(GEvent::GEVENT_OPEN_VIEW, {" "});
}

// Those that wait behind it in the queue stay there while the player is on the world map.
void PlunderController::showPlundered() {
  if (plundered_) return;
  // The time may have run out while this waited in the queue; the entry is then given up without
  // opening a window.
  if (plunderModel->getPlunderRemain() <= 0) return popupManager->Hide(DEFINE_POPUP_PLUNDER_REMAIN);
  resourceProxy->LoadResourceByModule("lueduo");
  plundered_ =
      openWindow<BeingPlunderedPopup>(ZORDER_NOTICE, [] { notify(Event::EVENT_GLOBAL_MAIN_GOTOCOPY); });
}

void PlunderController::hidePlundered() {
  // If the popup isn't open its entry in the queue isn't touched; showPlundered() drops it when
  // its turn comes and no time is left.
  if (!plundered_) return;
  plundered_->removeFromParent();
  popupManager->Hide(DEFINE_POPUP_PLUNDER_REMAIN);
}
