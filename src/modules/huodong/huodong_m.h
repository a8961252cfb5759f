#pragma once

#include <string>
#include <utility>
#include <vector>

#include "data/reward.h"
#include "zarn/model.h"

// The gifts for coming back and for staying.
class ViscosityModel : public BaseModel {
 public:
  // Of the month card. The status is one of accept_status, or empty while it is not known.
  const std::string& GetAcceptStatus() const { return state_.cardStatus; }
  void SetAcceptStatus(std::string status) { state_.cardStatus = std::move(status); }
  int GetValidDays() const { return state_.cardDays; }
  void SetValidDays(int days) { state_.cardDays = days; }

  void SetSigninLoopNum(int loop) { state_.loop = loop; }  // the completed ones
  std::vector<data::Reward> signInRewards(int day) const;  // in this loop; none without a row

  static std::vector<int> LvGiftBaseIndexArray();  // the levels that have a gift, lowest first
  static std::vector<data::Reward> levelRewards(int level);

  bool get_online_reward_status() const { return state_.onlineRewardReady; }  // it can be accepted now
  void set_online_reward_status(bool ready) { state_.onlineRewardReady = ready; }

  void clear() override { state_ = {}; }

 private:
  struct {
    std::string cardStatus;
    int cardDays = 0, loop = 0;
    bool onlineRewardReady = false;
  } state_;
};

inline constexpr The<ViscosityModel> viscosityModel;
