// The three activities that reward recharging and spending. On this server they never end.
#include <activity.pb.h>
#include <activity_state.pb.h>

#include <algorithm>

#include "config/status.h"
#include "data/activity.h"
#include "data/recharge.h"
#include "game.h"
#include "money.h"
#include "vip.h"

namespace {

namespace activity = pb::activity;
using data::ActivityTier;

// What differs between the three activities: the table of tiers, the rule for how often a tier was
// earned, and the member of Tiers that counts its claims. serveTiers does the rest the same way
// for each.
struct TierRules {
  const data::Table<ActivityTier>& (*tiers)();
  int (*earned)(Player& player, const ActivityTier& tier);  // how often it was reached
  pb::state::TierClaims* (pb::state::Tiers::*claims)();

  // Returns a reference into the player's state, so that the claim can count it up. The map adds a
  // 0 for a tier that was not asked for before.
  int& claimed(Player& player, const ActivityTier& tier) const {
    return (*(player.get<pb::state::Tiers>().*claims)()->mutable_times())[tier.id];
  }
  void tell(Player& player, const ActivityTier& tier, activity::Tier& item) const {
    item.set_index(tier.id);
    // A tier can be claimed as often as it was earned, up to its times, where 0 counts as 1. With
    // times 3, earned 2 and claimed 1, one claim is left; with earned 5 and claimed 3, none is.
    item.set_able(claimed(player, tier) < std::min(earned(player, tier), std::max(tier.times, 1)));
  }
};

// One entry for each id in bought(), so a product listed twice counts twice. An id that the table
// doesn't know is left out.
std::vector<int> paymentsOf(Player& player) {
  std::vector<int> payments;
  for (const int id : player.get<pb::state::Recharges>().bought())
    if (const auto* product = data::recharge().find(id)) payments.push_back(product->money);
  return payments;
}

// A payment counts for the highest tier that it reaches.
int singlePayments(Player& player, const ActivityTier& tier) {
  // The next tier is found by id, so ids must be consecutive and needs must rise with them. With
  // needs of 30 and 100, a payment of 50 counts for the first tier and one of 100 only for the
  // second. The last tier has no upper end.
  const ActivityTier* next = data::activity_payment_single().find(tier.id + 1);
  return static_cast<int>(std::ranges::count_if(
      paymentsOf(player), [&](int money) { return money >= tier.need && (!next || money < next->need); }));
}

// The comparison becomes 0 or 1, so such a tier is earned once at most, whatever its times. The
// same holds for hasSpent.
int hasRecharged(Player& player, const ActivityTier& tier) {
  std::int64_t diamonds = 0;
  // Widened before the multiplication, so that neither the product nor the sum is limited to an
  // int.
  for (const int money : paymentsOf(player)) diamonds += std::int64_t{money} * kDiamondsPerYuan;
  return diamonds >= tier.need;
}

int hasSpent(Player& player, const ActivityTier& tier) {
  return player.get<pb::state::Tiers>().diamonds_spent() >= tier.need;
}

template <class Ask, class Status, class Claim, class Claimed>
void serveTiers(const TierRules& rules) {
  // The rules are captured by copy, because the argument is a temporary that is gone when the
  // requests arrive.
  game->answer<Ask>([rules](Player& player, const Ask&) {
    Status reply;
    reply.set_isopen(true);
    for (const auto& tier : rules.tiers()) rules.tell(player, tier, *reply.add_items());
    return reply;
  });
  game->answer<Claim>([rules](Player& player, const Claim& claim) {
    const ActivityTier* tier = rules.tiers().find(claim.index());
    need(tier, status::PARAM_WRONG);
    Claimed reply;
    // Filled in twice: here to decide whether the claim is allowed, and again after the count has
    // risen, so that the client gets the state after its claim. With one claim earned, able is
    // true here and false in the reply.
    rules.tell(player, *tier, *reply.mutable_item());
    need(reply.item().able(), status::FAIL);
    ++rules.claimed(player, *tier);
    give(player, tier->award);
    rules.tell(player, *tier, *reply.mutable_item());
    reply.set_retcode(status::SUCCESS);
    return reply;
  });
}

}  // namespace

void serveActivityTiers() {
  using namespace activity;
  using pb::state::Tiers;
  serveTiers<GetPaymentSingleStatus, OnGetPaymentSingleStatus, AcceptPaymentSingle, OnAcceptPaymentSingle>(
      {data::activity_payment_single, singlePayments, &Tiers::mutable_single});
  serveTiers<GetPaymentAccumStatus, OnGetPaymentAccumStatus, AcceptPaymentAccum, OnAcceptPaymentAccum>(
      {data::activity_payment_accum, hasRecharged, &Tiers::mutable_recharged});
  serveTiers<GetCostAccumStatus, OnGetCostAccumStatus, AcceptCostAccum, OnAcceptCostAccum>(
      {data::activity_cost_accum, hasSpent, &Tiers::mutable_spent});

  // Adds up what hasSpent compares. Payments in other currencies don't count.
  game->onPaid.emplace_back([](Player& player, const std::string& currency, std::int64_t amount) {
    if (currency != "gold") return;
    auto& tiers = player.get<Tiers>();
    tiers.set_diamonds_spent(tiers.diamonds_spent() + amount);
  });
}
