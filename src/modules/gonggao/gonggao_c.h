#pragma once

#include "engine/weak.h"
#include "zarn/controller.h"

class Marquee;

// Lets notices scroll over whatever scene is running, from the first main screen after a login on.
class NoticeController : public BaseController {
 public:
  NoticeController();

 private:
  void showQueued();
  void hide();

  bool active_ = false;
  Weak<Marquee> marquee_;
};
