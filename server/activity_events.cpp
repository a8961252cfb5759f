// The seven-day event and the limited gift. On this server they run during each player's first week.
#include <activity.pb.h>
#include <activity_state.pb.h>

#include <algorithm>

#include "allowance.h"
#include "config/claims.h"
#include "config/rules.h"
#include "config/status.h"
#include "data/activity.h"
#include "data/login.h"
#include "game.h"
#include "money.h"

namespace {

namespace activity = pb::activity;
using pb::state::SevenDays;

// Counts from 1: with a first day of 100, day 103 is the fourth.
int dayOfEvent(const SevenDays& week) { return gameDay() - week.first_day() + 1; }

// Brings the streak up to date, at most once per game day, and returns the state. The functions
// below reach it through isRunning, so they read a week that already includes today.
SevenDays& visit(Player& player) {
  auto& week = player.get<SevenDays>();
  // A first day in the future can only come from a clock that was ahead. The event then starts
  // today, or the day of the event would be 0 or less.
  if (!week.has_first_day() || week.first_day() > gameDay()) week.set_first_day(gameDay());
  if (week.last_day() == gameDay()) return week;
  // Yesterday or later continues the streak: a last day of 12 continues on day 13, but on day 14
  // it starts again at 1.
  week.set_streak(week.last_day() >= gameDay() - 1 ? week.streak() + 1 : 1);
  week.set_best_streak(std::max(week.best_streak(), week.streak()));
  week.set_last_day(gameDay());
  return week;
}

// The day numbered kEventDays still belongs to the event.
bool isRunning(Player& player) { return dayOfEvent(visit(player)) <= kEventDays; }

// Refuses once the event is over, which closes both the seven-day rewards and the limited gift.
SevenDays& runningEvent(Player& player) {
  need(isRunning(player), status::FAIL);
  return player.get<SevenDays>();
}

// A day's reward can be claimed on that day only.
claim_state::State stateOf(const SevenDays& week, int index) {
  // Checked first, so a reward claimed on an earlier day still shows as claimed, while one that
  // was missed shows as notYet.
  if (std::ranges::count(week.claimed(), index)) return claim_state::claimed;
  // The bonuses look at the best streak, so a later gap doesn't take them away. After visits on
  // days 1, 2, 3 and 5 the streak is 1, but the best is 3 and the three-day bonus can be claimed.
  const bool due = index == kThreeDayBonus   ? week.best_streak() >= 3
                   : index == kSevenDayBonus ? week.best_streak() >= kEventDays
                                             : index == dayOfEvent(week);
  return due ? claim_state::claimable : claim_state::notYet;
}

claim_state::State limitedState(Player& player) {
  // runningEvent has to come first: it refuses after the last day, even for a gift that was taken.
  if (runningEvent(player).limited_taken()) return claim_state::claimed;
  const auto& offer = data::limit_reward();
  const bool due =
      player.role().hero().level() >= offer.level && player.role().vip().level() >= offer.vip_level;
  return due ? claim_state::claimable : claim_state::notYet;
}

}  // namespace

void serveActivityEvents() {
  // Lets the streak grow without the player ever asking for the event.
  game->onAccepted([](Player& player, const auto&...) { visit(player); });
  game->answer<activity::IsOpen>([](Player& player, const activity::IsOpen& ask) {
    activity::OnIsOpen reply;
    // An id other than this one is answered with false, not refused.
    reply.set_is_open(ask.actv_id() == "SEQ_REWARD" && isRunning(player));
    return reply;
  });

  game->answer<activity::GetSeqRewardStatus>([](Player& player, const activity::GetSeqRewardStatus&) {
    const SevenDays& week = runningEvent(player);
    auto reply = success<activity::OnGetSeqRewardStatus>();
    for (const auto& row : data::seq_reward()) {
      auto& item = *reply.add_items();
      item.set_index(row.id);
      item.set_able(stateOf(week, row.id));
    }
    return reply;
  });
  game->answer<activity::AcceptSeqReward>([](Player& player, const activity::AcceptSeqReward& claim) {
    SevenDays& week = runningEvent(player);
    const auto* row = data::seq_reward().find(claim.index());
    // The row is tested first, so an unknown index is refused before its id is read.
    need(row && stateOf(week, row->id) == claim_state::claimable, status::FAIL);
    // From here on stateOf answers claimed, so the same index is refused the next time.
    week.add_claimed(row->id);
    give(player, row->reward);
    return success<activity::OnAcceptSeqReward>();
  });

  game->answer<activity::GetLimitRewardStatus>([](Player& player, const activity::GetLimitRewardStatus&) {
    auto reply = success<activity::OnGetLimitRewardStatus>();
    reply.set_able(limitedState(player));
    return reply;
  });
  game->answer<activity::AcceptLimitReward>([](Player& player, const activity::AcceptLimitReward&) {
    need(limitedState(player) == claim_state::claimable, status::FAIL);
    // limitedState above has already brought the week up to date and checked that it is running,
    // so the state can be fetched directly.
    player.get<SevenDays>().set_limited_taken(true);
    give(player, data::limit_reward().reward);
    return success<activity::OnAcceptLimitReward>();
  });
}
