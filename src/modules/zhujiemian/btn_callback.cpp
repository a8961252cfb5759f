/*
 * Answers taps on the activity buttons: a switch sends each tap either straight to the event that
 * opens a pane, or to a handler that asks the server first and opens the pane from the reply. Only
 * the online reward has state here: a flag in viscosityModel says whether it can be accepted. Once
 * an acceptance has been answered or has failed, the flag is cleared and the status asked for
 * again, so the next tap relies on fresh news from the server.
 */
#include "modules/zhujiemian/btn_callback.h"

#include "data/activity.h"
#include "modules/chongzhi/chongzhi_m.h"
#include "modules/chongzhi/events.h"
#include "modules/huodong/events.h"
#include "modules/huodong/huodong_m.h"
#include "modules/huodong/huodong_s.h"
#include "modules/vip/vip_s.h"
#include "proxy/callserver.h"
#include "proxy/uimanager.h"

namespace {

namespace activity = pb::activity;

void tellNoReply(int status) {
  // Other statuses show nothing here, so a refusal by the server passes without this message.
  if (isWithoutReply(status)) uiManager->CreateMsg({say("服务器没有回包")});
}

// Given as `tell`, it keeps a failed request silent.
void tellNothing(int) {}

// Without the veil: the screen is built on the way to other features, whose requests need it.
void askOnlineReward(ModuleRow& row) {
  activityService->GetOnlineRewardStatus();
  // The callback deals only with a reply that stays away; one that arrives reaches the row as an
  // event. It is bound to the row, which may be gone by then.
  activityService->mark_call<activity::OnGetOnlineRewardStatus>(
      whileAlive(&row, [](const activity::OnGetOnlineRewardStatus* reply, Outcome) {
        if (!reply) tellNoReply(kNoReply);
      }));
}

void showOnlineReward(const activity::OnAcceptOnlineReward& reply) {
  const auto* tier = data::activity_online_reward().find(reply.index());
  // An index that the table lacks shows no reward, but the caller still clears the flag and asks
  // again.
  if (!tier) return;
  for (const auto& reward : tier->award) uiManager->CreateRewardMsg(reward);
  // The VIP awards come on top: a VIP reply shows the ordinary list first and then the second one.
  if (!reply.vip()) return;
  for (const auto& reward : tier->vip_award) uiManager->CreateRewardMsg(reward);
}

void tapOnlineReward(ModuleRow& row) {
  // While the reward is still counting down, or its status is not known yet, a tap sends no
  // request and opens the weekly pane at its tab.
  if (!viscosityModel->get_online_reward_status())
    return notify(Event::EVENT_ACTIVITY_WEEK_SHOW, {.tab = "online_reward"});
  const auto accepted = [&row](const auto& reply) {
    showOnlineReward(reply);
    // Cleared before the status is asked for, so that a second tap in the meantime opens the pane
    // and does not accept again.
    viscosityModel->set_online_reward_status(false);
    askOnlineReward(row);
  };
  // The same as after an acceptance, only without rewards to show: the flag has proved unreliable,
  // so the server is asked.
  const auto refresh = [&row] {
    viscosityModel->set_online_reward_status(false);
    askOnlineReward(row);
  };
  // `missed` gets showOnlineReward itself, which needs no row and touches neither the flag nor the
  // buttons.
  callServer<activity::OnAcceptOnlineReward>(&row, {.send = [] { activityService->AcceptOnlineReward(); },
                                                    .done = accepted,
                                                    .failed = refresh,
                                                    .tell = tellNoReply,
                                                    .missed = showOnlineReward});
}

void tapWeeklyEvent(ModuleRow& row) {
  // The constructor of ModuleRow changes the button's picture on this same condition; the two must
  // agree, or the picture promises another pane than the tap opens.
  if (!rechargeModel->IsOpenCharge()) return notify(Event::EVENT_ACTIVITY_FENGCE_SHOW);
  const auto show = [](const activity::OnGetPaymentSingleStatus& reply) {
    if (!reply.isopen()) return uiManager->CreateAlert({say("没有开放的活动")});
    notify(Event::EVENT_ACTIVITY_WEEK_SHOW, {});
  };
  callServer<activity::OnGetPaymentSingleStatus>(
      &row, {.send = [] { activityService->GetPaymentSingleStatus(); },
             .done = show,
             .tell = [](int) { uiManager->CreateAlert({say("获取数据失败")}); }});
}

void tapSevenDays(ModuleRow& row) {
  const auto show = [](const activity::OnGetSeqRewardStatus& reply) {
    SevenDayShow days;
    // Stored under the index that the server sends, so the order of the items does not matter.
    for (const auto& day : reply.items()) days.able[day.index()] = day.able();
    notify(Event::EVENT_ACTIVITY_SEVEN_DAY_SHOW, days);
  };
  callServer<activity::OnGetSeqRewardStatus>(
      &row, {.send = [] { activityService->GetSeqRewardStatus(); }, .done = show, .tell = tellNothing});
}

void tapLimitedGift(ModuleRow& row) {
  const auto show = [](const auto& reply) { notify(Event::EVENT_ACTIVITY_LIMIT_GIFT_SHOW, {reply.able()}); };
  callServer<activity::OnGetLimitRewardStatus>(
      &row, {.send = [] { activityService->GetLimitRewardStatus(); }, .done = show, .tell = tellNothing});
}

void tapVipGift(ModuleRow& row) {
  const auto show = [](const auto& reply) { notify(Event::EVENT_VIPLIBAO_SHOW, {reply.validnowaday()}); };
  callServer<pb::vip::onQueryVipGiftDaily>(&row,
                                           {.send = [] { vipService->QueryVipGiftDaily(); }, .done = show});
}

}  // namespace

// A new Module needs a case here as well as a row in kModules; without the case its button does
// nothing when tapped.
void HandleModuleBtnClick(ModuleRow& row, Module module) {
  switch (module) {
    case Module::activity:
      return notify(Event::EVENT_ACTIVITIES_SHOW);
    case Module::recharge:
      return notify(Event::EVENT_RECHARGE_OPEN_RECHARGE_PANE);
    case Module::vip:
      return tapVipGift(row);
    case Module::firstRecharge:
      return notify(Event::EVENT_RECHARGE_OPEN_FIRST_RECHARGE_PANE);
    case Module::fengce:
      return tapWeeklyEvent(row);
    case Module::online_reward:
      return tapOnlineReward(row);
    case Module::seven_activity:
      return tapSevenDays(row);
    case Module::limit_activity:
      return tapLimitedGift(row);
  }
}

// Called once, when the hero's plate is built. Later only the online reward is asked for again, by
// tapOnlineReward.
void GetBtnStatus(ModuleRow& row) {
  askOnlineReward(row);
  activityService->IsOpen("SEQ_REWARD");
}
