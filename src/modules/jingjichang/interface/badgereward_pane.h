#pragma once

#include <optional>

#include "modules/jingjichang/shared/badge.h"
#include "ui/basepane.h"

// The badges of the first three ranks, as cards that can be turned over. A tap on the front takes the badge.
class BadgeWindow : public BaseWindow {
 public:
  BadgeWindow();

  void refreshServer(int takeableRank, bool taken);
  void markTaken() { refreshServer(takeableRank_.value_or(0), true); }

 private:
  void fill(const ArenaBadge& badge);
  void showMarks();
  void turn(int rank, bool toBack);
  void take(int rank) const;

  std::optional<int> takeableRank_;  // none until the server has answered
  bool taken_ = false;
};
