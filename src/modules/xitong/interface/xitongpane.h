#pragma once

#include <functional>

#include "ui/basepane.h"

// The two sound switches, over the ways to the notice, back to the login and to the help.
class SettingsWindow : public BaseWindow {
 public:
  struct Actions {
    std::function<void()> notice, leave, help;
  };

  explicit SettingsWindow(const Actions& actions);

 private:
  void showSwitches();
};
