/*
 * Shows how many random copies are left or how long to wait, and decides what a tap does. The last
 * reply is kept in `answer_`, and `tick` lowers its remaining time locally, so the text and the
 * tap go by the same value. Until a first reply arrives there is nothing to show, and a tap asks
 * again.
 */
#include "modules/shijieditu/interface/randomcopybutton.h"

#include <algorithm>

#include "config/color.h"
#include "config/rules.h"
#include "config/status.h"
#include "modules/fuben/fuben_s.h"
#include "proxy/uimanager.h"
#include "util/timetext.h"

RandomCopyButton::RandomCopyButton(std::function<void()> enter)
    : BaseCustomPane("shijieditu", "ditu_tansuo"), enter_(std::move(enter)) {
  get<Label>("cishu")->setString("");
  get<Button>("tansuo")->AddListener([this] { tap(); });
  copyService->QueryRandomCopy();
  copyService->rpc_call<pb::copy::OnQueryRandomCopy>(whileAlive(this, [this](const auto* reply, Outcome) {
    if (reply) take(*reply);
  }));
  runAction(action::forever(action::call([this] { tick(); })));
}

void RandomCopyButton::ask() {
  copyService->QueryRandomCopy();
  copyService->mark_call<pb::copy::OnQueryRandomCopy>(whileAlive(this, [this](const auto* reply, Outcome) {
    if (reply) take(*reply);
  }));
}

void RandomCopyButton::take(const pb::copy::OnQueryRandomCopy& reply) {
  // A refusal is kept too, because `tap` reads its code to explain the grey button.
  answer_ = reply;
  setGray(reply.retcode() != status::SUCCESS);
  if (reply.retcode() != status::SUCCESS) return;
  get<Node>("cishudi")->setVisible(true);
  show();
}

void RandomCopyButton::tick() {
  const int seconds = passed_.take();
  if (seconds == 0 || !answer_ || answer_->remain_time() <= 0) return;
  // With 3 seconds left and 5 passed this stops at 0, and `show` changes from the wait to the
  // count.
  answer_->set_remain_time(std::max(0, answer_->remain_time() - seconds));
  show();
}

void RandomCopyButton::show() {
  const int wait = answer_->remain_time();
  const auto count = get<Label>("cishu");
  // With 5 allowed, 2 used and no wait this reads "3/5".
  count->setString(wait > 0 ? TimeToStr3(wait) : zarn::format("%d/%d", left(), answer_->max_times()));
  count->setColor(wait > 0 ? config_color_red_research : config_color_orange_research);
}

void RandomCopyButton::tap() {
  if (!answer_) return ask();
  if (answer_->retcode() != status::SUCCESS)
    return uiManager->CreateAlert({say("角色等级%d级解锁", kExploreLevel)});
  // The wait is tested before the count, so during a wait the player hears of that even with none
  // left.
  if (answer_->remain_time() > 0) return uiManager->CreateAlert({say("冷却中")});
  if (left() <= 0) return uiManager->CreateAlert({say("当天次数已用完")});
  enter_();
}
