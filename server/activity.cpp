// The rewards for staying online.
#include "data/activity.h"

#include <activity.pb.h>
#include <activity_state.pb.h>

#include <algorithm>

#include "allowance.h"
#include "config/status.h"
#include "engine/clock.h"
#include "game.h"
#include "money.h"

namespace {

namespace activity = pb::activity;

// The machine's sleep doesn't count.
void countTimeOnline(Player& player, std::int64_t) {
  // counted_until moves on in each call, online or not, so a stretch spent offline is passed over
  // and not added later. A clock that reads less than the kept value adds nothing, because the
  // difference is held at 0 or above.
  auto& state = player.get<pb::state::OnlineReward>();
  const std::int64_t now = gameClock->awakeMilliseconds() / 1000;
  if (player.isOnline() && state.has_counted_until())
    state.set_online(state.online() + std::max<std::int64_t>(0, now - state.counted_until()));
  state.set_counted_until(now);
  // The seconds go back to 0 together with the claimed tiers, since both describe the same day.
  if (renewIfDue(*state.mutable_tiers(), nextTimeOfDay(kDayStart))) state.clear_online();
}

// Refuses when the player has had all of today's.
const data::ActivityTier& nextOnlineTier(Player& player) {
  // used() holds the id of the last tier taken, so the ids must run 1, 2, 3 without a gap: after
  // tier 2 this looks for row 3.
  const auto* tier =
      data::activity_online_reward().find(player.get<pb::state::OnlineReward>().tiers().used() + 1);
  need(tier, status::FAIL);
  return *tier;
}

int secondsToNextTier(Player& player) {
  // Claims don't lower online(), so each tier's need counts from the start of the day. With a need
  // of 600 and 450 seconds online, 150 remain.
  return static_cast<int>(std::max<std::int64_t>(
      nextOnlineTier(player).need - player.get<pb::state::OnlineReward>().online(), 0));
}

activity::OnGetOnlineRewardStatus onlineRewardStatus(Player& player, const activity::GetOnlineRewardStatus&) {
  auto reply = success<activity::OnGetOnlineRewardStatus>();
  reply.set_remain(secondsToNextTier(player));
  return reply;
}

activity::OnAcceptOnlineReward acceptOnlineReward(Player& player, const activity::AcceptOnlineReward&) {
  // This also refuses when no tier is left, through nextOnlineTier.
  need(secondsToNextTier(player) == 0, status::FAIL);
  // Must be looked up before set_used below, which moves nextOnlineTier on.
  const data::ActivityTier& tier = nextOnlineTier(player);
  // Decided once, at the claim: the tier is used up either way, so a VIP level reached later
  // doesn't bring its vip_award.
  const bool vip = player.role().vip().level() >= tier.vip;
  give(player, tier.award);
  if (vip) give(player, tier.vip_award);
  player.get<pb::state::OnlineReward>().mutable_tiers()->set_used(tier.id);

  auto reply = success<activity::OnAcceptOnlineReward>();
  reply.set_index(tier.id);
  reply.set_vip(vip);
  return reply;
}

}  // namespace

void serveActivity() {
  game->onElapsed(countTimeOnline);
  game->answer<activity::GetOnlineRewardStatus>(onlineRewardStatus);
  game->answer<activity::AcceptOnlineReward>(acceptOnlineReward);
}
