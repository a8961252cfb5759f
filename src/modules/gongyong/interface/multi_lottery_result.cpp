/*
 * Shows the rewards of a draw in up to ten cells that drop in one after another. The constructor
 * fills each used cell, adds rays behind the rarer rewards and starts its animation, then delays
 * the confirm button to match. The caller's function for drawing again is optional, and the layout
 * of the buttons depends on it.
 */
#include "config/color.h"
#include "config/sounds.h"
#include "config/zorder.h"
#include "modules/gongyong/shared/burst.h"
#include "modules/gongyong/shared/lotteryresult.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "proxy/uimanager.h"
#include "ui/windowparts.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "util/sound.h"

namespace {

constexpr int kSlots = 10, kShiningGrade = 2;  // from blue on
constexpr float kIconSide = 66;
constexpr double kStep = 0.2, kButtonDelay = 0.22;  // seconds for each item

// In the layout tongyong/shop_baoxiangdaoju.
void showReward(Node& cell, const RewardView& view) {
  showIcon(*cell.get<Sprite>("daoju"), view.icon, kIconSide);

  const int grade = rewardGrade(view);
  const auto frame = cell.get<Sprite>("pinzhi");
  frame->setVisible(grade > 0);
  if (grade > 0) setDisplayFrame(*frame, IconManager::GetQualityImg(grade));

  // A count of 1 or less is left blank, as is a reward that is flagged to have no count.
  cell.get<Label>("geshu")->setString(view.is_no_cnt || view.cnt <= 1 ? "" : zarn::format("x%s", view.cnt));
  const auto name = cell.get<Label>("shuliang");
  name->setString(view.name);
  name->setColor(view.color.value_or(COLOR_WHITE));
}

// Light that turns behind a rare reward.
void addRays(Node& cell, Color color) {
  const auto rays = Sprite::create("ui_shop_rays.png");
  rays->setPosition(cell.get<Node>("di")->getPosition());
  rays->setColor(color);
  rays->setScale(0.7F);
  rays->runAction(action::forever(action::rotateBy(1, 30)));
  // The negative order puts the rays behind the cell's other children.
  cell.addChild(rays, -1);
}

void dropIn(Node& cell, int slot) {
  using namespace action;
  cell.setScale(5);
  // The cell arrives hidden and enlarged, and appears only after its wait. Slot 1 starts at 0.2
  // seconds and slot 10 at 2.0, each taking 0.2 to shrink into place.
  cell.runAction(sequence({wait(slot * kStep), show(), scaleTo(kStep, 1), call([] {
                             sound->playEffect(SOUND_FLOP);
                             shakeScene();
                           })}));
}

class MultiResult : public BaseWindow {
 public:
  MultiResult(const std::vector<data::Reward>& items, std::function<void()> again)
      : BaseWindow("shangdian", "shop_choukajieguo") {
    SetCloseVisible(false);
    // Items beyond the tenth are not shown. Fewer than ten also change the title picture.
    const int count = std::min(static_cast<int>(items.size()), kSlots);
    if (count < kSlots) setDisplayFrame(*get<Sprite>("biaoti"), "ui_shop_choubaoxiangtext_1.png");
    for (int slot = 1; slot <= kSlots; ++slot) {
      // The zero is a fixed prefix, so the tenth cell is named daoju010 in the layout.
      const auto cell = get<Node>("daoju0" + std::to_string(slot));
      cell->setVisible(false);
      if (slot > count) continue;
      const RewardView view = uiManager->CreateRewardInfo(items[slot - 1]);
      showReward(*cell, view);
      if (rewardGrade(view) >= kShiningGrade) addRays(*cell, view.color.value_or(Color()));
      dropIn(*cell, slot);
    }

    const auto confirm = get<Button>("anniu02");
    confirm->AddListener([this] { CloseFrame(); });
    confirm->setVisible(false);
    // For ten items this is 2.2 seconds, the moment the last one lands.
    confirm->runAction(action::sequence({action::wait(kButtonDelay * count), action::show()}));
    get<Button>("anniu01")->setVisible(again != nullptr);
    if (again) {
      get<Button>("anniu01")->AddListener(std::move(again));
      restUnderTaps(*get<Button>("anniu01"));
    } else {
      // With no second button beside it, confirm moves to the middle and keeps its height.
      confirm->setPosition(containLayer->getContentSize().width / 2, confirm->getPosition().y);
    }
  }
};

}  // namespace

Weak<Node> multi_lottery_result::Show(const std::vector<data::Reward>& items, std::function<void()> again) {
  return openWindow<MultiResult>(ZORDER_MAIN_SHOP, items, std::move(again));
}
