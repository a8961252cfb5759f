#pragma once

#include <string>
#include <vector>

#include "data/reward.h"
#include "data/table.h"

namespace data {

// What the server counts for a task.
struct TaskGoal {
  std::string kind;   // "plunder_time", "copy", ...
  int target = 0;     // how many of it; the stars of a copy
  int copy_type = 0;  // for a copy: its CopyKind
};

// A daily task.
struct TaskRow {
  int id = 0;
  int open_level = 0;  // hero level from which it is given
  std::string arrive;  // where it is done: "plunder", "copy", "main", ...
  TaskGoal par;
  std::vector<Reward> award;
  std::string desc;  // for a copy a format that takes the copy's name
};

// A group of daily tasks that count the same thing.
struct TaskGroupRow {
  int id = 0;
  int task_id_start = 0, same_type_num = 0;  // the first task and the number of tasks
  int type = 0;                              // 1 a count, 2 a copy to clear, 3 growth since the task began
  Reward cost_give_up;
};

const Table<TaskRow>& task();
const Table<TaskGroupRow>& task_random();

}  // namespace data
