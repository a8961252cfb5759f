// The rewards for staying online.
#include "data/activity.h"

#include <activity.pb.h>
#include <activity_state.pb.h>

#include <algorithm>

#include "allowance.h"
#include "config/status.h"
#include "game.h"
#include "money.h"

namespace {

namespace activity = pb::activity;

void countTimeOnline(Player& player, std::int64_t seconds) {
  auto& state = player.get<pb::state::OnlineReward>();
  if (renewIfDue(*state.mutable_tiers(), nextTimeOfDay(kDayStart))) return state.clear_online();
  if (player.isOnline()) state.set_online(state.online() + seconds);
}

// Refuses when the player has had all of today's.
const data::ActivityTier& nextOnlineTier(Player& player) {
  const auto* tier =
      data::activity_online_reward().find(player.get<pb::state::OnlineReward>().tiers().used() + 1);
  need(tier, status::FAIL);
  return *tier;
}

int secondsToNextTier(Player& player) {
  return static_cast<int>(std::max<std::int64_t>(
      nextOnlineTier(player).need - player.get<pb::state::OnlineReward>().online(), 0));
}

activity::OnGetOnlineRewardStatus onlineRewardStatus(Player& player, const activity::GetOnlineRewardStatus&) {
  auto reply = success<activity::OnGetOnlineRewardStatus>();
  reply.set_remain(secondsToNextTier(player));
  return reply;
}

activity::OnAcceptOnlineReward acceptOnlineReward(Player& player, const activity::AcceptOnlineReward&) {
  need(secondsToNextTier(player) == 0, status::FAIL);
  const data::ActivityTier& tier = nextOnlineTier(player);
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
