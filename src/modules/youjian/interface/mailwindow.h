#pragma once

#include "modules/youjian/youjian_m.h"
#include "ui/basepane.h"

// One mail: its text, and its rewards with the button that takes them.
class MailWindow : public BaseWindow {
 public:
  explicit MailWindow(const SystemMail& mail);

 private:
  void showText(const std::string& text, float height);
  void showRewards(const SystemMail& mail);
};
