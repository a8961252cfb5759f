/*
 * Reads the daily tasks and their groups. A task holds its goal and awards within its own row,
 * while a group only points at tasks by a first id and a number.
 */
#include "data/task.h"

#include "data/tables.h"

namespace data {

static void read(Cells& in, TaskGoal& goal) {
  // Goals other than copies can leave copy_type out.
  in("kind", goal.kind)("target", goal.target)("copy_type", goal.copy_type, 0);
}

static void read(Cells& in, TaskRow& row) {
  in("id", row.id)("open_level", row.open_level)("arrive", row.arrive)("par", row.par)("award", row.award);
  in("desc", row.desc);
}

static void read(Cells& in, TaskGroupRow& row) {
  in("id", row.id)("task_id_start", row.task_id_start)("same_type_num", row.same_type_num)("type", row.type);
  in("cost_give_up", row.cost_give_up);
}

const Table<TaskRow>& task() { return tables->get<TaskRow>("task"); }
const Table<TaskGroupRow>& task_random() { return tables->get<TaskGroupRow>("task_random"); }

}  // namespace data
