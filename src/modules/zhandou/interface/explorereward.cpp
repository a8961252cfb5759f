/*
 * Turns each resource in the reply into a line with picture and count, shows the row, and leaves
 * what the button does to the caller.
 */
#include "modules/zhandou/interface/explorereward.h"

#include "config/sounds.h"
#include "modules/jiesuan/shared/rewardrow.h"
#include "ui/textbutton.h"
#include "util/iconmanager.h"
#include "util/sound.h"

ExploreReward::ExploreReward(const pb::copy::OnRandomResult& reply, const std::function<void()>& ok_func)
    : BaseWindow("zhandou", "checkpoint_results3") {
  std::vector<RewardLine> rewards;
  for (const auto& resource : reply.result())
    rewards.push_back({IconManager::GetPropImg(resource.reward_type()), std::to_string(resource.cnt())});
  // An empty reply gets no sound, only the "kong" node.
  if (!rewards.empty()) sound->playEffect(SOUND_WIN);
  showRewardRow(*this, "subpane", rewards);
  get<Node>("kong")->setVisible(rewards.empty());
  get<TextButton>("textbutton1")->AddListener(ok_func);
}
