// Explore copies: a few a day, with a wait between them, for what the hero can pick up in them.
#include <algorithm>

#include "allowance.h"
#include "config/rules.h"
#include "config/status.h"
#include "copy.h"
#include "copyrules.h"
#include "data/random_copy.h"
#include "engine/clock.h"
#include "game.h"
#include "money.h"
#include "weighted.h"

namespace {

constexpr int kTimesADay = 3;
constexpr int kCooldown = 600;  // seconds from one start to the next

pb::state::Explore& exploreOf(Player& player) {
  need(player.role().hero().level() >= kExploreLevel, status::NOT_ENOUGH_ROLE_LEVEL);
  auto& explore = player.get<pb::state::Explore>();
  renewIfDue(*explore.mutable_times(), nextTimeOfDay(kDayStart));
  return explore;
}

pb::copy::OnQueryRandomCopy query(Player& player, const pb::copy::QueryRandomCopy&) {
  const auto& explore = exploreOf(player);
  const bool isOpen = copy::hasOpenExploration(player);
  auto reply = success<pb::copy::OnQueryRandomCopy>();
  reply.set_max_times(kTimesADay);
  reply.set_used_times(std::max(0, explore.times().used() - (isOpen ? 1 : 0)));
  reply.set_remain_time(isOpen ? 0 : secondsUntil(explore.ready_at(), kCooldown));
  return reply;
}

// One of the chapters that the player has reached.
int drawCopy(Player& player) {
  const data::CopyRow* record = data::copy_config().find(recordLevel(player));
  std::vector<int> ids;
  for (const auto& row : data::rand_copy_base())
    if (row.chapter_id <= (record ? record->chapter_id : 1)) ids.push_back(row.id);
  return pickAny(ids);
}

pb::copy::OnReqRandomCopyId start(Player& player, const pb::copy::ReqRandomCopyId&) {
  auto& explore = exploreOf(player);
  auto& run = player.get<pb::state::CopyRun>();
  if (!copy::hasOpenExploration(player)) {
    need(explore.times().used() < kTimesADay, status::ARRIVED_LIMIT);
    need(secondsUntil(explore.ready_at(), kCooldown) <= 1, status::IN_CDTIME);
    copy::giveBackUnusedRun(player);
    explore.mutable_times()->set_used(explore.times().used() + 1);
    explore.set_ready_at(gameClock->seconds() + kCooldown);
    run.Clear();
    run.set_copy_id(drawCopy(player));
  }
  auto reply = success<pb::copy::OnReqRandomCopyId>();
  reply.set_random_copy_id(run.copy_id());
  return reply;
}

pb::copy::OnRandomResult settle(Player& player, const pb::copy::RandomResult& report) {
  auto& run = player.get<pb::state::CopyRun>();
  const auto* row = data::rand_copy_base().find(report.copy_id());
  need(row && run.copy_id() == report.copy_id(), status::FAIL);
  need(report.rand_copy_reward_size() <= 1, status::PARAM_WRONG);
  run.Clear();

  const data::RandomResource& lying = row->resource;
  auto reply = success<pb::copy::OnRandomResult>();
  for (const auto& taken : report.rand_copy_reward()) {
    need(taken.reward_type() == lying.type && taken.cnt() > 0 && taken.cnt() <= lying.total_cnt,
         status::PARAM_WRONG);
    pb::copy::Resource& paid = *reply.add_result();
    paid.set_reward_type(lying.type);
    paid.set_cnt(taken.cnt() * data::worthOfOne(lying, player.role().hero().level()));
    give(player, lying.type, paid.cnt());
  }
  return reply;
}

}  // namespace

bool copy::hasOpenExploration(Player& player) {
  return data::rand_copy_base().find(player.get<pb::state::CopyRun>().copy_id()) != nullptr;
}

void copy::giveBackUnusedRun(Player& player) {
  const auto& run = player.get<pb::state::CopyRun>();
  if (hasOpenExploration(player)) {
    auto& explore = player.get<pb::state::Explore>();
    explore.mutable_times()->set_used(std::max(0, explore.times().used() - 1));
    explore.clear_ready_at();
  } else if (run.has_copy_id() && !run.has_fighting_since() && !run.has_fought()) {
    give(player, "energy", data::copy_config().find(run.copy_id())->energy_cost);
  }
}

// An exploration stays open, because the client is told that the next one is free.
static void giveBackCopy(Player& player) {
  auto& run = player.get<pb::state::CopyRun>();
  if (copy::hasOpenExploration(player) || run.has_fighting_since() || run.has_fought()) return;
  copy::giveBackUnusedRun(player);
  run.Clear();
}

void serveExplore() {
  game->beforeLogin.emplace_back(giveBackCopy);
  game->answer<pb::copy::QueryRandomCopy>(query);
  game->answer<pb::copy::ReqRandomCopyId>(start);
  game->answer<pb::copy::RandomResult>(settle);
}
