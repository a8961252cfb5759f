#pragma once

#include <common.pb.h>

#include <vector>

#include "ui/basepane.h"

// The banner and the rewards of a challenge. It closes at a tap anywhere, or by itself after six seconds.
class ChallengeResult : public BaseWindow {
 public:
  ChallengeResult(bool won, const std::vector<pb::Reward>& rewards);

 private:
  void showCount();
  void tick();

  int count_ = 5;
};
