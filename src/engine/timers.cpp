/*
 * Adds up the time of each frame for a list of timers and calls those that are due. Every kind of
 * timer goes through add() into the same list, in the order of asking. step() walks a copy of that
 * list, and cancel() both marks a timer and removes it, so calls may change the list while it is
 * being walked.
 */
#include "engine/timers.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/director.h"
#include "engine/entry.h"
#include "engine/log.h"

// How far a timer is into its next period when it comes.
static double leftOver(double passed, double period) {
  constexpr double tolerance = Director::timeTolerance;
  // For a period of 1, 2.3 leaves 0.3. A sum just short of the period counts as full and leaves 0;
  // its plain remainder would make the timer due again almost at once.
  return std::fmax(0, std::fmod(passed + tolerance, period) - tolerance);
}

Timers::Handle Timers::everyFrame(Call call, Place place) {
  // A period of 0 is due at every step.
  return add({.period = 0, .call = std::move(call), .place = place});
}

Timers::Handle Timers::every(double seconds, Call call, Runs runs, Place place) {
  return add({.period = seconds, .call = std::move(call), .runs = runs, .place = place});
}

Timers::Handle Timers::once(double seconds, std::function<void()> call, Runs runs) {
  return add({.period = seconds,
              .call = [call = std::move(call)](double) { call(); },
              .runs = runs,
              .repeats = false});
}

Timers::Handle Timers::add(Timer timer) {
  // Handles count up from 1, so one that has ended finds no later timer.
  timer.handle = ++last_;
  timers_.push_back(std::make_shared<Timer>(std::move(timer)));
  return last_;
}

void Timers::cancel(Handle handle) {
  const auto timer =
      std::find_if(timers_.begin(), timers_.end(), [&](const auto& t) { return t->handle == handle; });
  if (timer == timers_.end()) return;
  (*timer)->cancelled = true;
  // A copy held by step() may still contain it; there the mark stops the call.
  timers_.erase(timer);
}

void Timers::showAll() const {
  for (const auto& timer : timers_) {
    // Those that run once carry no place and end by themselves.
    if (!timer->repeats) continue;
    const std::string number = std::to_string(timer->handle), line = std::to_string(timer->place.line());
    logLine("timer " + number + " of " + timer->place.function_name() + ", line " + line);
  }
}

void Timers::step(double seconds, bool paused) {
  // The copy also keeps a timer alive that cancels itself during its call. New ones wait for the
  // next step.
  const auto now = timers_;  // calls may add and cancel
  for (const auto& timer : now) {
    if (timer->cancelled || (paused && timer->runs == Runs::inPlay)) continue;
    timer->passed += seconds;
    if (timer->passed + Director::timeTolerance < timer->period) continue;
    const double passed = timer->passed;
    // Periods missed in a long frame merge into one call, which gets the whole time passed.
    timer->passed = timer->period > 0 ? leftOver(passed, timer->period) : 0;
    // Before the call, so its handle has already ended when the call runs.
    if (!timer->repeats) cancel(timer->handle);
    enter("timer", [&] { timer->call(passed); });
  }
}
