#pragma once

#include "ui/basepane.h"

// The badges of the first three ranks, as cards that can be turned over. A tap on the front takes the badge.
class BadgeWindow : public BaseWindow {
 public:
  BadgeWindow();

  void refreshServer(int takeableRank, bool taken);
  void markTaken() { refreshServer(takeableRank_, true); }

 private:
  struct Badge;

  void fill(const Badge& badge);
  void turn(const Badge& badge, bool toBack);
  void take(int rank) const;

  int takeableRank_ = 0;
  bool taken_ = false;
};
