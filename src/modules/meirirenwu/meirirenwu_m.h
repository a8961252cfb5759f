#pragma once

#include <task.pb.h>

#include <optional>

#include "zarn/model.h"

// The player's daily tasks.
class TaskModel : public BaseModel {
 public:
  void SetTasks(const pb::task::onRoleDailyTask& tasks) { tasks_ = tasks; }
  void clear() override { tasks_.Clear(); }

  // The copy of the first copy task that is not done yet.
  std::optional<int> GetCopyId() const {
    constexpr int kCopyTask = 2;
    for (const auto& task : tasks_.task_info())
      if (task.type() == kCopyTask && task.has_is_copy_task_over() && task.is_copy_task_over() == 0)
        return task.copy_id();
    return {};
  }

 private:
  pb::task::onRoleDailyTask tasks_;
};

inline constexpr The<TaskModel> taskModel;
