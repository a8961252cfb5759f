#pragma once

#include <plunder.pb.h>

#include <functional>

#include "ui/basepane.h"

// The stars, loot and score of a raid. It shows zeros until the server has answered, and can be left at once.
class RaidResult : public BaseWindow {
 public:
  explicit RaidResult(const std::function<void()>& onOk);

  void RefreshData(const pb::plunder::onOver& loot, int stars);

 private:
  void dropStars(int count);
};
