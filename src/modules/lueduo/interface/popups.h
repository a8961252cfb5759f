#pragma once

#include <plunder.pb.h>

#include <functional>

#include "ui/basepane.h"

// Who raided the town while the player was away: the five latest.
class OfflineReportPopup : public BaseWindow {
 public:
  explicit OfflineReportPopup(const std::function<void()>& onOk);  // it has closed by then

  void Show(const pb::plunder::Notify& report);
};

// Somebody is raiding the town right now. The player can only wait, or go to the dungeons.
class BeingPlunderedPopup : public BaseWindow {
 public:
  explicit BeingPlunderedPopup(const std::function<void()>& onGo);  // it has closed by then

  void ChangePlunded(int seconds);
};
