/*
 * Shows one won reward on a card that lies face down, trembles and turns over. Show gets a view of
 * the reward from uiManager and opens the window; the constructor fills the still hidden front,
 * then starts the burst and the movement of the card's back together. When the back has turned
 * edge-on, reveal() brings the front and the rays. A tap closes the window only once the burst has
 * ended and the front is visible.
 */
#include "config/sounds.h"
#include "config/zorder.h"
#include "modules/gongyong/shared/burst.h"
#include "modules/gongyong/shared/lotteryresult.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "proxy/uimanager.h"
#include "util/iconmanager.h"
#include "util/pictures.h"
#include "util/sound.h"

namespace {

constexpr double kFirstShake = 0.7, kSecondShake = 1.2;  // seconds after the start, and after the first
constexpr double kHalfTurn = 0.12;
constexpr float kIconSide = 140, kPortraitSide = 210;

void fillCard(Node& card, const RewardView& view) {
  // Grade 0 leaves the layout's own background.
  if (const int grade = rewardGrade(view))
    setDisplayFrame(*card.get<Sprite>("m_commonSprite0"), IconManager::GetCardBgViaQuality(grade));
  const bool portrait = !view.big_icon.empty();
  card.get<Node>("slot")->setVisible(!portrait);
  showIcon(*card.get<Sprite>("m_commonSprite1"), portrait ? view.big_icon : view.icon,
           portrait ? kPortraitSide : kIconSide);

  const bool prefixed = !view.prefix_name.empty();
  const auto write = [&view](Label& label, const std::string& text, bool shown) {
    label.setString(text);
    label.setColor(view.color.value_or(Color()));
    label.setVisible(shown);
  };
  // A name with a prefix uses the first two labels, a name without one uses the third.
  write(*card.get<Label>("wenzi01"), view.prefix_name, prefixed);
  write(*card.get<Label>("wenzi02"), view.name, prefixed);
  write(*card.get<Label>("wenzi03"), view.name, !prefixed);
}

// A card that lies face down under the burst, and then turns over.
class SingleResult : public Layer {
 public:
  SingleResult(const RewardView& view, std::function<void()> onClose) {
    using namespace action;
    const auto dark = newDarkLayer(190, [this, onClose = std::move(onClose)] {
      if (!burstOver_ || !card_->isVisible()) return;
      removeFromParent();
      if (onClose) onClose();
    });
    addChild(dark);
    fillCard(*card_, view);
    card_->setVisible(false);
    for (const auto& node : std::initializer_list<std::shared_ptr<Node>>{rays_, back_, card_}) {
      align(*node);
      dark->addChild(node);
    }
    rays_->setVisible(false);
    rays_->setColor(view.color.value_or(Color()));

    playBurst(*dark, "ui_effect_1039", [this] { burstOver_ = true; });
    sound->playEffect(SOUND_FLOP);
    back_->setScale(0.2F);
    // Ten rounds of 0.1 s after 0.7 s of growing end at 1.7 s, before the turn that the next
    // action starts at 0.7 + 1.2 - 0.12 = 1.78 s.
    const Action tremble = sequence({rotateTo(0.05, 2), rotateTo(0.05, -2)});
    back_->runAction(sequence({scaleTo(kFirstShake, 0.9F), call(shakeScene), repeat(tremble, 10)}));
    back_->runAction(sequence({wait(kFirstShake + kSecondShake - kHalfTurn), turn(kHalfTurn, 0, 90), hide(),
                               call([this] { reveal(); })}));
  }

 private:
  void reveal() {
    using namespace action;
    shakeScene();
    sound->playEffect(SOUND_STAR);
    card_->setVisible(true);
    card_->setTurn(270);
    // The back stopped at 90 degrees and the front goes on from 270, so both are edge-on when they
    // change places.
    card_->runAction(turn(kHalfTurn, 270, 90));
    rays_->setVisible(true);
    rays_->runAction(together({scaleTo(0.3, 2.6F), forever(rotateBy(1, 18))}));
  }

  const std::shared_ptr<Sprite> rays_ = Sprite::create("ui_shop_rays.png");
  const std::shared_ptr<Sprite> back_ = Sprite::create("ui_shop_card_back.png");
  const std::shared_ptr<Pane> card_ = uiManager->CreatePane("tongyong", "checkpoint_card_4");
  // Set when playBurst reports the end, after 3 seconds at the latest, so taps are not ignored for
  // good.
  bool burstOver_ = false;
};

}  // namespace

Weak<Node> single_lottery_result::Show(const data::Reward& item, std::function<void()> onClose) {
  return openWindow<SingleResult>(ZORDER_MAIN_DAILOG, uiManager->CreateRewardInfo(item), std::move(onClose));
}
