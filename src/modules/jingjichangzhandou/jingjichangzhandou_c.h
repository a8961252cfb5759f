#pragma once

#include "engine/weak.h"
#include "zarn/controller.h"

class ArenaBattle;
struct Vo_Juese_Class;

// Leads into an arena battle, and tells who has won it.
class ArenaController : public BaseController {
 public:
  ArenaController();

 private:
  void enter(const Vo_Juese_Class& enemy);
  void spar();
  void end(bool won);
  void leave();

  Weak<ArenaBattle> screen_;
  bool active_ = false;  // from the loading to the end
};
