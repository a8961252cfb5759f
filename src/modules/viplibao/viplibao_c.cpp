/*
 * Opens the daily gift window, replacing one that is still open, and tells the player when a claim
 * has succeeded.
 */
#include "modules/viplibao/viplibao_c.h"

#include "config/sounds.h"
#include "config/status.h"
#include "config/zorder.h"
#include "modules/viplibao/events.h"
#include "modules/viplibao/interface/viplibaopane.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"

VipGiftController::VipGiftController() : BaseController("viplibaoController2013-01-29") {
  on(Event::EVENT_VIPLIBAO_SHOW, [this](const VipGiftShow& gift) {
    if (window_) window_->CloseFrame();
    resourceProxy->LoadResourceByModule("viplibao");
    window_ = openWindow<VipGiftWindow>(ZORDER_ANNOUNCE, gift.validnowaday);
  });
  on(Event::EVENT_VIPLIBAO_ONRECEIVE, [](int retcode) {
    // Other codes show nothing here. The message does not depend on the window, which may be
    // closed by then.
    if (retcode == status::SUCCESS)
      uiManager->CreateMsg({.text = say("领取成功"), .kind = MSG_WARM, .seconds = 2, .sound = SOUND_STAR});
  });
}
