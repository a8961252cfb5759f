/*
 * Connects the replies and events of the activities with two windows: window_, the activities
 * window, and event_, the timed event's window opened last. A reply first updates the model or the
 * open window, and a successful claim is then told in a toast whose rewards mostly come from the
 * local tables. Both windows are held weakly and tested before use, so a claim is announced even
 * when its window has closed meanwhile. Opening the window or the start of a new day sends the
 * requests whose replies arrive here.
 */
#include "modules/huodong/huodong_c.h"

#include "config/claims.h"
#include "config/events.h"
#include "config/functions.h"
#include "config/sounds.h"
#include "config/zorder.h"
#include "data/activity.h"
#include "data/recharge.h"
#include "data/texts.h"
#include "modules/cdtime/events.h"
#include "modules/chongzhi/events.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/huodong/gift_s.h"
#include "modules/huodong/huodong_m.h"
#include "modules/huodong/huodong_s.h"
#include "modules/huodong/interface/closedtestwindow.h"
#include "modules/huodong/interface/huodongpane.h"
#include "modules/huodong/interface/limitgiftwindow.h"
#include "modules/huodong/interface/sevendaywindow.h"
#include "modules/huodong/interface/weekwindows.h"
#include "modules/huodong/viscosity_s.h"
#include "modules/jiesuo/events.h"
#include "proxy/popupmanager.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "util/descmanager.h"

namespace {

// The id serves only the log, for a claim to which the tables give no reward.
void announce(const std::vector<data::Reward>& rewards, int id) {
  if (rewards.empty()) vellog("==>reward is nil :", id);
  toastRewards(rewards);
}

// For an id without a row neither the toast nor the success message appears.
void announceGift(int gift_id) {
  const data::GiftRow* gift = data::gift().find(gift_id);
  if (!gift) return vellog("==>reward is nil :", gift_id);
  toastRewards(gift->reward);
  uiManager->CreateMsg({.text = say("激活成功"), .sound = SOUND_STAR});
}

void announceEnergy(const pb::viscosity::OnAcceptloginEnergy& reply, int energy) {
  // An unset result also reads as 0, so its presence has to be checked before 0 counts as success.
  if (reply.has_result() && reply.result() == 0)
    return uiManager->CreateMsg({say("体力 +%d", energy), MSG_ENERGY});
  // A status that the table lacks shows nothing.
  if (const auto* error = data::error_info().find(reply.status()))
    uiManager->CreateMsg({sayFromTable(error->chiness)});
}

}  // namespace

ActivitiesController::ActivitiesController() : BaseController("activitiesController2013-01-29") {
  on(Event::EVENT_ACTIVITIES_SHOW, [this] { open(); });
  on(Event::EVENT_ACTIVITIES_HIDE, [this] {
    if (window_) window_->ToClose();
  });
  for (const int function : {kSignInFunction, kEnergyFunction, kGiftCodeFunction}) {
    // The same handler serves each of the three functions, as isopen() is not told which one has
    // opened.
    on(Event::EVENT_FUNC_OPEN(function), [this] {
      if (window_) window_->isopen();
    });
  }
  listenToReplies();
  listenToEvents();
}

void ActivitiesController::listenToReplies() {
  on(Event::EVENT_ACTIVITIES_LOGINLIST, [this](const pb::viscosity::onGetLoginList& list) {
    // Stored even without a window, because signInRewards() needs the loop to find the row of a
    // claimed day.
    viscosityModel->SetSigninLoopNum(list.loop_num());
    if (window_) window_->refresh(list);
  });
  on(Event::EVENT_ACTIVITIES_ONACCEPT7, [this](const pb::viscosity::onAccept7Login& reply) {
    // Without an id the reply names no day, so there is nothing to confirm or announce.
    if (!reply.has_id()) return;
    if (window_) window_->days().confirm(reply.id());
    announce(viscosityModel->signInRewards(reply.id()), reply.id());
  });
  on(Event::EVENT_ACTIVITIES_ON_GETLVGIFTLIST, [this](const pb::viscosity::OnGetLevelGiftList& list) {
    if (window_) window_->RefreshLvGift(list);
  });
  on(Event::EVENT_ACTIVITIES_ON_ACCEPTLVGIFT, [this](const pb::viscosity::OnAcceptLvGift& reply) {
    if (!reply.has_level()) return;
    if (window_) window_->levels().confirm(reply.level());
    announce(ViscosityModel::levelRewards(reply.level()), reply.level());
  });
  on(Event::EVENT_ACTIVITIES_ENERGYLIST, [this](const pb::viscosity::onGetEnergyList& handOut) {
    // Kept for the toast of a later claim: after a hand-out of 50, a successful claim reads +50.
    energy_ = handOut.energy();
    if (window_) window_->RefreshPower(handOut);
  });
  on(Event::EVENT_ACTIVITIES_ONACCEPTENERGY,
     [this](const pb::viscosity::OnAcceptloginEnergy& reply) { announceEnergy(reply, energy_); });
  on(Event::EVENT_ACTIVITIES_ACTIVATING, [this](const pb::gift::OnActive& reply) {
    if (reply.has_gift_id()) announceGift(reply.gift_id());
    // Called for a reply without a gift as well, so the window hears of each answer to a code.
    if (window_) window_->showActivating();
  });
  on(Event::EVENT_ACTIVITIES_ONACCEPT_MONTH_CARD, [this](bool given) {
    // Takes the first row, so the month card table must not be empty.
    if (given) toastRewards(data::month_card().rows().front().reward_list);
    if (window_) window_->refreshMonthCard();
  });
}

