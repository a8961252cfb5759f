/*
 * Turns the mailbox's events into calls on the one open pane and answers the tutorial's probes
 * from it. The pane is held weakly and may be gone when a reply comes, so the handlers test it
 * before they use it. Each opening starts over with a new pane and a cleared reported_.
 */
#include "modules/youjian/youjian_c.h"

#include <utility>

#include "config/codes.h"
#include "config/events.h"
#include "config/sounds.h"
#include "config/zorder.h"
#include "modules/hongdian/events.h"
#include "modules/youjian/events.h"
#include "modules/youjian/interface/youjianpane.h"
#include "modules/youjian/youjian_s.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"

MailController::MailController() : GuidedController("mailController2015-4-29") {
  const auto refresh = [this] {
    if (pane_) pane_->Refresh();
  };
  on(Event::EVENT_MAIL_SHOW, [this] { open(); });
  on(Event::EVENT_MAIL_HIDE, [this] { MailHide(); });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] { MailHide(); });
  on(Event::EVENT_MAIL_ONGETSYSTEMMAILLIST, [this] {
    if (pane_) pane_->showList(MailPane::kMail);
  });
  on(Event::EVENT_MAIL_ONGETLIST, [this](ReportType type) {
    if (!pane_) return;
    pane_->showList(type == ReportType::attack ? MailPane::kAttack : MailPane::kDefence);
    // The exchange lets only the first list of reports after open() through: it finds false and
    // leaves true, so a later list does not tell the tutorial again.
    if (!std::exchange(reported_, true)) reportGuide(GEvent::GEVENT_OPEN_VIEW, {"OP_GEVENT_MAIN_MAIL"});
  });
  on(Event::EVENT_MAIL_ONOPERATEMAIL, [refresh](const MailOperation& operation) {
    if (operation.code == mail_code::taken)
      uiManager->CreateMsg({.text = say("领取成功"), .sound = SOUND_STAR});
    if (operation.code == mail_code::notTaken) mailService->GetSystemMailList();  // it may be gone
    refresh();
  });
  on(Event::Event_GLOBAL_MAIN_REFRESH_REDPOINT, [this] {
    if (pane_) pane_->showDots();
  });

  onProbe(GEvent::GEVENT_MAIL_RESOURCE_BAR, [this] { return pane_ ? pane_->GetResLayer() : std::nullopt; });
  onProbe(GEvent::GEVENT_MAIL_BACK, [this] { return pane_ ? pane_->GetCloseBtn() : nullptr; });
  onProbe(GEvent::GEVENT_MAIL_REVENGE_BTN, [this] { return pane_ ? pane_->GetRevengeBtn() : nullptr; });
}

void MailController::open() {
  // A mailbox that is still open goes first, because pane_ can follow only one.
  MailHide();
  // The report rows use a layout of lueduo, so the resources of both modules have to be there
  // before the pane is built.
  for (const char* module : {"youjian", "lueduo"}) resourceProxy->LoadResourceByModule(module);
  // Opening the mailbox counts as reading the reports: with 0 waiting, CheckPlunderMail() turns
  // false.
  mailModel->setPlunderMail(0);
  reported_ = false;
  pane_ = openWindow<MailPane>(ZORDER_MANOR);
  pane_->setTag(TAG_MAILPANE);
  pane_->AddListenerCLose([] {
    reportGuide(GEvent::GEVENT_CLOSE, {"OP_GEVENT_MAIL_BACK"});
    notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
  });
}

void MailController::MailHide() {
  if (pane_) pane_->removeFromParent();
}
