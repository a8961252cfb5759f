/*
 * Sends the requests about daily tasks and takes in what the server answers. Lists and finish
 * pushes go into taskModel, while the replies to submitting and giving up are passed on as events
 * for the controller to act on.
 */
#include "modules/meirirenwu/meirirenwu_s.h"

#include "modules/meirirenwu/events.h"
#include "modules/meirirenwu/meirirenwu_m.h"
#include "zarn/facade.h"

TaskService::TaskService() {
  accept<pb::task::onRoleDailyTask>([](const auto& list) {
    // The model must be filled before the event goes out, because the window reads the model when
    // it refreshes.
    taskModel->SetRoleDailyTask(list);
    notify(Event::EVENT_TASK_ONROLEDAILYTASK);
  });
  accept<pb::task::onTaskFinish>([](const auto& push) { taskModel->SetRoleDailyFinish(push.task_id()); });
  accept<pb::task::OnSubmitTask>(
      [](const auto& reply) { notify(Event::EVENT_TASK_ON_SUBMIT, reply.code()); });
  accept<pb::task::OnGiveUpTask>([](const auto&) { notify(Event::EVENT_TASK_ON_GIVE_UP); });
}

void TaskService::SubmitTask(int id) {
  pb::task::SubmitTask submit;
  submit.set_id(id);
  requestOnce<pb::task::OnSubmitTask>(submit);
}

void TaskService::GiveUpTask(int task_type, int task_id) {
  pb::task::GiveUpTask giveUp;
  giveUp.set_task_type(task_type);
  giveUp.set_task_id(task_id);
  requestInTurn<pb::task::OnGiveUpTask>(giveUp, [this] { GetRoleDailyTask(); });
}

void TaskService::handleFlightTask(int max_num) {
  pb::task::handleFlightTask report;
  report.set_max_num(max_num);
  request(report);
}
