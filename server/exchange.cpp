// Alchemy: diamonds for coins, at a price that rises with each use of the day.
#include <exchange.pb.h>

#include <algorithm>

#include "allowance.h"
#include "config/status.h"
#include "data/tables.h"
#include "game.h"
#include "money.h"
#include "weighted.h"

namespace {

constexpr int kLargestBatch = 10;
constexpr int kBaseCoins = 5000, kCoinsPerDiamond = 500, kMorePerLevel = 10;

// Two parallel lists: the index drawn by the weights in `rate` selects the entry of `multiple`,
// which therefore needs at least as many entries.
struct CritRule {
  std::vector<int> rate, multiple;
};

struct PriceRow {
  int id = 0;  // the first use of the day that it applies to
  int last = 0, cost_gold = 0;
  CritRule crit_rule;
};

void read(data::Cells& in, CritRule& rule) { in("rate", rule.rate)("multiple", rule.multiple); }
void read(data::Cells& in, PriceRow& row) {
  in("first", row.id)("last", row.last)("cost_gold", row.cost_gold)("crit_rule", row.crit_rule);
}

// The highest VIP levels have more uses than the table has prices; the last price stays.
const PriceRow& priceOf(int use) {
  const auto& rows = data::tables->get<PriceRow>("server/exchange").rows();
  // Takes the first row that reaches up to this use, so the rows must be in ascending order. With
  // rows ending at 1 and 4, use 2 falls into the second.
  const auto row = std::ranges::find_if(rows, [use](const PriceRow& one) { return use <= one.last; });
  return row == rows.end() ? rows.back() : *row;
}

// Access to the counter goes through here, so that a reset that has come due is applied before the
// number is read or raised.
pb::state::Allowance& usesOf(Player& player) {
  auto& uses = *player.get<pb::state::Alchemy>().mutable_uses();
  renewIfDue(uses, nextReset("exchange_buy_times"));
  return uses;
}

int usesLeft(Player& player) { return std::max(0, privilegesOf(player).silver_time - usesOf(player).used()); }

// What the next `count` uses cost, and yield without luck.
pb::exchange::Trade trial(Player& player, int count) {
  // The rate grows with the hero: at level 20 a diamond brings 500 + 10 * 20 = 700 coins. Two uses
  // at 10 diamonds each would then yield 5000 * 2 + 20 * 700 = 24000.
  const int perDiamond = kCoinsPerDiamond + kMorePerLevel * player.role().hero().level();
  const int used = usesOf(player).used();
  std::int64_t diamonds = 0;
  // Every use is priced by itself, as a batch can run across several rows of the table.
  for (int use = used + 1; use <= used + count; ++use) diamonds += priceOf(use).cost_gold;
  pb::exchange::Trade trade;
  trade.set_gold(diamonds);
  trade.set_income(std::int64_t{kBaseCoins} * count + diamonds * perDiamond);
  return trade;
}

template <class Reply>
Reply offer(Player& player) {
  Reply reply;
  reply.set_remain_times(usesLeft(player));
  reply.set_total_times(privilegesOf(player).silver_time);
  // Never below 1, so the reply still shows a price when no uses remain. With 4 left the batch is
  // 4, with 25 left it is 10.
  reply.set_multiple_times(std::clamp(reply.remain_times(), 1, kLargestBatch));
  *reply.mutable_next_trial() = trial(player, 1);
  *reply.mutable_multiple_trial() = trial(player, reply.multiple_times());
  return reply;
}

}  // namespace

void serveExchange() {
  game->answer<pb::exchange::GetExchangeInfo>([](Player& player, const pb::exchange::GetExchangeInfo&) {
    return offer<pb::exchange::OnGetExchangeInfo>(player);
  });

  // One multiplier applies to a whole batch.
  game->answer<pb::exchange::Exchange>([](Player& player, const pb::exchange::Exchange& exchange) {
    const int count = exchange.multiple_times();
    need(count >= 1 && count <= kLargestBatch, status::PARAM_WRONG);
    need(count <= usesLeft(player), status::ARRIVED_LIMIT);
    auto& uses = usesOf(player);
    // The first use of the batch decides which rule applies, even if later ones fall into another
    // row.
    const CritRule& luck = priceOf(uses.used() + 1).crit_rule;
    const int multiplier = luck.multiple.at(pickIndex(luck.rate));
    // Has to be computed before the uses are counted, because trial() starts from the current
    // counter. The multiplier then raises the whole income, base coins included, but not the
    // price.
    pb::exchange::Trade trade = trial(player, count);
    trade.set_income(trade.income() * multiplier);
    pay(player, "gold", trade.gold());
    give(player, "silver", trade.income());
    uses.set_used(uses.used() + count);

    // Built after the counter was raised, so the trials in it describe the next trade, while
    // `trade_result` holds the one just made.
    auto reply = offer<pb::exchange::OnExchange>(player);
    reply.set_retcode(status::SUCCESS);
    reply.set_crit_rate(multiplier);
    *reply.mutable_trade_result() = trade;
    return reply;
  });
}
