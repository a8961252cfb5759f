#pragma once

#include <optional>

#include "engine/the.h"
#include "engine/weak.h"
#include "modules/lingdi/shared/buildings.h"

class LiteFrame;
class Node;

// Starts, finishes and cancels upgrades and researches, with the checks and questions that come first.
// `tech` is 0 for a building.
class UpgradeFlows {
 public:
  void isUpgradeAsk(Manor building, int tech = 0);
  void upgradeFromWindow(Manor building, LiteFrame& window);  // which closes before any check
  void isRightNowAsk(Manor building, int tech = 0);
  void isCancelUpgradeAsk(Manor building, int tech = 0);

  // Of the question before finishing at once, and the building that it is about.
  const Weak<Node>& confirmButton() const { return confirm_; }
  std::optional<Manor> asked() const { return asked_; }

 private:
  std::optional<Manor> asked_;
  Weak<Node> confirm_;
};

inline constexpr The<UpgradeFlows> upgradeFlows;
