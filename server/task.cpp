// Daily tasks: seven a day, one at a time. Their progress is observed, so other rules know nothing of them.
#include "data/task.h"

#include <activity_state.pb.h>
#include <manor.pb.h>
#include <social_state.pb.h>
#include <task.pb.h>

#include <algorithm>
#include <map>
#include <random>

#include "allowance.h"
#include "config/claims.h"
#include "config/rules.h"
#include "config/status.h"
#include "copy.h"
#include "func.h"
#include "game.h"
#include "hero.h"
#include "money.h"
#include "redpoint.h"

namespace {

using TaskList = pb::task::onRoleDailyTask;
using Task = TaskList::Task;

constexpr int kTaskFunction = 149;

// What counts for which goal of task.json.
const std::map<std::string, std::string>& countedRequests() {
  static const std::map<std::string, std::string> goals{{"plunder.over", "plunder_time"},
                                                        {"manor.GatherSilver", "resource_silver"},
                                                        {"manor.GatherJewel", "resource_jewel"},
                                                        {"arena.endChallenge", "arena_challenge"},
                                                        {"chat.SayAll", "world_say"},
                                                        {"friend.presentEnergy", "energy_donate"},
                                                        {"copy.RandomResult", "copy_explore"}};
  return goals;
}

const std::map<std::string, std::string>& countedRewards() {
  static const std::map<std::string, std::string> goals{{"gem", "collect_gem"},
                                                        {"equip", "collect_equip"},
                                                        {"enchanting", "collect_enchant_stone"},
                                                        {"enchant_stone", "collect_enchant_stone"}};
  return goals;
}

const data::TaskRow& rowOf(const Task& task) {
  const auto* row = data::task().find(task.id());
  need(row, status::PARAM_WRONG);
  return *row;
}

// The value that a growth task watches.
int measure(Player& player, const data::TaskGoal& goal) {
  return goal.kind == "plunder_score_add" ? player.mirrored().plunder().score() : powerOf(player);
}

// The highest copy of this kind that the player has won; 0 for none.
int copyFor(Player& player, const data::TaskGoal& goal) {
  int highest = 0;
  for (const auto& won : player.get<pb::copy::onGetList>().copylist()) {
    const auto* copy = data::copy_config().find(won.copy_id());
    if (copy && copy->copy_type == goal.copy_type && won.star() > 0) highest = std::max(highest, copy->id);
  }
  return highest;
}

bool canDo(Player& player, const data::TaskGroupRow& group, const data::TaskRow& row) {
  const int level = player.role().hero().level();
  if (row.arrive == "plunder" && !isOpen(player, kPlunderFunction)) return false;
  if (row.arrive == "arena_challenge" && !isOpen(player, kArenaFunction)) return false;
  if (row.arrive == "energy_donate" && player.get<pb::state::Friends>().list_size() < row.par.target)
    return false;
  if (level < row.open_level || (row.par.kind == "copy_explore" && level < kExploreLevel)) return false;
  return group.type != kCopyTask || copyFor(player, row.par) != 0;
}

Task begin(Player& player, const data::TaskGroupRow& group, const data::TaskRow& row) {
  Task task;
  task.set_id(row.id);
  task.set_type(group.type);
  task.set_task_type(group.id);
  task.set_task_status(status::TASK_NOT_FINISH);
  task.set_cur(0);
  task.set_target(row.par.target);
  if (group.type == kCopyTask) {
    task.set_copy_id(copyFor(player, row.par));
    task.set_star(row.par.target);
    task.set_target(1);
    task.set_is_copy_task_over(0);
  } else if (group.type == kGrowthTask) {
    task.set_begin(measure(player, row.par));
    task.set_cur(task.begin());
    task.set_show_target(row.par.target);
    task.set_target(task.begin() + row.par.target);
  }
  return task;
}

// Never two of one kind in a row. The choice depends only on player, day and number, so it takes no number
// from the server's random generator.
void handOutNext(Player& player, TaskList& list) {
  const int lastKind = list.task_info().empty() ? 0 : list.task_info(0).task_type();
  list.clear_task_info();
  list.set_cur_task(list.cur_task() + 1);
  if (list.cur_task() > kTasksADay) return;

  std::vector<std::pair<const data::TaskGroupRow*, const data::TaskRow*>> possible;
  for (const auto& group : data::task_random()) {
    for (int i = 0; i < group.same_type_num && group.id != lastKind; ++i) {
      const auto* row = data::task().find(group.task_id_start + i);
      if (row && canDo(player, group, *row)) possible.emplace_back(&group, row);
    }
  }
  if (possible.empty()) return;
  std::seed_seq seed{player.id, gameDay(), list.cur_task()};
  const auto [group, row] = possible[std::mt19937(seed)() % possible.size()];
  *list.add_task_info() = begin(player, *group, *row);
}

bool isDone(const Task& task) { return task.task_status() == status::TASK_FINISH; }

void tell(Player& player, const TaskList& list) {
  setRedpoint(player, "task", std::ranges::any_of(list.task_info(), isDone));
  player.send(list);
}

// Today's list; empty until the tasks have been opened for the player.
TaskList& listOf(Player& player) {
  auto& list = player.get<TaskList>();
  auto& state = player.get<pb::state::Tasks>();
  if (state.day() == gameDay() || !isOpen(player, kTaskFunction)) return list;
  state.set_day(gameDay());
  list.Clear();
  handOutNext(player, list);
  tell(player, list);
  return list;
}

// Null when there is none, or when it is done.
Task* openTask(Player& player) {
  TaskList& list = listOf(player);
  return list.task_info().empty() || isDone(list.task_info(0)) ? nullptr : list.mutable_task_info(0);
}

void progress(Player& player, Task& task, int to) {
  if (to <= task.cur()) return;
  task.set_cur(std::min(to, task.target()));
  if (task.cur() == task.target()) task.set_task_status(status::TASK_FINISH);
  if (isDone(task) && task.type() == kCopyTask) {
    task.set_is_copy_task_over(1);
    pb::task::onTaskFinish finish;
    finish.set_task_id(task.id());
    player.send(finish);
  }
  tell(player, listOf(player));
}

bool counts(const std::map<std::string, std::string>& goals, const std::string& name, const Task& task) {
  const auto goal = goals.find(name);
  return goal != goals.end() && goal->second == rowOf(task).par.kind;
}

// The stars are those of the reply: the server judges the time, so a report never names all three.
bool fulfils(const Task& task, const Game::Message& request, const Game::Message* reply) {
  const auto* report = dynamic_cast<const pb::copy::updateResult*>(&request);
  const auto* result = dynamic_cast<const pb::copy::onUpdateResult*>(reply);
  return report && result && report->copy_id() == task.copy_id() && result->difficult_size() >= task.star();
}

template <class Reply>
bool gatheredNothing(const Game::Message* reply) {
  const auto* gathered = dynamic_cast<const Reply*>(reply);
  return gathered && gathered->add() == 0;
}

void observeRequest(Player& player, const Game::Message& request, const Game::Message* reply) {
  Task* task = openTask(player);
  if (!task) return;
  if (task->type() == kGrowthTask) return progress(player, *task, measure(player, rowOf(*task).par));
  if (task->type() == kCopyTask) return progress(player, *task, fulfils(*task, request, reply) ? 1 : 0);
  if (gatheredNothing<pb::manor::onGatherSilver>(reply) || gatheredNothing<pb::manor::onGatherJewel>(reply))
    return;
  if (counts(countedRequests(), messageName(*request.GetDescriptor()), *task))
    progress(player, *task, task->cur() + 1);
}

void observeReward(Player& player, const data::Reward& reward) {
  if (!player.get<pb::state::Tasks>().has_day()) return;  // the player is still being made
  Task* task = openTask(player);
  if (task && counts(countedRewards(), reward.type, *task)) progress(player, *task, task->cur() + reward.cnt);
}

void takeCombo(Player& player, const pb::task::handleFlightTask& report) {
  Task* task = openTask(player);
  if (task && rowOf(*task).par.kind == "flight") progress(player, *task, report.max_num());
}

Task currentTask(Player& player, int id) {
  const TaskList& list = listOf(player);
  need(!list.task_info().empty() && list.task_info(0).id() == id, status::NOT_FINISH_TASK);
  return list.task_info(0);
}

pb::task::OnSubmitTask submit(Player& player, const pb::task::SubmitTask& request) {
  const Task task = currentTask(player, request.id());
  need(isDone(task), status::NOT_FINISH_TASK);
  give(player, rowOf(task).award);
  handOutNext(player, listOf(player));
  tell(player, listOf(player));
  pb::task::OnSubmitTask reply;
  reply.set_code(status::SUCCESS);
  return reply;
}

pb::task::OnGiveUpTask giveUp(Player& player, const pb::task::GiveUpTask& request) {
  const auto* group = data::task_random().find(currentTask(player, request.task_id()).task_type());
  need(group, status::PARAM_WRONG);
  pay(player, group->cost_give_up.type, group->cost_give_up.cnt);
  handOutNext(player, listOf(player));
  setRedpoint(player, "task", false);
  return {};
}

}  // namespace

void serveTask() {
  game->onAccepted(observeRequest);
  game->onGiven.emplace_back(observeReward);
  game->onLogin.emplace_back([](Player& player) { player.send(listOf(player)); });  // for the world map
  game->answer<pb::task::GetRoleDailyTask>(
      [](Player& player, const pb::task::GetRoleDailyTask&) { return listOf(player); });
  game->answer<pb::task::SubmitTask>(submit);
  game->answer<pb::task::GiveUpTask>(giveUp);
  game->answer<pb::task::handleFlightTask>(takeCombo);
}
