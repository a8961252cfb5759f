#pragma once

#include <map>
#include <optional>

#include "engine/label.h"

// The activity buttons, in the order of their row.
enum class Module {
  activity,
  recharge,
  vip,
  firstRecharge,
  fengce,
  online_reward,
  seven_activity,
  limit_activity
};

// Lines up those activity buttons of the hero's plate that are on offer, and counts down the online reward.
class ModuleRow : public Node {
 public:
  ModuleRow(Node& plate, void (*onTap)(ModuleRow& row, Module module));

  void refresh();  // the buttons that depend on the VIP level and on recharging
  void SetBtnVis(Module module, bool show);
  void showTimedEvents(bool open);
  void showOnlineReward(std::optional<int> remain);  // seconds until it can be accepted; hidden without

 private:
  void countDownOnlineReward(int seconds);
  void RefreshPos();

  std::map<Module, Weak<Node>> buttons_;
  Weak<Label> countdown_;
  Point origin_;
};
