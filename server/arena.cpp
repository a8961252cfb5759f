// The arena: opponents, challenges and their cooldown. The client plays the fight and reports who has won.
#include "arena.h"

#include <arena_state.pb.h>

#include <limits>

#include "allowance.h"
#include "config/codes.h"
#include "config/status.h"
#include "engine/clock.h"
#include "engine/random.h"
#include "formula/arena.h"
#include "func.h"
#include "game.h"
#include "hero.h"
#include "ladder.h"
#include "money.h"

namespace {

using namespace pb::arena;
using enum ArenaCode;

constexpr int kDailyChallenges = 10;
constexpr int kCooldown = 300, kCooldownPrice = 10;  // after a challenge that was not won
constexpr int kLongestFight = 180;  // seconds in which nobody else can challenge the two fighters
constexpr int kLogLength = 6;
constexpr int kCoinsPerLevel = 100, kStonesPerLevel = 60;  // of a win; a defeat brings half

// Renews both daily counts before anyone reads them. challengesLeft trusts the counts it gets, so
// the state passed to it should come from here.
pb::state::Arena& stateOf(Player& player) {
  auto& state = player.get<pb::state::Arena>();
  renewIfDue(*state.mutable_challenges(), nextTimeOfDay(kDayStart));
  renewIfDue(*state.mutable_purchases(), nextTimeOfDay(kDayStart));
  return state;
}

// A challenge that has started and whose fight has not ended is still open, and can be started again for
// free.
bool hasOpenChallenge(const pb::state::Arena& state) { return state.running().has_key(); }

// An open challenge is already in used(), so it is added back to let the player start it again: 10
// + 0 - 10 + 1 leaves 1. If the daily reset has set used() to 0 meanwhile, nothing is added, or he
// would have 11.
int challengesLeft(const pb::state::Arena& state) {
  const int open = hasOpenChallenge(state) && state.challenges().used() > 0 ? 1 : 0;
  return kDailyChallenges + state.purchases().used() - state.challenges().used() + open;
}

// start sets the cooldown at once, but it must not block the restart of the same challenge, so it
// shows only after the fight has ended.
int cooldownLeft(const pb::state::Arena& state) {
  return hasOpenChallenge(state) ? 0 : secondsUntil(state.cooldown_end(), kCooldown);
}

// Refuses while the arena is closed to the player, and has the ladder admit him before anything is
// asked of it.
Ladder ladderWith(Player& player) {
  need(isOpen(player, kArenaFunction), status::FAIL);
  Ladder ladder(player.server);
  ladder.admit(player);
  return ladder;
}

void list(const std::vector<Ladder::Rung>& rungs, google::protobuf::RepeatedPtrField<Ranked>& records) {
  for (const auto& [rank, holder] : rungs) {
    Ranked& record = *records.Add();
    record.set_rank(rank);
    record.set_role_id(holder->id);
    record.set_nick(holder->role().nick());
    record.set_level(holder->role().hero().level());
    record.set_hero_id(holder->role().hero().id());
    record.set_model_clothes_id(holder->role().model_clothes_id());
    record.set_power(powerOf(*holder));
  }
}

// Adds an entry to the reader's log, which holds six at most and drops the oldest first.
// Inhabitants get none. The rank is the one he has at this moment, so end calls this only after
// climb. An operate of 1 means that the reader was the challenger, 2 that he was challenged.
void writeLog(Player& reader, Player& other, bool hasChallenged, arena_result::Result result) {
  if (reader.isInhabitant()) return;
  auto& log = *stateOf(reader).mutable_log();
  if (log.size() >= kLogLength) log.erase(log.begin());
  auto& entry = *log.Add();
  entry.set_nick(other.role().nick());
  entry.set_operate(hasChallenged ? 1 : 2);
  entry.set_result(result);
  entry.set_rank(reader.role().arena_rank());
}

// True if the target is in a fight that somebody else started, on either side of it. The asker's
// own fight is skipped, or he could not start his open challenge again.
bool isFighting(const Player& target, const Player& asker) {
  return std::ranges::any_of(asker.server.players, [&](const auto& account) {
    Player& other = *account.second;
    const auto& running = other.get<pb::state::Arena>().running();
    // A fight that began at 1000 holds both players until 1180, even if its end is never reported.
    // Without a fight began() is 0, which counts as over.
    const bool isOver = secondsUntil(running.began() + kLongestFight, kLongestFight) == 0;
    if (&other == &asker || isOver || !running.has_key()) return false;
    return &other == &target || running.opponent() == target.id;
  });
}

onOpenMainWindow openWindow(Player& player, const openMainWindow&) {
  const Ladder ladder = ladderWith(player);
  const auto& state = stateOf(player);
  onOpenMainWindow reply;
  list(ladder.top(3), *reply.mutable_top_three_rank());
  list(ladder.offerTo(player), *reply.mutable_near_me_rank());
  *reply.mutable_log_list() = state.log();
  reply.set_remain_challenge_times(challengesLeft(state));
  reply.set_have_buy_times(state.purchases().used());
  reply.set_challenge_remain_time(cooldownLeft(state));
  reply.set_cancel_cooldown_need_gold(kCooldownPrice);
  return reply;
}

// Charged at the start, so that a fight whose end is never reported can't be had without a limit: it stays
// the open one.
void start(Player& player, const startChallenge& request) {
  const Ladder ladder = ladderWith(player);
  const Ladder::Rung* target = ladder.rungOf(request.other_roleid());
  // Asked again here, because the ladder may have changed since the client got its list.
  need(target && ladder.mayChallenge(player, *target), status::PARAM_WRONG);
  auto& state = stateOf(player);
  // The refusals up to here are status codes, those from here on arena codes. Nothing is changed
  // before the last of them has passed.
  if (cooldownLeft(state) > 0) return player.send(arenaReply(coolingDown));
  if (challengesLeft(state) <= 0) return player.send(arenaReply(noChallenges));
  if (isFighting(*target->holder, player)) return player.send(arenaReply(opponentBusy));

  // Only a new challenge uses up one of the day's; starting the open one again doesn't.
  if (!hasOpenChallenge(state)) state.mutable_challenges()->set_used(state.challenges().used() + 1);
  // Runs from the start of the fight: after a defeat reported 100 seconds in, 200 are left to
  // wait.
  state.set_cooldown_end(gameClock->seconds() + kCooldown);
  auto& running = *state.mutable_running();
  // The same opponent keeps the key, so a report from the first start still fits. Another opponent
  // gets a new key, and a report of the fight given up is then most likely refused.
  if (!running.has_key() || running.opponent() != target->holder->id)
    running.set_key((*chance)(1, std::numeric_limits<int>::max() - 1));
  running.set_opponent(target->holder->id);
  running.set_began(gameClock->seconds());

  onStartChallenge reply;
  reply.set_key(running.key());
  reply.set_nick(target->holder->role().nick());
  *reply.mutable_hero() = target->holder->role().hero();
  player.send(reply);
}

onEndChallenge end(Player& player, const endChallenge& report) {
  auto& state = stateOf(player);
  // The report must carry the key of the open challenge. Without an open one there is nothing to
  // end.
  need(state.running().has_key() && state.running().key() == report.key(), status::PARAM_WRONG);
  Player* opponent = player.server.withId(state.running().opponent());
  need(opponent, status::PARAM_WRONG);
  // Must happen before challengesLeft is asked below, which would add the open challenge back. It
  // also means that a second report with the same key is refused.
  state.clear_running();

  const bool won = report.status() == 1;
  // A defeat never touches the ladder. When climb returns false after a win, the log says
  // wonInPlace.
  const bool climbed = won && ladderWith(player).climb(player, *opponent);
  // After a win, or after the day's last challenge, there is nothing to wait for.
  if (won || challengesLeft(state) <= 0) state.clear_cooldown_end();
  writeLog(player, *opponent, true,
           climbed ? arena_result::promoted
           : won   ? arena_result::wonInPlace
                   : arena_result::lost);
  // An opponent who was beaten but not overtaken gets no entry. After a defeat both logs say lost,
  // and operate tells the two sides apart.
  if (climbed || !won)
    writeLog(*opponent, player, false, climbed ? arena_result::demoted : arena_result::lost);

  onEndChallenge reply;
  for (const auto& [currency, perLevel] : {std::pair{"silver", kCoinsPerLevel}, {"jewel", kStonesPerLevel}}) {
    pb::Reward& reward = *reply.add_reward();
    reward.set_type(currency);
    // At level 7 a win brings 700 silver and 420 jewels, a defeat 350 and 210.
    reward.set_cnt(player.role().hero().level() * perLevel / (won ? 1 : 2));
    give(player, currency, reward.cnt());
  }
  return reply;
}

onArena buy(Player& player, const buyChallengeTimes&) {
  auto& state = stateOf(player);
  // The price depends on how many were bought today before this one, and the VIP row limits that
  // number.
  const int before = state.purchases().used(), price = formula::arena_challenge_price(before);
  if (before >= privilegesOf(player).buy_challenges) return arenaReply(buyLimit);
  if (wealth(player, "gold") < price) return arenaReply(noGold);
  pay(player, "gold", price);
  // A purchase raises the day's total and leaves used() alone: with 10 used and 1 bought, 10 + 1 -
  // 10 leaves 1.
  state.mutable_purchases()->set_used(before + 1);

  onBuyChallengeTimes counts;
  counts.set_remain_times(challengesLeft(state));
  counts.set_have_buy_times(before + 1);
  // The client gets two messages: first the new counts, then the returned code.
  player.send(counts);
  return arenaReply(bought);
}

// A cooldown that has run out meanwhile costs nothing.
onArena clearCooldown(Player& player, const cancelCooldown&) {
  auto& state = stateOf(player);
  // With a price of 0 the check below passes even for a player without gold.
  const int price = cooldownLeft(state) > 0 ? kCooldownPrice : 0;
  if (wealth(player, "gold") < price) return arenaReply(noGold);
  pay(player, "gold", price);
  state.clear_cooldown_end();
  return arenaReply(cooldownCleared);
}

}  // namespace

int arenaChallengesLeft(Player& player) {
  // Goes through stateOf, so a count from yesterday is renewed before it is reported.
  return isOpen(player, kArenaFunction) ? challengesLeft(stateOf(player)) : 0;
}

void serveArena() {
  game->answer<openMainWindow>(openWindow);
  game->answer<startChallenge>(start);
  game->answer<endChallenge>(end);
  game->answer<buyChallengeTimes>(buy);
  game->answer<cancelCooldown>(clearCooldown);
  game->answer<changeBatch>([](Player& player, const changeBatch&) {
    onChangeBatch reply;
    // The list is worked out anew for each request; no earlier offer is kept in the player's
    // state.
    list(ladderWith(player).offerTo(player), *reply.mutable_near_me_rank());
    return reply;
  });
  game->answer<getTopTenRank>([](Player& player, const getTopTenRank&) {
    onGetTopTenRank reply;
    list(ladderWith(player).top(10), *reply.mutable_ranklist());
    return reply;
  });
  serveArenaPrizes();
}
