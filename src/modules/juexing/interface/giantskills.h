#pragma once

#include "ui/basepane.h"
#include "valueobject/juexing_vo.h"

// The active and passive skills of an awakened hero's giant. A tap on one explains it.
class GiantSkillWindow : public BaseWindow {
 public:
  explicit GiantSkillWindow(const Vo_Juexing_Class& giant);

 private:
  void fillSlot(int slot, const std::string& icon, const std::function<void()>& explain);
};
