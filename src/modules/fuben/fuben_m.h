#pragma once

#include <copy.pb.h>

#include "zarn/model.h"

// The copies that the player has reached.
class CopyModel : public BaseModel {
 public:
  void SetCopyList(const pb::copy::onGetList& list) { list_ = list; }
  bool IsCopyListValue() const { return list_.copylist_size() > 0; }  // the list has arrived

  int GetRewardCDTime() const { return list_.reward_cd_time(); }  // seconds until the next reward copy
  void SetRewardCDTime(int seconds) { list_.set_reward_cd_time(seconds); }

  void clear() override { list_.Clear(); }

 private:
  pb::copy::onGetList list_;
};

inline constexpr The<CopyModel> copyModel;
