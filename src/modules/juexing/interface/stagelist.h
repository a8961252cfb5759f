#pragma once

#include "ui/basepane.h"
#include "valueobject/juexing_vo.h"

// The five stages side by side, each with its giant and whether it is reached.
class StageList : public BaseWindow {
 public:
  enum State { kMet = 1, kCurrent, kNotMet };

  // Needs exactly the grades that the stage asks for. The upgrade also accepts better ones.
  static State stateOf(int stage, const Vo_Juexing_Class& giant);

  StageList();
};
