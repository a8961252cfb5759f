#pragma once

#include "ui/basepane.h"

class ModuleRow;

// The hero at the upper left: head, level, name, VIP level, energy and experience, over the activity buttons.
class HeroPlate : public BaseCustomPane {
 public:
  HeroPlate();

  void refresh();

 private:
  Weak<ModuleRow> row_;
};
