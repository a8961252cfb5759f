/*
 * Puts up to three rewards into evenly spaced cells and moves the used ones right until they are
 * centred.
 */
#include "modules/jiesuan/shared/rewardrow.h"

#include "engine/label.h"
#include "engine/sprite.h"
#include "util/pictures.h"

static constexpr std::size_t kCells = 3;

void showRewardRow(Node& window, const std::string& prefix, const std::vector<RewardLine>& rewards) {
  const auto cell = [&](std::size_t index) { return window.get<Node>(prefix + std::to_string(index + 1)); };
  const float pitch = cell(1)->getPosition().x - cell(0)->getPosition().x;
  // At a pitch of 100, two rewards move by 50, one by 100 and three by 0. The inner min keeps the
  // unsigned difference from wrapping when there are more rewards than cells.
  const float shift = pitch / 2 * static_cast<float>(kCells - std::min(kCells, rewards.size()));
  for (std::size_t i = 0; i < kCells; ++i) {
    cell(i)->setVisible(i < rewards.size());
    if (i >= rewards.size()) continue;
    cell(i)->setPosition(cell(i)->getPosition() + Point{shift, 0});
    cell(i)->get<Label>("wenzi01")->setString(rewards[i].text);
    if (!rewards[i].icon.empty()) setDisplayFrame(*cell(i)->get<Sprite>("m_commonSprite1"), rewards[i].icon);
  }
}
