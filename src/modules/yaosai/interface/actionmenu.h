#pragma once

#include "modules/yaosai/interface/upgradewindow.h"
#include "ui/dialog.h"

// What can be done with the selected building: upgrade it, or finish or cancel the work on it. Its windows
// and questions tell the controller by notifications, and close with it.
class ActionMenu : public BaseCustomPane {
 public:
  ActionMenu();

  void show(const fortress::Building& building);
  void closeWindows();

  // For the tutorial; null while there is none.
  Weak<Node> GetBuildUpgradeEntry() const { return shown("info_upgradeBtn"); }
  Weak<Node> GetUpgradeCompleteBtn() const { return shown("info_directBtn"); }
  Weak<Node> GetBuildUpgradeBtn() const { return window_ ? window_->GetUpgradeBtn() : nullptr; }
  Weak<Node> GetGoldConfirmBtn() const;

 private:
  Weak<Node> shown(const char* button) const;
  void openUpgrade();
  void askToFinish();
  void askToCancel();

  fortress::Building building_;
  Weak<BuildUpgradeWindow> window_;
  Weak<Dialog> finishQuestion_, cancelQuestion_;
};
