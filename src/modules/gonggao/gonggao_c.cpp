/*
 * Passes notices from the queue in noticeModel to the marquee while active_ is set. Before the
 * show event and after a hide they stay in the queue, and the next show event brings them out in
 * order.
 */
#include "modules/gonggao/gonggao_c.h"

#include "config/events.h"
#include "modules/gonggao/gonggao_m.h"
#include "modules/gonggao/interface/gonggaopane.h"
#include "ui/basepane.h"

static constexpr int kMarqueeZ = 2;  // over the scenery, under all buttons

NoticeController::NoticeController() : BaseController("noticeController2013-02-24") {
  on(Event::EVENT_MODULE_NOTICE_SHOW, [this] {
    active_ = true;
    showQueued();
  });
  on(Event::EVENT_MODULE_NOTICE_ADD, [this](const Notice& notice) {
    noticeModel->AddMessage(notice);
    if (active_) showQueued();
  });
  on(Event::EVENT_MODULE_NOTICE_HIDE, [this] { hide(); });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] { hide(); });
}

void NoticeController::showQueued() {
  for (const Notice& notice : noticeModel->TakeMessages()) {
    // The strip removes itself after its last notice, so a new one is opened when the weak pointer
    // is empty.
    if (!marquee_) marquee_ = openWindow<Marquee>(kMarqueeZ);
    marquee_->AddMessage(notice);
  }
}

void NoticeController::hide() {
  active_ = false;
  if (marquee_) marquee_->removeFromParent();
}
