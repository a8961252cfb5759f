/*
 * Counts down to the start of a maintenance, then covers the game with a window and cuts the
 * connection. DoNotice fixes the start as a time of gameClock, and a repeating timer runs tick,
 * which works out the remaining seconds afresh and shows the bar or the window on the current
 * scene. Both are looked up by tag, not held by pointer, so a change of scene needs no
 * bookkeeping.
 */
#include "modules/zhujiemian/shared/guanfu_notice.h"

#include "config/zorder.h"
#include "engine/clock.h"
#include "engine/touch.h"
#include "modules/zhanghao/zhanghao_m.h"
#include "native/connection.h"
#include "proxy/sceneproxy.h"
#include "proxy/uimanager.h"
#include "ui/scrolltext.h"
#include "util/timetext.h"

static constexpr int kBar = 987584632, kWindow = 987584633;  // tags on the running scene

// A text that does not fit the label's box scrolls in it.
static void showTips(Label& label, const std::string& tips) {
  TextStyle style = label.getStyle();
  style.box.height = 0;
  // Measures the wrapped text on a throwaway label of the same style whose height is left free.
  const float height = Label::create(tips, style)->getContentSize().height;
  if (height <= label.getContentSize().height) return label.setString(tips);
  const auto text = ScrollText::replace(label, style);
  text->setName("gundong");
  text->setString(tips);
}

void GuanfuNotice::DoNotice(int seconds, const std::string& tips) {
  if (begun_) return;
  begin_ = gameClock->milliseconds() + std::int64_t{1000} * seconds;
  tips_ = tips.size() > 1 ? tips : "";
  // A further notice before the start only moves begin_ and tips_; the running timer is kept, so
  // the countdown never ticks twice.
  if (!timer_)
    timer_ = timers->every(
        1, [this](double) { tick(); }, Timers::Runs::always);
  tick();
}

// Either of them is shown again when it has gone with its scene.
void GuanfuNotice::tick() {
  // The handle becomes 0 so that a later DoNotice sets a new timer. After the start this test is
  // skipped, because showWindow itself sets IsInLogin and would otherwise stop the timer that
  // restores the window.
  if (!begun_ && accountModel->GetIsInLogin()) return timers->cancel(std::exchange(timer_, 0));
  // Rounds up: 1 ms left gives 1000 / 1000 = 1, and 0 ms gives 999 / 1000 = 0, so the window does
  // not open early.
  const auto remaining = static_cast<int>((begin_ - gameClock->milliseconds() + 999) / 1000);
  begun_ = begun_ || remaining <= 0;
  if (begun_) {
    showWindow();
  } else {
    showBar(remaining);
  }
}

void GuanfuNotice::showBar(int remaining) {
  const auto scene = sceneProxy->GetCurrentScene();
  auto bar = scene->getChildByTag(kBar);
  if (!bar) {
    bar = uiManager->CreatePane("zhujiemian", "guanfu_tishi");
    align(*bar, UI_ALIGNMENT_TOPMID);
    scene->addChild(bar, ZORDER_ANNOUNCE + 1, kBar);
  }
  bar->get<Label>("text01")->setString(say("服务器%s后维护，请玩家做好准备", TimeToStr3(remaining)));
}

void GuanfuNotice::showWindow() {
  const auto scene = sceneProxy->GetCurrentScene();
  if (const auto bar = scene->getChildByTag(kBar)) bar->removeFromParent();
  if (scene->getChildByTag(kWindow)) return;
  const auto window = uiManager->CreatePane<LiteFrame>("zhujiemian", "guanfu_tips");
  if (!tips_.empty()) showTips(*window->get<Label>("subpane1.tishi"), tips_);
  window->get<Button>("tuichu")->AddListener([] { director->end(); });
  window->SetClose(false);
  window->SetCloseSwitech(false);
  align(*window);
  window->setTag(kWindow);
  addWindow(window, ZORDER_ANNOUNCE + 1);
  accountModel->SetIsInLogin(true);  // so that no dialog offers a new login
  connection->disconnect();
}
