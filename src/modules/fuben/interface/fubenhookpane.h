#pragma once

#include <functional>
#include <optional>

#include "data/copy.h"
#include "modules/fuben/events.h"
#include "modules/fuben/sweeplimits.h"
#include "ui/basepane.h"

// Chooses the number of runs of a sweep. It has closed when it reports.
class SweepStartWindow : public BaseWindow {
 public:
  SweepStartWindow(const data::CopyRow& copy, std::function<void(int runs)> start);

 private:
  void setRuns(int runs);

  const data::CopyRow& copy_;
  const SweepLimits limits_;
  int runs_ = 0;
};

// What a sweep has brought.
class SweepResultWindow : public BaseWindow {
 public:
  SweepResultWindow(const SweepResult& result, std::optional<int> newLevel);
};
