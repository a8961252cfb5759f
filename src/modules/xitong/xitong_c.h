#pragma once

#include <string>

#include "engine/weak.h"
#include "zarn/controller.h"

class SettingsWindow;

// Opens the settings, the game's help and the server's notice.
class SystemController : public BaseController {
 public:
  SystemController();

 private:
  void openSettings();
  void closeSettings();
  void fetchNotice();
  void onNotice(int status, const std::string& body);

  Weak<SettingsWindow> settings_;
  bool isFetching_ = false;  // the notice, whose answer serves for all who ask meanwhile
};
