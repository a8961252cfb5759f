// The rewards for the stars of a chapter.
#include <algorithm>

#include "config/codes.h"
#include "config/status.h"
#include "copyrules.h"
#include "data/chapter.h"
#include "func.h"
#include "game.h"
#include "money.h"

namespace {

// Shows which star rewards a player has claimed and pays each one out once. Both requests test the
// same stored list of claimed ids: the listing only reads it, while a claim also appends the
// tier's id, so that a second claim of that tier is refused.
bool isClaimed(Player& player, int id) {
  return std::ranges::count(player.get<pb::state::Copies>().claimed(), id) > 0;
}

// No sum is stored: it is made anew from the copies of the chapter, and is 0 for a chapter without
// copies.
int chapterStars(Player& player, int chapter) {
  int stars = 0;
  for (const auto& copy : data::copy_config())
    if (copy.chapter_id == chapter) stars += starsOf(player, copy.id);
  return stars;
}

pb::copy::OnShowStarReward show(Player& player, const pb::copy::ShowStarReward&) {
  pb::copy::OnShowStarReward reply;
  for (const auto& tier : data::star_reward()) {
    auto& claim = *reply.add_show();
    claim.set_cnt_id(tier.id);
    claim.set_is_get(isClaimed(player, tier.id));
  }
  return reply;
}

pb::copy::onGetStarReward claim(Player& player, const pb::copy::GetStarReward& request) {
  need(isOpen(player, kStarRewardFunction), status::FAIL);
  const auto* tier = data::star_reward().find(request.id());
  need(tier, status::NOT_EXIST_SUBID);
  need(!isClaimed(player, tier->id), star_reward_code::claimedBefore);
  need(chapterStars(player, tier->chapter_id) >= tier->need_stars, star_reward_code::tooFewStars);
  player.get<pb::state::Copies>().add_claimed(tier->id);
  for (const auto& reward : tier->reward) give(player, reward);

  pb::copy::onGetStarReward reply;
  // On success the code is the tier's own id, not a status.
  reply.set_retcode(tier->id);
  return reply;
}

}  // namespace

void copy::serveStarRewards() {
  game->answer<pb::copy::ShowStarReward>(show);
  game->answer<pb::copy::GetStarReward>(claim);
}
