#pragma once

#include <activity.pb.h>

#include <string>

#include "message/service.h"

// Speaks to the game server about activities. The replies are for those who wait for them.
class ActivityService : public BaseService {
 public:
  ActivityService() {
    using namespace pb::activity;
    accept<OnIsOpen, OnGetOnlineRewardStatus, OnAcceptOnlineReward, OnGetPaymentSingleStatus,
           OnGetSeqRewardStatus, OnGetLimitRewardStatus>();
  }

  void IsOpen(const std::string& actv_id) {
    pb::activity::IsOpen ask;
    ask.set_actv_id(actv_id);
    request(ask);
  }
  void GetOnlineRewardStatus() { request(pb::activity::GetOnlineRewardStatus()); }
  void AcceptOnlineReward() { request(pb::activity::AcceptOnlineReward()); }
  void GetPaymentSingleStatus() { request(pb::activity::GetPaymentSingleStatus()); }
  void GetSeqRewardStatus() { request(pb::activity::GetSeqRewardStatus()); }
  void GetLimitRewardStatus() { request(pb::activity::GetLimitRewardStatus()); }
};

inline constexpr The<ActivityService> activityService;
