// Daily tasks: seven a day, one at a time. Their progress is observed, so other rules know nothing of them.
#include "data/task.h"

#include <activity_state.pb.h>
#include <arena.pb.h>
#include <chat.pb.h>
#include <friend.pb.h>
#include <manor.pb.h>
#include <plunder.pb.h>
#include <task.pb.h>

#include <algorithm>
#include <map>
#include <random>
#include <set>

#include "allowance.h"
#include "arena.h"
#include "config/rules.h"
#include "config/status.h"
#include "copy.h"
#include "friend.h"
#include "func.h"
#include "game.h"
#include "hero.h"
#include "money.h"
#include "redpoint.h"
#include "zarn/format.h"

namespace {

using TaskList = pb::task::onRoleDailyTask;
using Task = TaskList::Task;

// What counts towards a goal of task.json.
struct Goal {
  // Has to equal the type of the task group that uses the goal, see proveGoals().
  int type = kCountTask;
  int (*requests)(const Game::Message& request, const Game::Message* reply) = nullptr;  // what one adds
  std::set<std::string> rewards;                                                        // types of them
  int (*growth)(Player& player) = nullptr;  // the value that has to grow
  int (*left)(Player& player) = nullptr;    // how much of it today's limits still allow
};

// Counts a request by its type alone, whatever the reply says.
template <class Request>
int each(const Game::Message& request, const Game::Message*) {
  return dynamic_cast<const Request*>(&request) ? 1 : 0;
}

template <class Reply>
int eachGathering(const Game::Message&, const Game::Message* reply) {
  // The cast also gives null when there is no reply. A gathering that brought nothing doesn't
  // count.
  const auto* gathered = dynamic_cast<const Reply*>(reply);
  return gathered && gathered->add() > 0 ? 1 : 0;
}

// Elite copies bring gems and devil copies enchanting stones, on average more than one a run.
template <int kind>
int runsLeft(Player& player) {
  // The kind is a template argument because Goal::left is a plain function pointer that takes the
  // player and nothing else.
  return copy::challengesLeft(player, kind);
}

const std::map<std::string, Goal>& goals() {
  static const std::map<std::string, Goal> all{
      {"plunder_time", {.requests = each<pb::plunder::over>}},
      {"plunder_score_add",
       {.type = kGrowthTask, .growth = [](Player& player) { return player.mirrored().plunder().score(); }}},
      {"power_add", {.type = kGrowthTask, .growth = powerOf}},
      {"copy", {.type = kCopyTask}},  // see fulfils()
      {"copy_explore", {.requests = each<pb::copy::RandomResult>, .left = copy::explorationsLeft}},
      {"flight", {}},  // the client tells, see takeCombo()
      {"resource_silver", {.requests = eachGathering<pb::manor::onGatherSilver>}},
      {"resource_jewel", {.requests = eachGathering<pb::manor::onGatherJewel>}},
      {"collect_gem", {.rewards = {"gem"}, .left = runsLeft<data::kEliteCopy>}},
      {"collect_equip", {.rewards = {"equip"}}},
      {"collect_enchant_stone",
       {.rewards = {"enchanting", "enchant_stone"}, .left = runsLeft<data::kDevilCopy>}},
      {"arena_challenge", {.requests = each<pb::arena::endChallenge>, .left = arenaChallengesLeft}},
      {"world_say", {.requests = each<pb::chat::SayAll>}},
      {"energy_donate", {.requests = each<pb::friend_::presentEnergy>, .left = giftsLeft}}};
  return all;
}

const data::TaskRow& rowOf(const Task& task) {
  const auto* row = data::task().find(task.id());
  need(row, status::PARAM_WRONG);
  return *row;
}

// at() throws for an unknown kind; proveGoals() rules that out at the start for the tasks that can
// be handed out.
const Goal& goalOf(const Task& task) { return goals().at(rowOf(task).par.kind); }

// The highest copy of this kind that the player has won; 0 for none, or when he can't win it again today.
int copyFor(Player& player, const data::TaskGoal& goal) {
  // Normal copies aren't checked for runs left, the other kinds are.
  if (goal.copy_type != data::kNormalCopy && copy::challengesLeft(player, goal.copy_type) == 0) return 0;
  int highest = 0;
  for (const auto& won : player.get<pb::copy::onGetList>().copylist()) {
    const auto* copy = data::copy_config().find(won.copy_id());
    // A copy counts as won from one star up, and the highest is simply the one with the largest
    // id.
    if (copy && copy->copy_type == goal.copy_type && won.star() > 0) highest = std::max(highest, copy->id);
  }
  return highest;
}

bool canDo(Player& player, const data::TaskGroupRow& group, const data::TaskRow& row) {
  if (row.arrive == "plunder" && !isOpen(player, kPlunderFunction)) return false;
  if (player.role().hero().level() < row.open_level) return false;
  // Copy tasks are settled here, since their goal has no limit of its own: copyFor looks at the
  // day's runs.
  if (group.type == kCopyTask) return copyFor(player, row.par) != 0;
  const Goal& goal = goals().at(row.par.kind);
  // What is left today has to cover the whole target: with two explorations left, a task that asks
  // for three isn't offered.
  return !goal.left || goal.left(player) >= row.par.target;
}

Task begin(Player& player, const data::TaskGroupRow& group, const data::TaskRow& row) {
  Task task;
  task.set_id(row.id);
  task.set_type(group.type);
  task.set_task_type(group.id);
  task.set_task_status(status::TASK_NOT_FINISH);
  task.set_cur(0);
  task.set_target(row.par.target);
  // For a copy task the row's target means stars. It moves to star, and the task itself becomes a
  // single win that goes from 0 to 1.
  if (group.type == kCopyTask) {
    task.set_copy_id(copyFor(player, row.par));
    task.set_star(row.par.target);
    task.set_target(1);
    task.set_is_copy_task_over(0);
  } else if (group.type == kGrowthTask) {
    // Progress is kept as the absolute value. With a score of 500 and a goal of 50 more, begin and
    // cur are 500, target is 550 and show_target is 50.
    task.set_begin(goalOf(task).growth(player));
    task.set_cur(task.begin());
    task.set_show_target(row.par.target);
    task.set_target(task.begin() + row.par.target);
  }
  return task;
}

// Never two of one kind in a row. The choice depends only on player, day and number, so it takes no number
// from the server's random generator.
void handOutNext(Player& player, TaskList& list) {
  // Read before the list is cleared. After the daily reset the list is empty, so yesterday's last
  // kind may come first today.
  const int lastKind = list.task_info().empty() ? 0 : list.task_info(0).task_type();
  list.clear_task_info();
  // The number rises whether or not a task is found, and also when one is given up.
  list.set_cur_task(list.cur_task() + 1);
  // After the last task the number stands one above kTasksADay and the list stays empty until the
  // next day.
  if (list.cur_task() > kTasksADay) return;

  std::vector<std::pair<const data::TaskGroupRow*, const data::TaskRow*>> possible;
  for (const auto& group : data::task_random()) {
    // A group owns same_type_num ids from task_id_start on. The test against lastKind leaves out
    // the whole group of the previous task; ids without a row are passed over.
    for (int i = 0; i < group.same_type_num && group.id != lastKind; ++i) {
      const auto* row = data::task().find(group.task_id_start + i);
      if (row && canDo(player, group, *row)) possible.emplace_back(&group, row);
    }
  }
  // The list then stays empty for the rest of the day, as only a new day or a finished or
  // abandoned task leads here.
  if (possible.empty()) return;
  std::seed_seq seed{player.id, gameDay(), list.cur_task()};
  const auto [group, row] = possible[std::mt19937(seed)() % possible.size()];
  *list.add_task_info() = begin(player, *group, *row);
}

bool isDone(const Task& task) { return task.task_status() == status::TASK_FINISH; }

void tell(Player& player, const TaskList& list) {
  // An empty list puts the dot out too, since none of its tasks is done.
  setRedpoint(player, "task", std::ranges::any_of(list.task_info(), isDone));
  player.send(list);
}

// Today's list; empty until the tasks have been opened for the player.
TaskList& listOf(Player& player) {
  // Hands out the first task of a day on first use, whoever asks; later calls that day return the
  // list unchanged.
  auto& list = player.get<TaskList>();
  auto& state = player.get<pb::state::Tasks>();
  // While the tasks are closed to the player the day isn't noted, so the first call after they
  // open still hands out a task.
  if (state.day() == gameDay() || !isOpen(player, kTaskFunction)) return list;
  state.set_day(gameDay());
  // Clearing also sets cur_task back to 0, so that handOutNext begins with number 1.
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

// Takes the new total, not the step. A value at or below the present one changes nothing and sends
// nothing, so callers may report freely.
void progress(Player& player, Task& task, int to) {
  if (to <= task.cur()) return;
  // Capped, so that the test for equality below is enough: at 4 of 5, a total of 7 becomes 5 and
  // finishes the task.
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

// The stars are those of the reply: the server judges the time, so a report never names all three.
bool fulfils(const Task& task, const Game::Message& request, const Game::Message* reply) {
  // The request tells which copy was played and the reply how well: each entry of difficult_size
  // counts as a star. A task for two stars is met by two or three. Another type of request or
  // reply makes a cast null and fulfils nothing.
  const auto* report = dynamic_cast<const pb::copy::updateResult*>(&request);
  const auto* result = dynamic_cast<const pb::copy::onUpdateResult*>(reply);
  return report && result && report->copy_id() == task.copy_id() && result->difficult_size() >= task.star();
}

void observeRequest(Player& player, const Game::Message& request, const Game::Message* reply) {
  Task* task = openTask(player);
  if (!task) return;
  // A total of 0 is no more than what the task has, so a run that doesn't fulfil it passes without
  // effect.
  if (task->type() == kCopyTask) return progress(player, *task, fulfils(*task, request, reply) ? 1 : 0);
  const Goal& goal = goalOf(*task);
  // Growth is measured after any accepted request, whatever it was about, because the goal knows
  // only the value and not what raises it.
  if (goal.growth) return progress(player, *task, goal.growth(player));
  // Goals that count rewards or the flight have no requests function and get nothing here.
  if (goal.requests) progress(player, *task, task->cur() + goal.requests(request, reply));
}

void observeReward(Player& player, const data::Reward& reward) {
  // Going on would make listOf hand out tasks to a player whose state isn't complete.
  if (!player.get<pb::state::Tasks>().has_day()) return;  // the player is still being made
  Task* task = openTask(player);
  // Adds the number of pieces, not one for each reward: a reward of 3 gems moves a gem task by 3.
  if (task && goalOf(*task).rewards.contains(reward.type)) progress(player, *task, task->cur() + reward.cnt);
}

void takeCombo(Player& player, const pb::task::handleFlightTask& report) {
  Task* task = openTask(player);
  // The report holds the best of a flight, so it is taken as a total and not added: 10 and then 8
  // leave the task at 10.
  if (task && rowOf(*task).par.kind == "flight") progress(player, *task, report.max_num());
}

// Refuses an id that isn't the current task's, such as a repeated submission after the next one
// was handed out. Returns a copy, which outlives the clearing in handOutNext.
Task currentTask(Player& player, int id) {
  const TaskList& list = listOf(player);
  need(!list.task_info().empty() && list.task_info(0).id() == id, status::NOT_FINISH_TASK);
  return list.task_info(0);
}

pb::task::OnSubmitTask submit(Player& player, const pb::task::SubmitTask& request) {
  const Task task = currentTask(player, request.id());
  need(isDone(task), status::NOT_FINISH_TASK);
  // Given while the finished task still stands in the list. observeReward then finds no open task,
  // so the award can't count towards the next one, and a growth task begins from the value after
  // the award.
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
  // The price belongs to the task's group and is paid before the task is replaced.
  pay(player, group->cost_give_up.type, group->cost_give_up.cnt);
  handOutNext(player, listOf(player));
  // The task that follows isn't finished yet, so the dot has to be out.
  setRedpoint(player, "task", false);
  return {};
}

// A task that nothing counts towards would look like any other.
void proveGoals() {
  // Goes through the ids that handOutNext can choose from and throws at the start, so that a table
  // entry without a matching goal doesn't first show up in a player's day.
  for (const auto& group : data::task_random()) {
    for (int id = group.task_id_start; id < group.task_id_start + group.same_type_num; ++id) {
      const auto* row = data::task().find(id);
      const auto goal = row ? goals().find(row->par.kind) : goals().end();
      // A gap in the ids is fine, as handOutNext skips it as well.
      if (row && (goal == goals().end() || goal->second.type != group.type))
        throw std::runtime_error(zarn::format("task %d: server/task.cpp has no goal \"%s\" of type %d", id,
                                              row->par.kind, group.type));
    }
  }
}

}  // namespace

void serveTask() {
  proveGoals();
  // From here on progress comes by itself, from accepted requests and given rewards; only the
  // flight is reported by the client.
  game->onAccepted(observeRequest);
  game->onGiven.emplace_back(observeReward);
  game->onLogin.emplace_back([](Player& player) { player.send(listOf(player)); });  // for the world map
  game->answer<pb::task::GetRoleDailyTask>(
      [](Player& player, const pb::task::GetRoleDailyTask&) { return listOf(player); });
  game->answer<pb::task::SubmitTask>(submit);
  game->answer<pb::task::GiveUpTask>(giveUp);
  game->answer<pb::task::handleFlightTask>(takeCombo);
}
