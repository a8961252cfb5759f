#pragma once

#include "ui/basepane.h"
#include "valueobject/juexing_vo.h"

// The five stages side by side, each with its giant and whether it is reached.
class StageList : public BaseWindow {
 public:
  enum State { kMet = 1, kCurrent, kNotMet };

  // Unlike the upgrade, this wants exactly the grades that a stage asks for, and takes no better one.
  static State stateOf(int stage, const Vo_Juexing_Class& giant);

  StageList();
};
