/*
 * Keeps the arena's state as the server last told it, in one record that the getters read. Ranked
 * lists are put in order of rank on the way in, so readers need no sorting. The cooldown is stored
 * as a moment of the game clock instead of a counter, so nothing has to tick it down.
 */
#include "modules/jingjichang/jingjichang_m.h"

#include <algorithm>

#include "data/rival.h"
#include "engine/clock.h"
#include "modules/juese/juese_m.h"

static constexpr std::int64_t kSecond = 1000;

LadderEntries byRank(const google::protobuf::RepeatedPtrField<pb::arena::Ranked>& records) {
  LadderEntries entries(records.begin(), records.end());
  // Stable, so entries with equal ranks keep the order in which the server sent them.
  std::ranges::stable_sort(entries, {}, &pb::arena::Ranked::rank);
  return entries;
}

void ColiseumModel::SetMainWindowData(const pb::arena::onOpenMainWindow& reply) {
  state_.topThree = byRank(reply.top_three_rank());
  state_.nearMe = byRank(reply.near_me_rank());
  state_.log.assign(reply.log_list().rbegin(), reply.log_list().rend());
  state_.challenges = reply.remain_challenge_times();
  state_.bought = reply.have_buy_times();
  state_.cooldownPrice = reply.cancel_cooldown_need_gold();
  SetRemainTime(reply.challenge_remain_time());
}

void ColiseumModel::SetBuyChallengeTimes(const pb::arena::onBuyChallengeTimes& reply) {
  state_.challenges = reply.remain_times();
  state_.bought = reply.have_buy_times();
}

int ColiseumModel::GetRemainTime() const {
  // Rounds up, so 1 ms left still reads as 1 second and 2001 ms as 3; once the end has passed it
  // stays at 0.
  const std::int64_t left = std::max<std::int64_t>(0, state_.cooldownEnd - gameClock->milliseconds());
  return static_cast<int>((left + kSecond - 1) / kSecond);
}

void ColiseumModel::SetRemainTime(int seconds) {
  state_.cooldownEnd = gameClock->milliseconds() + seconds * kSecond;
}

int ColiseumModel::GetIntegralOfLv(int rank) { return data::arena_rank(rank); }

int ColiseumModel::GetIntegralOfTen() { return GetIntegralOfLv(roleModel->GetCurrentRole().arena_rank); }

void ColiseumModel::SetStartChallenge(const pb::arena::onStartChallenge& reply) {
  state_.key = reply.key();
  // Both are cleared before the hero is looked up, so that an early return cannot leave the
  // previous fight's opponent or outcome behind.
  state_.opponent = nullptr;
  state_.outcome.reset();
  if (!data::hero_base().find(reply.hero().id())) return;
  const auto opponent = std::make_shared<Vo_Juese_Class>();
  opponent->UpdateHero(reply.hero());
  opponent->nick = reply.nick();
  state_.opponent = opponent;
}

void ColiseumModel::SetEndChallenge(const pb::arena::onEndChallenge& reply) {
  state_.rewards.assign(reply.reward().begin(), reply.reward().end());
}
