// A copy that has been won can be repeated without a battle, a few runs at a time and then not for a while.
#include <algorithm>

#include "allowance.h"
#include "config/status.h"
#include "copyrules.h"
#include "data/quicken.h"
#include "engine/clock.h"
#include "func.h"
#include "game.h"
#include "money.h"

namespace {

// Repeats a won copy without a battle and limits the runs that fit in before a wait. The player's
// record holds the runs of his last sweep and the second when they renew. sweepsLeft subtracts
// those runs only while sweepCooldown is above 0. Both reset requests clear the record, one once
// the wait is over, the other for gold.
const data::CopyHangupRow& limitsOf(int kind) {
  const auto* limits = data::copy_hangup_config().find(kind);
  need(limits, status::NOT_EXIST_SUBID);
  return *limits;
}

auto& sweepsOf(Player& player) { return *player.get<pb::state::Copies>().mutable_sweeps(); }

// A normal copy needs one star and the opened function, other kinds need 3 stars, and a reward
// copy is refused.
bool canSweep(Player& player, const data::CopyRow& copy) {
  const int stars = starsOf(player, copy.id);
  if (copy.copy_type == data::kNormalCopy) return stars > 0 && isOpen(player, kSweepFunction);
  return copy.copy_type != data::kRewardCopy && stars == 3;
}

pb::copy::onHangUp sweep(Player& player, const pb::copy::hangUp& request) {
  const data::CopyRow& copy = copy::reachedCopy(player, request.copy_id());
  const int times = request.times();
  need(times > 0 && canSweep(player, copy), status::FAIL);
  need(copy::sweepCooldown(player) == 0, status::BEFORE_TIME);
  need(times <= copy::sweepsLeft(player), status::HANG_UP_TIMES_NOT_ENOUGH);
  copy::useChallenges(player, copy.copy_type, times);
  // Widened before the multiplication, so that the product can't overflow an int.
  pay(player, "energy", std::int64_t{times} * copy.energy_cost);

  // The privilege is a percentage: a wait of 600 at 50 becomes 600 * 50 / 100 = 300 seconds.
  const int wait = limitsOf(copy.copy_type).hang_up_cd_time * privilegesOf(player).hangup_cdtime / 100;
  // Replaces the old count, which has expired: the check above refuses a sweep during a wait.
  sweepsOf(player).set_used(times);
  sweepsOf(player).set_renews_at(gameClock->seconds() + wait);

  copy::Spoils spoils;
  for (int run = 0; run < times; ++run) {
    const int normal = copy::rollCardCount(copy.normalCardCnt);
    spoils.addRun(player, copy, normal, copy::rollCardCount(copy.specialCardCnt));
  }
  pb::copy::onHangUp reply;
  reply.set_hang_up_times(copy::sweepsLeft(player));
  reply.set_challenge_times(copy::challengesLeft(player, copy.copy_type));
  spoils.fillReply(reply);
  return reply;
}

template <class Reply>
Reply renewSweeps(Player& player) {
  sweepsOf(player).Clear();
  Reply reply;
  reply.set_hang_up_times(copy::sweepsLeft(player));
  return reply;
}

}  // namespace

int copy::sweepCooldown(Player& player) {
  const auto longest =
      std::ranges::max(data::copy_hangup_config(), {}, &data::CopyHangupRow::hang_up_cd_time);
  return secondsUntil(sweepsOf(player).renews_at(), longest.hang_up_cd_time);
}

// The limit is the normal copy's for every kind, unless the privilege gives more. With 5 and 10,
// and 3 used, 7 are left during the wait and 10 after it.
int copy::sweepsLeft(Player& player) {
  const int most = std::max(limitsOf(data::kNormalCopy).hang_up_times, privilegesOf(player).hangup_times);
  return sweepCooldown(player) > 0 ? most - sweepsOf(player).used() : most;
}

void copy::serveSweeps() {
  game->answer<pb::copy::hangUp>(sweep);
  game->answer<pb::copy::resetHangUpTimes>([](Player& player, const pb::copy::resetHangUpTimes&) {
    need(copy::sweepCooldown(player) == 0, status::BEFORE_TIME);
    return renewSweeps<pb::copy::onResetHangUpTimes>(player);
  });
  game->answer<pb::copy::costResetHangUpTimes>([](Player& player, const pb::copy::costResetHangUpTimes&) {
    if (const int left = copy::sweepCooldown(player); left > 0) pay(player, "gold", data::time_to_gold(left));
    return renewSweeps<pb::copy::onCostResetHangUpTimes>(player);
  });
}
