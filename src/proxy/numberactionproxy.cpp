/*
 * Moves numbers on labels from one value to another, frame by frame. Both public methods turn
 * their request into a Running entry with a duration in seconds; a single timer advances all
 * entries and exists only while there are any.
 */
#include "proxy/numberactionproxy.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/director.h"

struct NumberActionProxy::Running {
  Running(const Roll& wanted, double from)
      : roll(wanted), label(wanted.font.lock()), start(from), stop(wanted.stop.value_or(from)) {}

  // The share of the way covered, from 0 to 1. The added 0.01 avoids a division by zero when the
  // duration is 0.
  double share() const { return std::min(1.0, passed / (roll.timer + 0.01)); }
  double change() const { return (stop - start) * share(); }
  // Rounded down: halfway from 10 to 15 it shows 12.
  double shown() const { return std::floor(start + change()); }
  void show() const {
    label->setString(roll.strings ? roll.strings(change())
                                  : std::to_string(static_cast<std::int64_t>(shown())));
  }

  Roll roll;
  std::shared_ptr<Label> label;
  double start, stop;
  double passed = 0;
};

void NumberActionProxy::RollByTime(const Roll& roll) {
  bool goesOn = false;
  for (const auto& running : running_) {
    if (running->label != roll.font.lock()) continue;
    *running = {roll, running->shown()};
    // The entry was overwritten in its place: time starts again at 0, and the callback of the
    // earlier roll is dropped.
    goesOn = true;
  }
  if (!goesOn) add({roll, roll.start.value_or(0)});
}

void NumberActionProxy::RollByStep(Roll roll) {
  const double start = roll.start.value_or(0);
  // Turns the speed into a duration: from 0 to 300 at 100 a second takes 3 seconds. Without `stop`
  // the distance is 0.
  roll.timer = std::fabs(roll.stop.value_or(start) - start) / roll.timer;
  add({roll, start});
}

void NumberActionProxy::add(Running roll) {
  if (!roll.label) return;
  running_.push_back(std::make_shared<Running>(std::move(roll)));
  if (!timer_) timer_ = timers->everyFrame([this](double) { tick(); });
}

void NumberActionProxy::tick() {
  // Goes through a copy, because finished entries are erased and callbacks may add new ones
  // meanwhile.
  for (const auto& running : std::vector(running_)) {
    running->passed += Director::frameTime;
    running->show();
    if (running->share() < 1) continue;
    // The entry is removed before its callback runs, so that a roll begun there on the same label
    // is a new one and doesn't overwrite the finished one.
    const auto callback = running->roll.callback;
    std::erase(running_, running);
    if (callback) callback();
  }
  if (running_.empty()) timers->cancel(std::exchange(timer_, 0));
}
