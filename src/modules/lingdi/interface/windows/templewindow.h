#pragma once

#include <set>

#include "modules/lingdi/interface/windows/manorwindow.h"

// The spirits of the temple, a card each. Those that have appeared are unlocked here with their stone.
class TempleWindow : public ManorWindow {
 public:
  TempleWindow();

  void refreshOnce() override;

 private:
  void showCard(const Node& card, int spirit);
  void unlock(int spirit);

  std::set<int> unlocked_;  // as a reply has told, maybe before the spirit itself comes
};
