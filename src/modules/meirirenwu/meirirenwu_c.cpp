/*
 * Turns the events of the daily tasks into server requests and window updates. What the player
 * chooses in the window arrives at the listeners set in open(): submitting and giving up go to
 * taskService, whose replies come back as events, while going to a task looks up its destination
 * by name. The window gets no data passed in; it is told to refresh and reads the model. As
 * window_ is weak, the event handlers test it before use.
 */
#include "modules/meirirenwu/meirirenwu_c.h"

#include <algorithm>

#include "config/events.h"
#include "config/status.h"
#include "config/zorder.h"
#include "data/chapter.h"
#include "data/texts.h"
#include "modules/cdtime/events.h"
#include "modules/fuben/fuben_m.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/haoyou/events.h"
#include "modules/jingjichang/events.h"
#include "modules/juese/juese_m.h"
#include "modules/lueduo/events.h"
#include "modules/meirirenwu/events.h"
#include "modules/meirirenwu/interface/meirirenwupane.h"
#include "modules/meirirenwu/meirirenwu_m.h"
#include "modules/meirirenwu/meirirenwu_s.h"
#include "modules/shijieditu/shared/chapterguide.h"
#include "modules/zhandou/events.h"
#include "proxy/callserver.h"
#include "proxy/resourceproxy.h"
#include "proxy/uimanager.h"
#include "util/descmanager.h"
#include "zarn/error.h"

namespace {

void openArena() {
  notify(Event::EVENT_GLOBAL_MAIN_MENU_HIDE);
  notify(Event::EVENT_ARENA_MAINPANE_SHOW, {.type = false});
}

// Where the player fought last. Before he opens the world map only his level can tell.
int currentChapter() {
  if (copyModel->IsCopyListValue())
    return CopyModel::GetChapterByCopyId(copyModel->GetCopyLastId()).value_or(1);
  const auto& chapters = data::chapter().rows();
  // Finds the first chapter that starts above the player's level and takes the one before it,
  // which needs the rows sorted by first_level. With first levels 1, 10 and 20, level 15 stops at
  // the third row and gives the second. A level below the first row gives 1.
  const auto next = std::ranges::upper_bound(chapters, roleModel->GetCurrentRole().level, {},
                                             &data::ChapterRow::first_level);
  return next == chapters.begin() ? 1 : std::prev(next)->id;
}

void showGrowthGuide() { showChapterGuide(currentChapter()); }

// goTo() matches these names against the exact text of arrive. An entry with an empty function,
// such as "main", does no more than let the task window close.
constexpr struct Destination {
  std::string_view arrive;
  void (*open)();
} kDestinations[] = {
    {"plunder", [] { notify(Event::EVENT_PLUNDER_GET_INFO); }},
    {"copy", [] { notify(Event::EVENT_GLOBAL_MAIN_GOTOCOPY); }},
    {"arena_challenge", openArena},
    {"world_say", [] { notify(Event::EVENT_TASK_TO_CHAT); }},
    {"energy_donate", [] { notify(Event::EVENT_FRIENDS_SHOW); }},
    {"main", [] {}},
    {"power_add", showGrowthGuide},
};

}  // namespace

TaskController::TaskController() : BaseController("taskController") {
  on(Event::EVENT_TASK_SHOW, [this] { open(); });
  on(Event::EVENT_TASK_ONROLEDAILYTASK, [this] {
    if (window_) window_->refreshServer();
  });
  on(Event::EVENT_TASK_ON_SUBMIT, [this](int code) {
    if (const auto* row = data::error_info().find(code))
      uiManager->CreateMsg({sayFromTable(row->chiness), MSG_STENGTH_FAILD});
    if (code == status::SUCCESS) toastRewards(reward_);
    if (window_) window_->refreshServer();
  });
  // Without an open window nothing needs the new day's list yet, as open() asks for it anyway.
  on(Event::EVENT_CDTIME_NEW_DAY, [this] {
    if (window_) taskService->GetRoleDailyTask();
  });
  // The model still holds the task that was given up, so the list is fetched again.
  on(Event::EVENT_TASK_ON_GIVE_UP, [] { taskService->GetRoleDailyTask(); });
  on(Event::EVENT_CHARACTER_COMBO,
     [](const CharacterCombo& combo) { taskModel->UpdateComboNum(combo.combo_num); });
  // The best combo is not reset after the report, so a weaker fight reports the earlier best
  // again.
  on(Event::EVENT_FIGHT_COPY_END, [] { taskService->handleFlightTask(taskModel->GetMaxComboNum()); });
  on(Event::EVENT_GLOBAL_SYSTEM_SUSPEND, [this] { window_ = nullptr; });
}

void TaskController::open() {
  if (window_) window_->CloseFrame();
  for (const char* module : {"meirirenwu", "tongyong"}) resourceProxy->LoadResourceByModule(module);
  window_ = openWindow<TaskWindow>(ZORDER_TASK);
  window_->AddListener(this, Event::EVENT_TASK_SUBMIT, [this](const TaskChoice& task) {
    // Kept now because the rewards are toasted only when the reply arrives, and a list that comes
    // in between would replace the tasks.
    reward_ = taskModel->GetRoleDailyTask().front().row->award;
    submit(task.task_id);
  });
  window_->AddListener(this, Event::EVENT_TASK_GIVE_UP,
                       [](const TaskChoice& task) { taskService->GiveUpTask(task.task_type, task.task_id); });
  window_->AddListener(this, Event::EVENT_TASK_GO_TO, [this](const std::string& arrive) { goTo(arrive); });
  // Asked for last, so that the window and its listeners are in place when the list arrives.
  taskService->GetRoleDailyTask();
}

// The reply itself comes as EVENT_TASK_ON_SUBMIT. Without one only the server knows whether the task is still
// there.
void TaskController::submit(int task_id) {
  const bool sent =
      callServer<pb::task::OnSubmitTask>(this, {.send = [task_id] { taskService->SubmitTask(task_id); },
                                                .failed = [] { taskService->GetRoleDailyTask(); },
                                                .status = &pb::task::OnSubmitTask::code,
                                                .tell =
                                                    [](int code) {
                                                      // Codes from a real reply are told by the handler of
                                                      // EVENT_TASK_ON_SUBMIT; toasting them here too would
                                                      // show them twice.
                                                      if (isWithoutReply(code)) toastFailure(code);
                                                    }});
  // A request that was not sent brings no reply to refresh the window, so that happens here.
  if (!sent && window_) window_->refreshServer();
}

void TaskController::goTo(const std::string& arrive) {
  const auto* destination = std::ranges::find(kDestinations, arrive, &Destination::arrive);
  // An unknown name throws before anything is opened or closed.
  if (destination == std::end(kDestinations)) throw zarn::Error("no task leads to " + arrive);
  destination->open();
  if (window_) window_->ToClose();
}
