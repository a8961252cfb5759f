/*
 * Shows the first of the player's daily tasks with its progress and award, and reports his choices
 * as events. refreshServer() has to be called whenever the model changes; it sets up the buttons
 * again for the task that is now in front. The window changes no task itself: going, submitting
 * and giving up are all left to the listener.
 */
#include "modules/meirirenwu/interface/meirirenwupane.h"

#include "config/rules.h"
#include "config/zorder.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/meirirenwu/events.h"
#include "modules/meirirenwu/meirirenwu_m.h"
#include "proxy/uimanager.h"

static constexpr RewardSlot kSlot{"icon01", "shuzi02"};
static constexpr const char* kSlots[] = {"subpane1", "subpane2", "subpane3"};

TaskWindow::TaskWindow() : BaseWindow("meirirenwu", "meiri_meirirenwu") { SetTitleVis(true); }

void TaskWindow::refreshServer() {
  // No number means that the day's tasks are done: the title shows the full count and "over"
  // appears. With a number but an empty list, both panes are hidden.
  const std::optional<int> number = taskModel->currentNumber();
  const auto& tasks = taskModel->GetRoleDailyTask();
  SetTitleText(say("调查任务") + zarn::format("%s/%s", number.value_or(kTasksADay), kTasksADay));
  get<Node>("over")->setVisible(!number);
  get<Node>("renwu")->setVisible(number && !tasks.empty());
  if (!tasks.empty()) show(tasks.front());
}

void TaskWindow::show(const DailyTask& task) {
  get<Label>("shuoming")->setString(task.desc);
  get<Label>("shuzi01")->setString(zarn::format("%s/%s", task.cur, task.target));
  get<LoadingBar>("jindutiao01")->SetPercentage(task.progress());
  kSlot.showAll(*this, kSlots, task.row->award);
  // Comes after showAll(), which decides how many slots are visible to be centred.
  centerShown(*this, kSlots);

  // The listeners keep copies of the ids and of `arrive`, because `task` belongs to the model's
  // list, which may change before a tap.
  const TaskChoice choice{.task_id = task.id, .task_type = task.task_type};
  const auto button = get<TextButton>("anniu01");
  button->SetAction(task.isDone() ? say("领取") : say("前往"));
  // Undoes the lock that a submit sets below, so the next refresh makes the button usable again.
  button->setEnabled(true);
  button->AddListener([this, choice, done = task.isDone(), arrive = task.row->arrive] {
    if (!done) return Dispatch(Event::EVENT_TASK_GO_TO, arrive);
    get<TextButton>("anniu01")->setEnabled(false);  // until the server has answered
    Dispatch(Event::EVENT_TASK_SUBMIT, choice);
  });
  get<TextButton>("anniu02")->AddListener([this, choice] { askToGiveUp(choice.task_id, choice.task_type); });
}

void TaskWindow::askToGiveUp(int task_id, int task_type) {
  // The price depends on the task's type. A type without a row is offered at "0".
  const data::TaskGroupRow* group = data::task_random().find(task_type);
  const std::string price =
      group ? std::to_string(group->cost_give_up.cnt) + uiManager->CreateRewardInfo(group->cost_give_up).name
            : "0";
  const auto giveUp = [this, task_id, task_type](int) {
    Dispatch(Event::EVENT_TASK_GIVE_UP, {task_id, task_type});
  };
  // The dialog can outlive this window, so the answer is passed on only while the window exists.
  showDialog(ZORDER_MANOR,
             {.content = say("花费%s放弃该任务，是否继续?", price), .func = whileAlive(this, giveUp)});
}
