#pragma once

#include <plunder.pb.h>

#include <functional>

#include "modules/youjian/youjian_m.h"
#include "ui/basepane.h"
#include "ui/tabgroup.h"

// Older windows of plunder.

// The result of a raid, with the loot side by side.
class RaidAccounts : public BaseWindow {
 public:
  explicit RaidAccounts(const std::function<void()>& onExit);

  void RefreshData(const pb::plunder::onOver& loot, int stars);
};

// The reports that the mail model holds, only to be read.
class RaidReportList : public BaseWindow {
 public:
  RaidReportList();

 private:
  void choose(ReportType type);

  TabGroup tabs_;
  ReportType type_ = ReportType::defence;
};
