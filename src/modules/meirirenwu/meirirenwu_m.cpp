/*
 * Turns the server's task messages into the DailyTask values that the game shows, and answers
 * questions about them. Each new list replaces the old one together with the current number; after
 * that a finish push can mark a task as over. The best combo is independent of the lists and lasts
 * until clear().
 */
#include "modules/meirirenwu/meirirenwu_m.h"

#include <algorithm>

#include "config/rules.h"
#include "config/status.h"
#include "data/copy.h"
#include "formula/share.h"
#include "modules/fuben/fuben_m.h"
#include "modules/shijieditu/shijieditu_m.h"
#include "zarn/log.h"
#include "zarn/say.h"

namespace {

std::string nameOfCopy(int id) {
  const data::CopyRow* copy = data::copy_config().find(id);
  return say("第%s章的", WorldmapModel::GetScreenOfCopyId(id).value_or(1)) + '"' +
         (copy ? say(copy->name) : "") + "\" ";
}

DailyTask readTask(const pb::task::onRoleDailyTask::Task& message, const data::TaskRow& row) {
  DailyTask task{.id = row.id,
                 .type = message.type(),
                 .task_type = message.task_type(),
                 .cur = message.cur(),
                 .target = message.target(),
                 .copy_id = message.has_copy_id() ? message.copy_id() : kFirstCopy,
                 .star = message.star(),
                 .task_status = message.task_status(),
                 .row = &row};
  if (message.has_is_copy_task_over()) task.is_copy_task_over = message.is_copy_task_over();
  task.desc = task.type == kCopyTask ? say(row.desc, nameOfCopy(task.copy_id)) : say(row.desc);
  // A copy task is one step, whatever target the server sent.
  if (task.type == kCopyTask) task.target = 1;
  // Growth is counted from where the task began: cur 130 with begin 100 and show_target 50 becomes
  // 30 of 50.
  if (task.type == kGrowthTask) {
    task.cur -= message.begin();
    task.target = message.show_target();
  }
  return task;
}

}  // namespace

bool DailyTask::isDone() const { return task_status == status::TASK_FINISH; }

double DailyTask::progress() const { return shareOf(cur, target); }

void TaskModel::SetRoleDailyTask(const pb::task::onRoleDailyTask& list) {
  number_.reset();
  if (list.has_cur_task() && list.cur_task() <= kTasksADay) number_ = list.cur_task();
  tasks_.clear();
  for (const auto& message : list.task_info()) {
    // An id that the table lacks is logged and left out, which keeps row from being null.
    if (const data::TaskRow* row = data::task().find(message.id())) {
      tasks_.push_back(readTask(message, *row));
    } else {
      vellog("there is no task %s", message.id());
    }
  }
}

void TaskModel::SetRoleDailyFinish(int task_id) {
  for (DailyTask& task : tasks_)
    if (task.id == task_id) task.is_copy_task_over = 1;
}

std::optional<int> TaskModel::GetCopyId() const {
  // An empty is_copy_task_over does not equal 0, so a task for which the server sent no flag is
  // passed over.
  for (const DailyTask& task : tasks_)
    if (task.type == kCopyTask && task.is_copy_task_over == 0) return task.copy_id;
  return std::nullopt;
}

bool TaskModel::UpdateComboNum(int combo) {
  if (combo <= bestCombo_) return false;
  bestCombo_ = combo;
  return true;
}

void TaskModel::clear() {
  tasks_.clear();
  number_.reset();
  bestCombo_ = 0;
}
