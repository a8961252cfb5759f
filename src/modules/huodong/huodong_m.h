#pragma once

#include "zarn/model.h"

// The gifts for coming back and for staying.
class ViscosityModel : public BaseModel {
 public:
  bool get_online_reward_status() const { return onlineRewardReady_; }  // it can be accepted now
  void set_online_reward_status(bool ready) { onlineRewardReady_ = ready; }

  void clear() override { onlineRewardReady_ = false; }

 private:
  bool onlineRewardReady_ = false;
};

inline constexpr The<ViscosityModel> viscosityModel;
