#pragma once

#include <task.pb.h>

#include <optional>
#include <string>
#include <vector>

#include "data/task.h"
#include "zarn/model.h"

// A daily task as the player sees it.
struct DailyTask {
  int id = 0;
  int type = 0;             // a TaskCounting
  int task_type = 0;        // its row of task_random
  int cur = 0, target = 0;  // of a growth task: since it began
  int copy_id = 0, star = 0;
  std::optional<int> is_copy_task_over;
  int task_status = 0;
  std::string desc;
  const data::TaskRow* row = nullptr;  // never null in the model

  bool isDone() const;
  double progress() const;  // 0 to 1; 0 without a target
};

// The day's current task, and the best combo since the login.
class TaskModel : public BaseModel {
 public:
  void SetRoleDailyTask(const pb::task::onRoleDailyTask& list);
  const std::vector<DailyTask>& GetRoleDailyTask() const { return tasks_; }
  // From 1; nothing once the day's tasks are over.
  std::optional<int> currentNumber() const { return number_; }
  void SetRoleDailyFinish(int task_id);
  std::optional<int> GetCopyId() const;  // of a copy task that is still open

  bool UpdateComboNum(int combo);  // true for a new best
  int GetMaxComboNum() const { return bestCombo_; }

  void clear() override;

 private:
  std::vector<DailyTask> tasks_;
  std::optional<int> number_;
  int bestCombo_ = 0;
};

inline constexpr The<TaskModel> taskModel;
