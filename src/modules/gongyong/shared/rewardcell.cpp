/*
 * Turns rewards into what layouts show: picture, quality frame, count and name. RewardSlot::show
 * gets a RewardView from uiManager and applies rewardGrade, countOf and showIcon to it, and
 * showAll repeats that for a row of slots. centerShown reads which slots are visible, so it
 * belongs after showAll.
 */
#include "modules/gongyong/shared/rewardcell.h"

#include <algorithm>

#include "config/color.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

static constexpr float kIconShare = 0.92F;  // of the frame
static constexpr std::string_view kNumbered[] = {"gem", "enchanting", "enchant_stone", "prop"};

data::Reward toReward(const pb::Reward& message) {
  return {.type = message.type(),
          .id = message.id(),
          .cnt = message.has_cnt() ? message.cnt() : 1,
          .quality = message.quality(),
          .prefix = message.prefix()};
}

int rewardGrade(const RewardView& view) {
  if (view.type == "mercenary") return view.quality;
  // Prefix 3 gives grade 2, and prefix 1 gives 0, like a reward without a prefix name.
  return view.prefix_name.empty() ? 0 : std::clamp(view.prefix - 1, 0, 4);
}

std::string countOf(const RewardView& view) {
  const bool numbered = std::ranges::count(kNumbered, view.type) > 0;
  return (numbered ? "x" : "") + std::to_string(view.cnt);
}

void showIcon(Sprite& sprite, const std::string& frame, float side) {
  setDisplayFrame(sprite, frame);
  const Size own = sprite.getContentSize();
  // The longer side decides: 200 x 100 in a square of 140 gets scale 0.7. The 1 avoids a division
  // by zero for a frame without size.
  sprite.setScale(side / std::max({own.width, own.height, 1.0F}));
}

// Small names in the darker colours of quality cannot be read on a dark ground.
static Color lighter(Color color) {
  // Moves each channel two fifths of the way to 255: 0 becomes 102, 100 becomes 162 and 255 stays.
  for (auto* channel : {&color.r, &color.g, &color.b}) *channel += (255 - *channel) * 2 / 5;
  return color;
}

void RewardSlot::show(Node& slot, const data::Reward& reward) const {
  const RewardView view = uiManager->CreateRewardInfo(reward);
  const auto frame = slot.get<Sprite>("pinzhi");
  // The frame gives the size of the icon even when grade 0 hides it below.
  showIcon(*slot.get<Sprite>(icon), view.icon, frame->getBoundingBox().width * kIconShare);
  const int grade = rewardGrade(view);
  frame->setVisible(grade > 0);
  if (grade > 0) setSpriteFrame(*frame, IconManager::GetQualityImg(grade));

  const auto amount = slot.get<Label>(count);
  amount->setString(countOf(view));
  // A reward flagged is_no_cnt still shows its count when that is more than 1.
  amount->setVisible(!view.is_no_cnt || view.cnt > 1);
  if (!name) return;
  const auto label = slot.get<Label>(name);
  label->setString(view.prefix_name.empty() ? view.name : view.prefix_name + "\n" + view.name);
  label->setColor(view.color ? lighter(*view.color) : config_color_yellow1);
}

void RewardSlot::showAll(Node& pane, std::span<const char* const> slots,
                         const std::vector<data::Reward>& rewards) const {
  // Rewards beyond the last slot are not shown.
  for (std::size_t i = 0; i < slots.size(); ++i) {
    const auto slot = pane.get<Node>(slots[i]);
    slot->setVisible(i < rewards.size());
    if (i < rewards.size()) show(*slot, rewards[i]);
  }
}

void toastRewards(const std::vector<data::Reward>& rewards) {
  for (const data::Reward& reward : rewards) uiManager->CreateRewardMsg(reward);
}

void centerShown(Node& pane, std::span<const char* const> slots) {
  const auto shown =
      std::ranges::count_if(slots, [&](const char* slot) { return pane.get<Node>(slot)->isVisible(); });
  const auto row = pane.get<Node>(slots.front())->getParent();
  const float width = pane.get<Node>(slots.front())->getContentSize().width;
  // Two visible slots of 80 in a parent 400 wide begin at (400 - 160) / 2 = 120. The first slot's
  // width stands for all of them, so the list must not be empty.
  float x = (row->getContentSize().width - width * static_cast<float>(shown)) / 2;
  // Hidden slots advance x too, so the visible ones must come first, as showAll leaves them.
  for (const char* name : slots) {
    const auto slot = pane.get<Node>(name);
    slot->setPosition(x, slot->getPosition().y);
    x += width;
  }
}
