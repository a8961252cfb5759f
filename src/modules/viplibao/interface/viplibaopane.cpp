/*
 * Shows the daily gift of the player's VIP level and asks the server for it when the button is
 * pressed; a level without a row gets an empty list.
 */
#include "modules/viplibao/interface/viplibaopane.h"

#include "data/vip.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/juese/juese_m.h"
#include "modules/vip/vip_s.h"
#include "proxy/uimanager.h"

static constexpr const char* kSlots[] = {"daoju01", "daoju02", "daoju03"};

VipGiftWindow::VipGiftWindow(bool available) : BaseWindow("viplibao", "viplibao") {
  const int level = roleModel->GetCurrentRole().vip;
  SetTitleText(say("VIP%s每日登录奖励", level));
  const data::VipRow* row = data::vip_base().find(level);
  kVipSlot.showAll(*this, kSlots, row ? row->gift_everyday : std::vector<data::Reward>());
  centerShown(*this, kSlots);

  const auto button = get<TextButton>("anniu01");
  button->setEnabled(available);
  button->AddListener([button = button.get()] {
    // Disabled before the request goes out, so a second tap does not send another.
    button->setEnabled(false);
    vipService->ReceiveDailyAward();
  });
}
