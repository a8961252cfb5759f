/*
 * Shows what the player has and rolls changed amounts from the old number to the new. amounts_
 * holds the last amount given to each rolling row, which lets Update tell a change from a mere
 * repeat. Diamonds are written directly, without rolling, and take the place of essence while that
 * is hidden.
 */
#include "modules/zhujiemian/interface/resourcebar.h"

#include "modules/juese/juese_m.h"
#include "proxy/animationproxy.h"
#include "proxy/numberactionproxy.h"

static constexpr double kRollSeconds = 1;
static constexpr int kPulses = 6;

static constexpr struct {
  Resource resource;
  const char *number, *icon;
} kRollingRows[] = {{DLL_SILVER, "subpane1.ziyuanshu", "subpane1.commoncoin"},
                    {DLL_JEWEL, "subpane2.ziyuanshu", "subpane2.m_commonSprite1"},
                    {DLL_ELEM, "subpane3.ziyuanshu", "subpane3.m_commonSprite1"}};

// The amounts start from the model, so the first Update does not roll up from zero. The diamonds
// stay unwritten until then.
ResourceBar::ResourceBar()
    : BaseCustomPane("zhujiemian", "main_ziyuan"), diamondPlace_(get<Node>("subpane4")->getPosition()) {
  for (const auto& row : kRollingRows) {
    amounts_[row.resource] = roleModel->GetResource(row.resource);
    get<Label>(row.number)->setString(std::to_string(amounts_[row.resource]));
  }
}

void ResourceBar::Update() {
  get<Label>("subpane4.zuanshishu")->setString(std::to_string(roleModel->GetResource(DLL_GOLD)));
  for (const auto& row : kRollingRows) {
    const std::int64_t now = roleModel->GetResource(row.resource);
    // Stores the new amount and yields the old one: with 100 stored and 150 in the model, the
    // label rolls from 100 to 150. Another Update during the roll finds 150 twice and leaves it
    // alone.
    const std::int64_t before = std::exchange(amounts_[row.resource], now);
    if (now == before) continue;
    numberActionProxy->RollByTime({.font = get<Label>(row.number),
                                   .start = static_cast<double>(before),
                                   .stop = static_cast<double>(now),
                                   .timer = kRollSeconds});
    const auto icon = get<Sprite>(row.icon);
    // Ends a pulse that an earlier change may have left running, before the next one starts on the
    // same icon.
    icon->stopAllActions();
    AnimationProxy::SpriteBigSmall(*icon, kPulses, kRollSeconds);
  }
}

void ResourceBar::showEssence(bool show) {
  const auto essence = get<Node>("subpane3");
  essence->setVisible(show);
  // The saved place is needed for the way back, since the node's own position is overwritten here.
  get<Node>("subpane4")->setPosition(show ? diamondPlace_ : essence->getPosition());
}
