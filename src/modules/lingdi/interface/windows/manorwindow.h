#pragma once

#include "ui/basepane.h"

// A window of a building, as the territory's controller drives it.
class ManorWindow : public BaseWindow {
 public:
  virtual void refreshView() {}  // every second
  virtual void refreshOnce() {}  // after a push
  virtual std::shared_ptr<Node> upgradeBtn() const { return nullptr; }

 protected:
  ManorWindow(const std::string& directory, const std::string& name) : BaseWindow(directory, name) {}

  // Windows in front of this one go when it does.
  Weak<LiteFrame> openDialog(const std::string& directory, const std::string& name);
  void giveWayTo(const Weak<LiteFrame>& other);  // this one is hidden until the other is closed

  void onExit() override;

 private:
  Weak<LiteFrame> front_;
};
