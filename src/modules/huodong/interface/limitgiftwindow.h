#pragma once

#include "ui/basepane.h"

// The limited-time gift of a mercenary: its figure, card and skills, and one button.
class LimitGiftWindow : public BaseWindow {
 public:
  explicit LimitGiftWindow(int able);  // a claim_state

 private:
  void showMercenary(int kind);
  void showState(int able);
  void claim();
};
