#pragma once

#include "modules/zhujiemian/interface/btn_container.h"
#include "ui/basepane.h"

// The hero at the upper left: head, level, name, VIP level, energy and experience, over the activity buttons.
class HeroPlate : public BaseCustomPane {
 public:
  HeroPlate();

  void refresh();
  ModuleRow& modules() { return *row_.lock(); }

 private:
  Weak<ModuleRow> row_;
};
