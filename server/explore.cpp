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

// Refuses a hero below the required level, and renews the daily count before anyone reads it.
pb::state::Explore& exploreOf(Player& player) {
  need(player.role().hero().level() >= kExploreLevel, status::NOT_ENOUGH_ROLE_LEVEL);
  auto& explore = player.get<pb::state::Explore>();
  renewIfDue(*explore.mutable_times(), nextTimeOfDay(kDayStart));
  return explore;
}

// The one that is open is neither counted nor waited for: it can be entered again.
pb::copy::OnQueryRandomCopy query(Player& player, const pb::copy::QueryRandomCopy&) {
  const auto& explore = exploreOf(player);
  auto reply = success<pb::copy::OnQueryRandomCopy>();
  reply.set_max_times(kTimesADay);
  // An open exploration is already counted in the state but is shown as unused: with 3 started and
  // one of them still open, 1 is left and 2 are reported as used.
  reply.set_used_times(std::max(0, kTimesADay - copy::explorationsLeft(player)));
  reply.set_remain_time(explore.has_open_copy() ? 0 : secondsUntil(explore.ready_at(), kCooldown));
  return reply;
}

// One of the chapters that the player has reached.
int drawCopy(Player& player) {
  // A player without a record gets the copies of chapter 1.
  const data::CopyRow* record = data::copy_config().find(recordLevel(player));
  std::vector<int> ids;
  for (const auto& row : data::rand_copy_base())
    if (row.chapter_id <= (record ? record->chapter_id : 1)) ids.push_back(row.id);
  return pickAny(ids);
}

pb::copy::OnReqRandomCopyId start(Player& player, const pb::copy::ReqRandomCopyId&) {
  auto& explore = exploreOf(player);
  // The count and the wait apply to a new exploration. One that is still open skips both and is
  // entered again with the same copy.
  if (!explore.has_open_copy()) {
    need(explore.times().used() < kTimesADay, status::ARRIVED_LIMIT);
    // A last remaining second is let pass.
    need(secondsUntil(explore.ready_at(), kCooldown) <= 1, status::IN_CDTIME);
    explore.mutable_times()->set_used(explore.times().used() + 1);
    explore.set_ready_at(gameClock->seconds() + kCooldown);
  }
  // Draws for a new exploration, and also when the stored copy is no longer in the table. In that
  // second case the replacement costs no further use.
  if (!data::rand_copy_base().find(explore.open_copy())) explore.set_open_copy(drawCopy(player));
  // Must come before the run is replaced, since the next line wipes what the previous one held.
  copy::giveBackUnusedRun(player);
  auto& run = player.get<pb::state::CopyRun>() = {};
  run.set_copy_id(explore.open_copy());
  auto reply = success<pb::copy::OnReqRandomCopyId>();
  reply.set_random_copy_id(explore.open_copy());
  return reply;
}

// Reads the state directly rather than through exploreOf(), so the daily count is not renewed
// here. An exploration begun before the day changed can still be settled afterwards.
pb::copy::OnRandomResult settle(Player& player, const pb::copy::RandomResult& report) {
  auto& explore = player.get<pb::state::Explore>();
  const auto* row = data::rand_copy_base().find(report.copy_id());
  need(row && explore.open_copy() == report.copy_id(), status::FAIL);
  need(report.rand_copy_reward_size() <= 1, status::PARAM_WRONG);
  // Closing it here makes a second report for the same copy fail the check above, so it is paid
  // once.
  explore.clear_open_copy();
  player.get<pb::state::CopyRun>().Clear();

  const data::RandomResource& lying = row->resource;
  auto reply = success<pb::copy::OnRandomResult>();
  for (const auto& taken : report.rand_copy_reward()) {
    // The client reports what was picked up, so type and count are held against what lies in the
    // copy.
    need(taken.reward_type() == lying.type && taken.cnt() > 0 && taken.cnt() <= lying.total_cnt,
         status::PARAM_WRONG);
    pb::copy::Resource& paid = *reply.add_result();
    paid.set_reward_type(lying.type);
    // The reported count is in pieces, the payment in their worth at the level of the hero: 3
    // pieces worth 20 each pay 60.
    paid.set_cnt(taken.cnt() * data::worthOfOne(lying, player.role().hero().level()));
    give(player, lying.type, paid.cnt());
  }
  return reply;
}

// Files of earlier versions name the exploration that is open only in the run.
void findOpenCopy(Player& player) {
  const int copy = player.get<pb::state::CopyRun>().copy_id();
  // The run may also belong to another sort of copy. Its id is then not in this table, and the
  // state stays as it is.
  if (data::rand_copy_base().find(copy)) player.get<pb::state::Explore>().set_open_copy(copy);
}

}  // namespace

int copy::explorationsLeft(Player& player) {
  // Tested first, because exploreOf() would refuse the whole request where this is to answer 0.
  if (player.role().hero().level() < kExploreLevel) return 0;
  const auto& explore = exploreOf(player);
  return kTimesADay - explore.times().used() + (explore.has_open_copy() ? 1 : 0);
}

void serveExplore() {
  game->beforeLogin.emplace_back(findOpenCopy);
  game->answer<pb::copy::QueryRandomCopy>(query);
  game->answer<pb::copy::ReqRandomCopyId>(start);
  game->answer<pb::copy::RandomResult>(settle);
}
