#pragma once

#include <functional>

#include "ui/basepane.h"
#include "ui/button.h"

// The seconds that are left, red and pulsing at the end, under the three stars of a raid. It stands in the
// middle of the screen's upper edge.
class RaidClock : public BaseCustomPane {
 public:
  RaidClock();

  void SetTime(int seconds);
  void showStars(int count);
  void Hide_Star() { get<Node>("m_image1")->setVisible(false); }
};

// In the upper right corner while a raid is prepared or fought.
std::shared_ptr<Button> newRaidExit(std::function<void()> onTap);
