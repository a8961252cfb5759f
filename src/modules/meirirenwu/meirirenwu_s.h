#pragma once

#include <task.pb.h>

#include "message/service.h"

// Speaks to the game server about the daily tasks.
class TaskService : public BaseService {
 public:
  TaskService();

  void GetRoleDailyTask() { request(pb::task::GetRoleDailyTask()); }
  void SubmitTask(int id);
  void GiveUpTask(int task_type, int task_id);
  void handleFlightTask(int max_num);  // reports the best combo
};

inline constexpr The<TaskService> taskService;
