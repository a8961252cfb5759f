#pragma once

#include <plunder.pb.h>

#include <functional>

#include "ui/basepane.h"

// The stars, loot and score of a raid. Loot and score have no numbers until the server has answered. It can
// be left at once.
class RaidResult : public BaseWindow {
 public:
  RaidResult(int stars, const std::function<void()>& onOk);

  void RefreshData(const pb::plunder::onOver& loot);

 private:
  void dropStars(int count);
};
