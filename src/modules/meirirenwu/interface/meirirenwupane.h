#pragma once

#include "ui/basepane.h"
#include "zarn/subject.h"

struct DailyTask;

// The day's current task, or the news that there is none left. Empty until the server has told.
class TaskWindow : public BaseWindow, public subject {
 public:
  TaskWindow();

  void refreshServer();

 private:
  void show(const DailyTask& task);
  void askToGiveUp(int task_id, int task_type);
};
