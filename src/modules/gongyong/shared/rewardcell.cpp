#include "modules/gongyong/shared/rewardcell.h"

#include <algorithm>

#include "config/color.h"
#include "engine/label.h"
#include "util/iconmanager.h"
#include "util/pictures.h"

static constexpr float kIconSide = 66;

data::Reward toReward(const pb::Reward& message) {
  return {.type = message.type(),
          .id = message.id(),
          .cnt = message.has_cnt() ? message.cnt() : 1,
          .quality = message.quality(),
          .prefix = message.prefix()};
}

int rewardGrade(const RewardView& view) {
  if (view.type == "mercenary") return view.quality;
  return view.prefix_name.empty() ? 0 : std::clamp(view.prefix - 1, 0, 4);
}

void showIcon(Sprite& sprite, const std::string& frame, float side) {
  setDisplayFrame(sprite, frame);
  const Size own = sprite.getContentSize();
  sprite.setScale(side / std::max({own.width, own.height, 1.0F}));
}

void showReward(Node& cell, const RewardView& view) {
  showIcon(*cell.get<Sprite>("daoju"), view.icon, kIconSide);

  const int grade = rewardGrade(view);
  const auto frame = cell.get<Sprite>("pinzhi");
  frame->setVisible(grade > 0);
  if (grade > 0) setDisplayFrame(*frame, IconManager::GetQualityImg(grade));

  cell.get<Label>("geshu")->setString(view.is_no_cnt || view.cnt <= 1 ? "" : zarn::format("x%s", view.cnt));
  const auto name = cell.get<Label>("shuliang");
  name->setString(view.name);
  name->setColor(view.color.value_or(COLOR_WHITE));
}
