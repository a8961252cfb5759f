#pragma once

#include "formula/fortress.h"
#include "ui/basepane.h"

// A placed building beside its next level, with the tech that serves it.
class BuildUpgradeWindow : public BaseWindow {
 public:
  enum class Form {
    offer,  // with time, price and the button that asks for the upgrade
    info,
  };

  BuildUpgradeWindow(const fortress::Building& building, Form form);

  std::shared_ptr<Node> GetUpgradeBtn() const { return find("anniu01"); }

 private:
  void showValues();
  void initBuildTech();
  void init_detail();
  void showOffer();
  void onExit() override;

  const fortress::Building building_;
  Weak<BuildUpgradeWindow> info_;
};
