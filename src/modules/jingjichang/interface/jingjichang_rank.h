#pragma once

#include "modules/jingjichang/jingjichang_m.h"
#include "ui/basepane.h"

// The ten best of the ladder. A row leads to that player's profile.
class ArenaTopTen : public BaseWindow {
 public:
  ArenaTopTen();

  void refreshServer();

 private:
  void fillRow(Node& row, int index) const;
  void offerProfile(int index) const;

  LadderEntries rows_;
};
