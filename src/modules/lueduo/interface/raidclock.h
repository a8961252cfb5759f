#pragma once

#include "ui/basepane.h"

// The seconds that are left, red and pulsing at the end, under the three stars of a raid. It stands in the
// middle of the screen's upper edge.
class RaidClock : public BaseCustomPane {
 public:
  RaidClock();

  void SetTime(int seconds);
  void showStars(int count);
  void Hide_Star() { get<Node>("m_image1")->setVisible(false); }
};