// Closes the previous event window first, so that event_ can stand for the one that is open. The
// module's resources are loaded before the window is built.
template <class Window, class... Args>
void ActivitiesController::openEvent(const Args&... args) {
  if (event_) event_->CloseFrame();
  resourceProxy->LoadResourceByModule("huodong");
  event_ = openWindow<Window>(ZORDER_MANOR, args...);
}

// On a new day the server is asked again; its replies also take the buttons of past events off the main
// screen.
void ActivitiesController::listenToEvents() {
  on(Event::EVENT_CDTIME_NEW_DAY, [this] {
    activityService->IsOpen("SEQ_REWARD");
    activityService->GetOnlineRewardStatus();
    // The two requests above concern the main screen and go out in any case; the rest only feeds
    // an open window.
    if (!window_) return;
    askForDay();
    window_->askForTab();
  });
  on(Event::EVENT_ACTIVITY_ON_ISOPEN, [this](bool open) {
    // event_ may hold another kind of event window or none. The cast then gives null and the
    // answer is ignored here.
    const auto days = std::dynamic_pointer_cast<SevenDayWindow>(event_.lock());
    if (days) open ? days->refresh() : days->CloseFrame();
  });
  on(Event::EVENT_ACTIVITY_WEEK_SHOW,
     [this](const WeekActivityShow& show) { openEvent<SupremeWeekWindow>(show.tab); });
  on(Event::EVENT_ACTIVITY_SEVEN_DAY_SHOW,
     [this](const SevenDayShow& show) { openEvent<SevenDayWindow>(show.able); });
  on(Event::EVENT_ACTIVITY_LIMIT_GIFT_SHOW,
     [this](const LimitGiftShow& show) { openEvent<LimitGiftWindow>(show.able); });
  on(Event::EVENT_ACTIVITY_FENGCE_SHOW, [this] { openEvent<ClosedTestWindow>(); });
}

void ActivitiesController::open() {
  // Opening again replaces the window instead of stacking a second one.
  if (window_) window_->CloseFrame();
  resourceProxy->LoadResourceByModule("huodong");
  window_ = openWindow<ActivitiesWindow>(ZORDER_MANOR);
  window_->AddListenerCLose([] { popupManager->Hide(DEFINE_POPUP_ACTIVity); });
  window_->AddListener(this, Event::EVENT_ACTIVITIES_CLICK_MONTH_CARD, [this] { tapMonthCard(); });
  askForDay();
}

void ActivitiesController::askForDay() {
  viscosityService->getLoginList();
  viscosityService->GetMonthCardInfo();
}

// An acceptable card is claimed, and an unacceptable one leads to the recharge pane and closes
// this window. Any other status, such as the empty one before the server has answered, makes the
// tap do nothing.
void ActivitiesController::tapMonthCard() {
  const std::string& status = viscosityModel->GetAcceptStatus();
  if (status == accept_status::kAcceptable) return viscosityService->AcceptCardReward();
  if (status != accept_status::kUnacceptable) return;
  notify(Event::EVENT_RECHARGE_OPEN_RECHARGE_PANE);
  closeWindow(Event::EVENT_ACTIVITIES_HIDE);
  notify(Event::EVENT_GLOBAL_MAIN_MENU_SHOW);
}
