/*
 * Wraps each request of the timed activities in a method and sorts their replies into two kinds.
 * The answers to IsOpen() and GetOnlineRewardStatus() become events, while the others are accepted
 * without an event. Status questions go out through request(), claims through requestOnce()
 * together with the type of their reply.
 */
#pragma once

#include <activity.pb.h>

#include <string>

#include "config/status.h"
#include "message/service.h"
#include "modules/huodong/events.h"
#include "zarn/facade.h"

// Speaks to the game server about the timed activities. What is on offer is told to the main screen, which
// may have been rebuilt since the request; the other replies are for those who wait for them.
class ActivityService : public BaseService {
 public:
  ActivityService() {
    using namespace pb::activity;
    accept<OnIsOpen>([](const auto& reply) { notify(Event::EVENT_ACTIVITY_ON_ISOPEN, reply.is_open()); });
    accept<OnGetOnlineRewardStatus>([](const auto& reply) {
      // Only a successful reply carries a time. A remain of 0 is still a value and means that the
      // reward can be accepted now, whereas an empty optional means that none is offered.
      notify(Event::EVENT_ACTIVITY_ON_ONLINE_REWARD,
             {reply.retcode() == status::SUCCESS ? std::optional(reply.remain()) : std::nullopt});
    });
    // No handler is given, so these replies raise no event here.
    accept<OnAcceptOnlineReward, OnGetPaymentSingleStatus, OnAcceptPaymentSingle, OnGetPaymentAccumStatus,
           OnAcceptPaymentAccum, OnGetCostAccumStatus, OnAcceptCostAccum, OnGetSeqRewardStatus,
           OnAcceptSeqReward, OnGetLimitRewardStatus, OnAcceptLimitReward>();
  }

  // The event that follows carries only is_open and not this id, so its listeners cannot tell
  // which activity was asked about.
  void IsOpen(const std::string& actv_id) {
    pb::activity::IsOpen ask;
    ask.set_actv_id(actv_id);
    request(ask);
  }
  void GetOnlineRewardStatus() { request(pb::activity::GetOnlineRewardStatus()); }
  void AcceptOnlineReward() {
    requestOnce<pb::activity::OnAcceptOnlineReward>(pb::activity::AcceptOnlineReward());
  }
  void GetLimitRewardStatus() { request(pb::activity::GetLimitRewardStatus()); }
  void AcceptLimitReward() {
    requestOnce<pb::activity::OnAcceptLimitReward>(pb::activity::AcceptLimitReward());
  }

  // `index` is a row of the activity's table.
  void GetPaymentSingleStatus() { request(pb::activity::GetPaymentSingleStatus()); }
  void AcceptPaymentSingle(int index) {
    claim<pb::activity::AcceptPaymentSingle, pb::activity::OnAcceptPaymentSingle>(index);
  }
  void GetPaymentAccumStatus() { request(pb::activity::GetPaymentAccumStatus()); }
  void AcceptPaymentAccum(int index) {
    claim<pb::activity::AcceptPaymentAccum, pb::activity::OnAcceptPaymentAccum>(index);
  }
  void GetCostAccumStatus() { request(pb::activity::GetCostAccumStatus()); }
  void AcceptCostAccum(int index) {
    claim<pb::activity::AcceptCostAccum, pb::activity::OnAcceptCostAccum>(index);
  }
  void GetSeqRewardStatus() { request(pb::activity::GetSeqRewardStatus()); }
  void AcceptSeqReward(int index) {
    claim<pb::activity::AcceptSeqReward, pb::activity::OnAcceptSeqReward>(index);
  }

 private:
  // Neither type can be deduced from the index, so the caller names both, and they must belong to
  // the same claim. Request needs a set_index().
  template <class Request, class Reply>
  void claim(int index) {
    Request message;
    message.set_index(index);
    requestOnce<Reply>(message);
  }
};

inline constexpr The<ActivityService> activityService;
