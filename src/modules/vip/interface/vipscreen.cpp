/*
 * Draws the player's VIP level in a header, and below it the page of one level, turned by two
 * buttons or a swipe. refreshOnce() fills both parts from roleModel and VipModel, while turn()
 * changes page_ and redraws the page alone. The screen neither takes a pack nor opens the recharge
 * itself: it calls takePack or dispatches an event, and leaves the rest to whoever opened it. A
 * pack that was taken therefore shows as such at the next refresh or page turn.
 */
#include "modules/vip/interface/vipscreen.h"

#include <algorithm>
#include <cmath>

#include "config/color.h"
#include "modules/gongyong/shared/rewardcell.h"
#include "modules/juese/juese_m.h"
#include "modules/vip/events.h"
#include "modules/vip/vip_m.h"
#include "proxy/animationproxy.h"
#include "proxy/uimanager.h"
#include "util/pictures.h"

static constexpr float kSwipe = 40;  // points that turn no page yet
static constexpr float kLoneGiftScale = 1.4F;
static constexpr const char* kPackSlots[] = {"subpane1", "subpane2", "subpane3", "subpane4", "subpane5"};

static void sparkle(Node& node) {
  AnimationProxy::Play(*node.get<Sprite>("sparkle"), "rewardstar_effect", {.times = AnimationProxy::forever});
}

VipScreen::VipScreen(const std::function<void()>& takePack)
    : BaseWindow("vip", "vip_vip"), page_(roleModel->GetVipLevelNext()) {
  SetTitleText(say("VIP"));
  sparkle(*get<Node>("emblem"));
  for (const char* slot : kPackSlots) sparkle(*get<Node>(slot));
  const auto recharge = get<Button>("button1");
  AnimationProxy::ButtonEffect(*recharge);
  recharge->AddListener([this] {
    // Sent before ToClose(), while the screen is still open to its listeners.
    Dispatch(Event::EVENT_VIP_GOTO_RECHARGE);
    ToClose();
  });
  get<TextButton>("textbutton1")->AddListener(takePack);
  get<Button>("button2")->AddListener([this] { turn(-1); });
  get<Button>("button3")->AddListener([this] { turn(1); });
  listenToSwipes();
  refreshOnce();
}

void VipScreen::listenToSwipes() {
  const auto layer = TouchLayer::create(-127);
  layer->onBegan = [this](const Touch& touch) {
    // Clears the start of the last touch. A touch that never moves leaves it empty, which makes
    // its way 0 and turns no page.
    swipeStart_.reset();
    return get<Node>("m_commonSprite10")->getScreenBox().contains(touch.place);
  };
  // Keeps the first place it was given, so later moves do not shift the start.
  layer->onMoved = [this](const Touch& touch) { swipeStart_ = swipeStart_.value_or(touch.place.x); };
  layer->onEnded = [this](const Touch& touch) {
    // A finger that goes from 200 to 150 has a way of -50 and turns to the next page; from 200 to
    // 165 it is -35, within kSwipe, and nothing turns.
    const float way = touch.place.x - swipeStart_.value_or(touch.place.x);
    if (std::abs(way) > kSwipe) turn(way < 0 ? 1 : -1);
  };
  containLayer->addChild(layer, 1);
}

void VipScreen::refreshOnce() {
  showHeader();
  showPage();
}

void VipScreen::turn(int pages) {
  // Turning back from page 1 stays on page 1. The inner max keeps the upper bound from falling
  // below 1, which std::clamp must not be given.
  page_ = std::clamp(page_ + pages, 1, std::max(1, VipModel::GetLevelMax()));
  showPage();
}

void VipScreen::showHeader() {
  const int level = roleModel->GetCurrentRole().vip;
  setDisplayFrame(*get<Sprite>("emblem.m_commonSprite1"), zarn::format("ui_vip_vip%d.png", level));
  setDisplayFrame(*get<Sprite>("viplevel_cur"), zarn::format("ui_vip_vip0%d.png", level));
  for (const char* name :
       {"need_recharge", "recharge_pic", "recharge_txt", "viplevel_next", "viplevel_growth", "trough"})
    get<Node>(name)->setVisible(!VipModel::isHighest());
  // At the highest level there is no level + 1 to draw, and its widgets have just been hidden.
  if (VipModel::isHighest()) return;
  setDisplayFrame(*get<Sprite>("viplevel_next"), zarn::format("ui_vip_vip_b%d.png", level + 1));
  get<LoadingBar>("viplevel_growth")->SetPercentage(VipModel::progress());
  get<Label>("need_recharge")->setString(say("充值  %d", VipModel::missingGrowth()));
}

void VipScreen::showPage() {
  const auto& hero = roleModel->GetCurrentRole();
  // With vip 5 and vip_canAward 3, page 3 is taken, pages 4 and 5 can be taken, and page 6 shows
  // its button disabled.
  const bool reached = page_ <= hero.vip, taken = page_ <= hero.vip_canAward;
  setDisplayFrame(*get<Sprite>("vipReward_icon"), zarn::format("ui_vip_text%02d.png", page_));
  get<Label>("vipReward_content")->setString(VipModel::GetVipInterest(page_));
  const auto state = get<Label>("vipReward_get");
  state->setString(reached ? say("(已获得)") : say("(未获得)"));
  state->setColor(reached ? config_color_green1 : config_color_red1);

  setDisplayFrame(*get<Sprite>("vipReward_cangetlevel"), zarn::format("ui_vip_libao%d.png", page_));
  get<TextButton>("textbutton1")->setVisible(!taken);
  get<TextButton>("textbutton1")->setEnabled(reached && !taken);
  get<Node>("taken")->setVisible(taken);
  kVipSlot.showAll(*this, kPackSlots, VipModel::GetPrivilegeLis(page_));
  centerShown(*this, kPackSlots);
  get<Node>("pack")->setScale(VipModel::GetPrivilegeLis(page_).size() > 1 ? 1 : kLoneGiftScale);
}
