// Elite, devil and reward copies can be won only so often a day, each kind counted by itself.
#include <algorithm>

#include "allowance.h"
#include "config/rules.h"
#include "config/status.h"
#include "copyrules.h"
#include "game.h"
#include "money.h"

namespace {

// All counts of this file are reached through here, so a new day's renewal happens at the first
// use instead of at a set time. A kind not seen before gets an empty allowance.
pb::state::Allowance& today(google::protobuf::Map<int, pb::state::Allowance>& byKind, int kind) {
  renewIfDue(byKind[kind], nextTimeOfDay(kDayStart));
  return byKind[kind];
}

auto& challenges(Player& player, int kind) {
  return today(*player.get<pb::state::Copies>().mutable_challenges(), kind);
}

auto& purchases(Player& player, int kind) {
  return today(*player.get<pb::state::Copies>().mutable_purchases(), kind);
}

// The table's limit, or that of the VIP level if it is higher.
int dailyChallenges(Player& player, int kind) {
  const auto* limits = data::copy_hangup_config().find(kind);
  const auto& vip = privilegesOf(player);
  // Reward copies get no promise from the VIP level, so the table alone decides. For the others, 3
  // in the table and 5 by VIP level make 5.
  const int promised = kind == data::kEliteCopy   ? vip.elite_copy
                       : kind == data::kDevilCopy ? vip.devil_copy
                                                  : 0;
  return std::max(limits ? limits->challenge_times : 0, promised);
}

pb::copy::onBuyChallengeTimes buy(Player& player, const pb::copy::buyChallengeTimes& request) {
  const int kind = request.copy_type();
  const auto* limits = data::copy_hangup_config().find(kind);
  need(limits, status::NOT_EXIST_SUBID);
  // Counts the purchase being made, which also sets its price: the first costs one step, the
  // second two, the third three.
  const int bought = purchases(player, kind).used() + 1;
  need(bought <= limits->buy_max, status::BUY_CHALLENGE_TIMES_MAX);
  // Paid before it is counted, so a refused payment adds no purchase.
  pay(player, "gold", kChallengePriceStep * bought);
  purchases(player, kind).set_used(bought);

  pb::copy::onBuyChallengeTimes reply;
  reply.set_buy_challenge_times(bought);
  reply.set_challenge_times(copy::challengesLeft(player, kind));
  return reply;
}

}  // namespace

// With 3 a day, 2 bought and 4 used, 1 is left. The floor of 0 matters if the daily limit drops
// below what was already used.
int copy::challengesLeft(Player& player, int kind) {
  const int granted = dailyChallenges(player, kind) + purchases(player, kind).used();
  return std::max(0, granted - challenges(player, kind).used());
}

void copy::needChallenges(Player& player, int kind, int count) {
  need(kind == data::kNormalCopy || challengesLeft(player, kind) >= count,
       status::CHALLENGE_TIMES_NOT_ENOUGH);
}

void copy::useChallenges(Player& player, int kind, int count) {
  if (kind == data::kNormalCopy) return;
  // Checked again, since time has passed since the start of the run and the count may have
  // changed.
  needChallenges(player, kind, count);
  auto& allowance = challenges(player, kind);
  allowance.set_used(allowance.used() + count);
}

void copy::serveChallenges() { game->answer<pb::copy::buyChallengeTimes>(buy); }
