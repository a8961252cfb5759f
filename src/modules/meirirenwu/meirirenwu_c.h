#pragma once

#include <string>
#include <vector>

#include "data/reward.h"
#include "engine/weak.h"
#include "zarn/controller.h"

class TaskWindow;

// Opens the window of the daily tasks, leads the player to where a task is done, and reports combos.
class TaskController : public BaseController {
 public:
  TaskController();

 private:
  void open();
  void submit(int task_id);
  void goTo(const std::string& arrive);

  Weak<TaskWindow> window_;
  std::vector<data::Reward> reward_;  // of the task that was handed in last
};
