/*
 * Counts a time limit down in half-second steps and runs the end callback at zero; stopping drops
 * only the repeated action, so the time left is kept for resuming.
 */
#include "modules/zhandou/interface/countdown.h"

#include <cmath>

#include "enginewrap/display.h"
#include "ui/timeshow.h"

namespace {

constexpr double kTick = 0.5;  // seconds
constexpr int kRedFrom = 30;
constexpr float kBelowTop = 88;

}  // namespace

Countdown::Countdown() : BaseCustomPane("zhandou", "fight_shijian") {
  setPosition((display::width() - getContentSize().width) / 2, display::height() - kBelowTop);
  setVisible(false);
}

void Countdown::start(double seconds, std::function<void()> onEnd) {
  onEnd_ = std::move(onEnd);
  setVisible(true);
  SetRemainTime(seconds);
  resume();
}

void Countdown::resume() {
  // Drops the running action first, since two at once would count twice as fast.
  stop();
  if (remaining_ > 0)
    runAction(action::forever(action::sequence({action::wait(kTick), action::call([this] { tick(); })})));
}

void Countdown::tick() {
  SetRemainTime(remaining_.value_or(0) - kTick);
  if (!hasRunOut()) return;
  stop();
  onEnd_();
}

void Countdown::SetRemainTime(double seconds) {
  remaining_ = seconds;
  // Rounds up, so 29.5 still shows 30, and 0 shows only when the time is out.
  const int whole = static_cast<int>(std::ceil(seconds));
  const auto red = get<TimeShow>("timer1"), normal = get<TimeShow>("timer2");
  red->setVisible(whole <= kRedFrom);
  normal->setVisible(whole > kRedFrom);
  (whole <= kRedFrom ? red : normal)->SetNum(whole);
}
