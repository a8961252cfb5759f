#include "proxy/numberactionproxy.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/director.h"

struct NumberActionProxy::Running {
  Roll roll;
  double start, stop;
  double passed = 0;

  double share() const { return std::min(1.0, passed / (roll.timer + 0.01)); }
  double change() const { return (stop - start) * share(); }
  double shown() const { return std::floor(start + change()); }
  void show() const {
    roll.font->setString(roll.strings ? roll.strings(change())
                                      : std::to_string(static_cast<std::int64_t>(shown())));
  }
};

void NumberActionProxy::RollByTime(const Roll& roll) {
  const auto same =
      std::ranges::find_if(running_, [&](const auto& running) { return running->roll.font == roll.font; });
  const bool goesOn = same != running_.end();
  const double start = goesOn ? (*same)->shown() : roll.start.value_or(0);
  const Running next{roll, start, roll.stop.value_or(start)};
  if (goesOn) {
    **same = next;
  } else {
    running_.push_back(std::make_shared<Running>(next));
  }
  if (!timer_) timer_ = timers->everyFrame([this](double) { tick(); });
}

void NumberActionProxy::RollByStep(Roll roll) {
  const double start = roll.start.value_or(0);
  roll.timer = std::fabs(roll.stop.value_or(start) - start) / roll.timer;
  RollByTime(roll);
}

void NumberActionProxy::tick() {
  for (const auto& running : std::vector(running_)) {
    running->passed += Director::frameTime;
    running->show();
    if (running->share() < 1) continue;
    const auto callback = running->roll.callback;
    std::erase(running_, running);
    if (callback) callback();
  }
  if (running_.empty()) timers->cancel(std::exchange(timer_, 0));
}
