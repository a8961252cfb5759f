/*
 * Finds the activity buttons in the hero's plate, wires their taps and keeps the visible ones side
 * by side without gaps. After construction each change of visibility goes through SetBtnVis, which
 * lays out the whole row again. The online reward also has a countdown, whose end sets a flag in
 * viscosityModel; the tap handler reads it to choose between accepting the reward and opening a
 * pane.
 */
#include "modules/zhujiemian/interface/btn_container.h"

#include "modules/chongzhi/chongzhi_m.h"
#include "modules/huodong/huodong_m.h"
#include "modules/juese/juese_m.h"
#include "proxy/animationproxy.h"
#include "proxy/uimanager.h"
#include "ui/countdown.h"

static constexpr float kStep = 50;  // from one button to the next

// The order of these rows does not decide the order on the screen; the enum does. Without an
// animation a button gets no sparkle.
static constexpr struct {
  Module module;
  const char* element;
  const char* animation = nullptr;
} kModules[] = {
    {Module::activity, "huodong", "effect_ui_main_up_jiangli"},
    {Module::recharge, "chongzhi", "effect_main_activity_recharge"},
    {Module::vip, "viplibao", "effect_ui_main_up_vip"},
    {Module::firstRecharge, "shouchong", "effect_main_activity_firstRecharge"},
    {Module::fengce, "fengche"},
    {Module::online_reward, "online_reward"},
    {Module::seven_activity, "seven_activity"},
    {Module::limit_activity, "limit_activity"},
};

static void addSparkle(Node& button, const char* animation) {
  const auto sparkle = Sprite::create();
  sparkle->setPosition(button.getContentSize().width / 2, button.getContentSize().height / 2);
  button.addChild(sparkle, 1);
  AnimationProxy::Play(*sparkle, animation, {.times = AnimationProxy::forever});
}

// The row begins where the layout puts "huodong", read before any button moves. Only that button
// shows at first; refresh and the server's replies reveal the others.
ModuleRow::ModuleRow(Node& plate, void (*onTap)(ModuleRow& row, Module module))
    : countdown_(plate.get<Label>("online_time")), origin_(plate.get<Node>("huodong")->getPosition()) {
  for (const auto& row : kModules) {
    const auto button = plate.get<Button>(row.element);
    button->setVisible(row.module == Module::activity);
    uiManager->AddListener(*button, [this, onTap, module = row.module](int) { onTap(*this, module); });
    if (row.animation) addSparkle(*button, row.animation);
    buttons_[row.module] = button;
  }
  if (rechargeModel->IsOpenCharge()) {  // there is no closed test, and the button leads to the weekly event
    const auto weekly = plate.get<Button>("fengche");
    weekly->SetTextureNormal(data::cfg_skin().find("btnhuodongweek")->button_normal_bg);
  }
}

void ModuleRow::refresh() {
  const bool charge = rechargeModel->IsOpenCharge();
  SetBtnVis(Module::vip, roleModel->GetCurrentRole().vip != 0);
  SetBtnVis(Module::firstRecharge, charge && rechargeModel->IsOpenGift());
  SetBtnVis(Module::fengce, rechargeModel->IsOpenFengCe() || !charge);
}

// Throws for a module that has no row in kModules.
void ModuleRow::SetBtnVis(Module module, bool show) {
  buttons_.at(module)->setVisible(show);
  RefreshPos();
}

void ModuleRow::RefreshPos() {
  Point place = origin_;
  // The map runs in the order of the enum. With activity, vip and limit_activity visible, they
  // stand 0, 50 and 100 to the right of the origin.
  for (const auto& [module, button] : buttons_) {
    if (!button->isVisible()) continue;
    button->setPosition(place);
    place.x += kStep;
  }
}

void ModuleRow::showTimedEvents(bool open) {
  for (const Module module : {Module::seven_activity, Module::limit_activity}) SetBtnVis(module, open);
}

void ModuleRow::showOnlineReward(std::optional<int> remain) {
  // Cleared first, so that a call without a time leaves nothing to accept behind the hidden
  // button.
  viscosityModel->set_online_reward_status(false);
  SetBtnVis(Module::online_reward, remain.has_value());
  if (remain) countDownOnlineReward(*remain);
}

void ModuleRow::countDownOnlineReward(int seconds) {
  // An earlier countdown must end here, or it would run on beside the new one and set the flag at
  // the wrong time.
  countdown_->stopAllActions();
  countdown_->setVisible(false);
  // With 0 seconds the reward can be accepted at once; with 90 the flag stays false until the
  // countdown calls back.
  viscosityModel->set_online_reward_status(seconds <= 0);
  countDownText(*countdown_.lock(), seconds, "%s", [] { viscosityModel->set_online_reward_status(true); });
}
