#pragma once

#include "modules/lingdi/interface/windows/manorwindow.h"

// The spirits of the temple, a card each. Those that have appeared are unlocked here with their stone.
class TempleWindow : public ManorWindow {
 public:
  TempleWindow();

  void refreshOnce() override;

 private:
  void showCard(const Node& card, int spirit);
  void unlock(int spirit);
};
