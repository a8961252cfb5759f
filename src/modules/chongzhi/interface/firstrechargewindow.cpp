/*
 * Shows the gift for the first recharge: a figure for a mercenary among the rewards, the rewards
 * in their slots, and a button whose text and action come from the caller.
 */
#include "modules/chongzhi/interface/firstrechargewindow.h"

#include "modules/chongzhi/chongzhi_m.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "native/hero.h"
#include "proxy/uimanager.h"

static constexpr RewardSlot kSlot{"icon", "shuliang01"};
static constexpr float kFigureScale = 1.5F;

FirstRechargeWindow::FirstRechargeWindow(const std::string& button, const std::function<void()>& tap)
    : BaseWindow("chongzhi", "activity_shouchong") {
  SetTitleVis(true);
  for (const data::Reward& gift : RechargeModel::firstGift()) {
    const auto figure =
        gift.type == "mercenary" ? uiManager->CreateBeastShow(gift.id, kFigureScale) : nullptr;
    // Other rewards, and a mercenary without a figure, appear only in the slots below.
    if (!figure) continue;
    // The negative width mirrors the figure, and reading the scale back keeps its size.
    figure->setScale(-figure->getScaleX(), figure->getScaleY());
    get<Node>("feet")->addChild(figure);
    get<Label>("mingzi")->setString(uiManager->CreateRewardInfo(gift).name);
  }
  kSlot.showAll(*this, kFourSlots, RechargeModel::firstGift());
  get<TextButton>("anniu")->setString(button);
  get<TextButton>("anniu")->AddListener(tap);
}
