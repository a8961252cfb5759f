// Energy comes back with time, and can be bought a few times a day.
#include <energy_state.pb.h>
#include <shop.pb.h>

#include <algorithm>

#include "allowance.h"
#include "config/status.h"
#include "data/tables.h"
#include "game.h"
#include "money.h"

namespace {

constexpr std::int64_t kSecondsPerPoint = 360;

// What the purchases of a day cost, from the `first` to the `last`.
struct PriceRow {
  int id = 0;  // the first
  int last = 0, cost_gold = 0, energy = 0;
};

void read(data::Cells& in, PriceRow& row) {
  in("first", row.id)("last", row.last)("cost_gold", row.cost_gold)("energy", row.energy);
}

// The table needs at least one row, with `last` ascending. A player with n purchases is about to
// make number n + 1, so the search takes the first row whose `last` is above n. With rows ending
// at 2 and 5, two purchases lead to the second row, because the third purchase is no longer
// covered by the first. Beyond the table the last row stays in force.
const PriceRow& nextPrice(Player& player) {
  const auto& rows = data::tables->get<PriceRow>("server/buy_energy").rows();
  const auto row = std::ranges::upper_bound(rows, player.role().buy_energy_times(), {}, &PriceRow::last);
  return row == rows.end() ? rows.back() : *row;
}

int purchasesLeft(Player& player) {
  // The allowance can be smaller than what was already bought; that counts as none left.
  return std::max(0, privilegesOf(player).buy_energy_times - player.role().buy_energy_times());
}

void rest(Player& player, std::int64_t seconds) {
  auto& role = player.role();
  auto& state = player.get<pb::state::Energy>();
  pb::role::Update push;
  // The renewal stands first in the condition so that the day moves on even when there are no
  // purchases to reset.
  if (renewIfDue(*state.mutable_day(), nextTimeOfDay(kDayStart)) && role.buy_energy_times() > 0)
    push.set_buy_energy_times(0);

  // Time that is too short for a point is carried over: 300 stored seconds and 100 new ones make
  // one point and leave 40. At or above the maximum the stored time is dropped, and a surplus of
  // energy is left as it is.
  const std::int64_t rested = role.energy() < role.max_energy() ? state.rested() + seconds : 0;
  state.set_rested(rested % kSecondsPerPoint);
  if (const std::int64_t points = rested / kSecondsPerPoint; points > 0)
    push.set_energy(static_cast<int>(std::min<std::int64_t>(role.energy() + points, role.max_energy())));

  if (push.ByteSizeLong() == 0) return;
  role.MergeFrom(push);
  player.send(push);
}

pb::shop::OnGetBuyEnergyLeftTimes offer(Player& player, const pb::shop::GetBuyEnergyLeftTimes&) {
  pb::shop::OnGetBuyEnergyLeftTimes reply;
  reply.set_left_times(purchasesLeft(player));
  reply.set_need_gold(nextPrice(player).cost_gold);
  reply.set_buy_energy_value(nextPrice(player).energy);
  return reply;
}

pb::shop::onBuyEnergy buy(Player& player, const pb::shop::BuyEnergy&) {
  auto& role = player.role();
  need(purchasesLeft(player) > 0, status::BY_ENERGY_TIME_NOT_ENOUGH);
  need(role.energy() < role.max_energy(), status::ACCEPT_MAX_ENERGY_LIMIT);
  const PriceRow& price = nextPrice(player);
  pay(player, "gold", price.cost_gold);
  give(player, "energy", price.energy);
  // Raised after the price was looked up, since the count selects the row, and before the reply,
  // which reports the new numbers.
  role.set_buy_energy_times(role.buy_energy_times() + 1);

  pb::shop::onBuyEnergy reply;
  reply.set_left_time(purchasesLeft(player));
  reply.set_buy_time(role.buy_energy_times());
  return reply;
}

}  // namespace

void serveEnergy() {
  game->onElapsed(rest);
  game->answer<pb::shop::GetBuyEnergyLeftTimes>(offer);
  game->answer<pb::shop::BuyEnergy>(buy);
}
