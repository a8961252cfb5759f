/*
 * Fills the numbered cells of a pane with a copy's possible drops, walking from cell 1 until the
 * pane has no cell of the next number, and sets a sparkle on each drop shown.
 */
#include "modules/fuben/interface/droplist.h"

#include "config/color.h"
#include "modules/fuben/fuben_m.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "proxy/animationproxy.h"
#include "proxy/uimanager.h"

static constexpr float kIconSide = 56, kSparkleScale = 0.68F;

// The sparkle becomes a sibling at the picture's present position, so the picture needs a parent
// and should already be in place. Each call adds another one.
void addSparkle(Node& picture) {
  const auto sparkle = Sprite::create();
  sparkle->setPosition(picture.getPosition());
  sparkle->setScale(kSparkleScale);
  picture.getParent()->addChild(sparkle);
  AnimationProxy::Play(*sparkle, "rewardstar_effect", {.times = AnimationProxy::forever});
}

void showDrops(Node& pane, int copy, const std::string& icon, const std::string& name) {
  const auto drops = CopyModel::GetBoxReward(copy);
  for (int place = 1; const auto cell = pane.find(zarn::format("daoju0%d", place)); ++place) {
    const data::Reward* drop = data::nth(drops, place);
    cell->setVisible(drop != nullptr);
    // A cell without a drop is hidden and left otherwise untouched.
    if (!drop) continue;
    const RewardView view = uiManager->CreateRewardInfo(*drop);
    showIcon(*cell->get<Sprite>(icon), view.icon, kIconSide);
    cell->get<Label>(name)->setString(view.name);
    cell->get<Label>(name)->setColor(view.color.value_or(COLOR_WHITE));
    addSparkle(*cell->get<Node>(icon));
  }
}
