#pragma once

#include <array>
#include <functional>
#include <string>

#include "ui/basepane.h"

// Older windows after a battle.

// A list of new levels, filled with sample numbers.
class UpgradeList : public BaseWindow {
 public:
  UpgradeList();
};

// Five free and five paid cards that turn when tapped. It sends nothing.
class CardDraw : public BaseWindow {
 public:
  CardDraw();
};

// One reward.
class PlainAward : public BaseWindow {
 public:
  explicit PlainAward(int count);
};

// One reward, with the time and the three conditions.
class CopyAward : public BaseWindow {
 public:
  struct Requirement {
    std::string text;
    bool pass = false;
  };
  struct Pass {
    int time = 0;
    std::array<Requirement, 3> requirements;
  };

  CopyAward(int count, const Pass& pass, const std::function<void()>& func = {});
};
