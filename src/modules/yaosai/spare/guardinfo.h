#pragma once

#include "modules/yaosai/yaosai_m.h"
#include "ui/basepane.h"

// A beast in a window of its own, with its aptitudes as bars.
class GuardInfoWindow : public BaseWindow {
 public:
  static void Create_Guard_Info(int kind);
  static void Create_User_Guard_Info(BeastDetails beast);  // rounds the aptitudes up

  GuardInfoWindow(const BeastDetails& beast, bool owned);
};
