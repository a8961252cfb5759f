#pragma once

#include "engine/weak.h"
#include "zarn/controller.h"

class ActivitiesWindow;
class LiteFrame;

// Opens the activities window and the windows of the timed events, and tells what a claim has brought.
class ActivitiesController : public BaseController {
 public:
  ActivitiesController();

 private:
  void listenToReplies();
  void listenToEvents();
  void open();
  void askForDay();
  void tapMonthCard();

  template <class Window, class... Args>
  void openEvent(const Args&... args);

  Weak<ActivitiesWindow> window_;
  Weak<LiteFrame> event_;
  int energy_ = 0;  // of the hand-out that the server named last
};
