/*
 * Offers an extra challenge or the end of the cooldown for diamonds, and passes the order to the
 * arena service once the player agrees. Both prices are worked out before the dialog opens and
 * stay fixed while it is shown. The extra challenge checks the player's funds at the confirmation,
 * the reset before the question is asked.
 */
#include "modules/jingjichang/interface/challengeoffers.h"

#include "config/events.h"
#include "config/zorder.h"
#include "data/vip.h"
#include "formula/arena.h"
#include "modules/jingjichang/jingjichang_m.h"
#include "modules/jingjichang/jingjichang_s.h"
#include "modules/juese/juese_m.h"
#include "modules/shangdian/shared/checkcost.h"
#include "modules/shangdian/shared/costgold.h"
#include "modules/shangdian/shared/rechargeprompt.h"
#include "proxy/uimanager.h"
#include "ui/basepane.h"

namespace {

void buyChallenge(int price) {
  if (checkcost::canPayOrWarn(SPEND_GOLD, price)) arenaService->buyChallengeTimes();
}

}  // namespace

void offerChallenge() {
  const data::VipRow* vip = data::vip_base().find(roleModel->GetCurrentRole().vip);
  const int bought = coliseumModel->GetHaveBuyTimes();
  // A VIP level without a row is treated as having no purchases left. With a limit of 3, a player
  // who has bought 2 may buy once more, and one who has bought 3 is refused.
  if (!vip || bought >= vip->buy_challenges)
    return uiManager->CreateMsg({say("可购买次数不足，请升级vip"), MSG_WARM});

  const int price = formula::arena_challenge_price(bought);
  showDialog(ZORDER_DEFENCE_WINDOW, {.content = say("确定购买1次挑战次数吗"),
                                     .title = say("购买挑战次数"),
                                     .func = [price](int) { buyChallenge(price); }})
      ->SetOneButtonRes(SPEND_GOLD, price);
}

void offerCooldownReset() {
  const int price = coliseumModel->GetNeedGold();
  if (!roleModel->IsEnoughResource(SPEND_GOLD, price)) return showRechargePrompt();
  costgold::Show({.title = say("确定?"),
                  .content = say("是否重置挑战时间?"),
                  .cost = price,
                  .btnText = say("确定"),
                  .func = [] { arenaService->cancelCooldown(); }});
}
