#pragma once

#include "engine/weak.h"
#include "zarn/controller.h"

class VipScreen;

// Opens the VIP screen and takes its packs.
class VipController : public BaseController {
 public:
  VipController();

 private:
  void open();
  void takePack();
  void announcePacks();

  Weak<VipScreen> screen_;
  int requested_ = 0;  // packs that were asked for and have not come
  int taken_ = 0;      // the highest pack that the player had then
};
