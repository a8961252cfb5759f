#pragma once

#include <memory>

#include "ui/basepane.h"
#include "zarn/subject.h"

struct Vo_Juese_Class;

// After a lost challenge: where the opponent is stronger, and buttons that lead to where the hero gets
// stronger.
class PowerComparison : public BaseWindow, public subject {
 public:
  explicit PowerComparison(std::shared_ptr<const Vo_Juese_Class> opponent);

  void refresh();

 private:
  std::shared_ptr<const Vo_Juese_Class> opponent_;
};
