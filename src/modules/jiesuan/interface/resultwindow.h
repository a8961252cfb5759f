#pragma once

#include <copy.pb.h>

#include <functional>
#include <string>

#include "ui/basepane.h"

// A won copy: the stars drop one by one over the time, the three conditions and the rewards. Its button shows
// when the last star has landed.
class ResultWindow : public BaseWindow {
 public:
  ResultWindow(const pb::copy::onUpdateResult& result, const std::function<void()>& onOk);

  static std::string passTimeText(int seconds);
  static std::string timeConditionText(int seconds);

 private:
  void showConditions(const pb::copy::onUpdateResult& result);
  void playStarAnimation(int stars);
};

// The end of a reward copy, which has no stars.
class RewardCopyResult : public BaseWindow {
 public:
  RewardCopyResult(const pb::copy::onUpdateResult& result, const std::function<void()>& onOk);
};

// The end of a reward copy that brought no experience.
class RewardCopyFailure : public BaseWindow {
 public:
  explicit RewardCopyFailure(const std::function<void()>& onOk);
};
