#pragma once

#include <utility>
#include <vector>

#include "modules/gonggao/events.h"
#include "zarn/model.h"

// The notices that wait for the marquee.
class NoticeModel : public BaseModel {
 public:
  void AddMessage(const Notice& notice) { queue_.push_back(notice); }
  std::vector<Notice> TakeMessages() { return std::exchange(queue_, {}); }  // the oldest first
  void clear() override { queue_.clear(); }

 private:
  std::vector<Notice> queue_;
};

inline constexpr The<NoticeModel> noticeModel;
