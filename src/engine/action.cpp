// How actions run: one after the other, together, again and again.
#include "engine/action.h"

#include <algorithm>
#include <utility>

#include "engine/director.h"
#include "engine/entry.h"
#include "engine/node.h"

namespace action {
namespace {

using Run = Action::Run;

// Runs one after the other, handing on the time that is left.
struct Steps : Run {
  explicit Steps(std::vector<Action> s) : steps(std::move(s)) {}

  // One frame can pass through several steps, each getting what the one before left: if 0.12
  // seconds reach a step with 0.1 to go, the next gets 0.02. Even with 0 left the next step
  // starts, so calls run in the same frame.
  double step(Node& node, double seconds, const bool& stopped) override {
    for (; next < steps.size(); ++next, run.reset()) {
      if (!run) run = steps[next].start();
      seconds = run->step(node, seconds, stopped);
      // A call in the step may have raised `stopped`; then no further step may start.
      if (seconds == busy || stopped) return busy;
    }
    return seconds;
  }

  std::vector<Action> steps;
  std::unique_ptr<Run> run;
  std::size_t next = 0;
};

// Runs its parts side by side, each with the whole time of the frame, and ends when the last of
// them has ended.
struct Parts : Run {
  explicit Parts(const std::vector<Action>& parts) {
    for (const auto& part : parts) runs.push_back(part.start());
  }

  double step(Node& node, double seconds, const bool& stopped) override {
    double left = seconds;
    for (auto& run : runs) {
      if (!run) continue;
      const double rest = run->step(node, seconds, stopped);
      if (stopped) return busy;
      if (rest == busy) continue;
      run.reset();
      // The part that ends last leaves the least: rests of 0.07 and 0.02 give 0.02. Parts that
      // ended in earlier frames are null and no longer count.
      left = std::min(left, rest);
    }
    const bool all = std::none_of(runs.begin(), runs.end(), [](const auto& run) { return run != nullptr; });
    return all ? left : busy;
  }

  std::vector<std::unique_ptr<Run>> runs;
};

// Starts the pass afresh each time, with as many passes in one frame as the time allows. With
// `left` at 0 the time is handed straight back.
struct Passes : Run {
  static constexpr int endless = -1;

  Passes(Action p, int t) : pass(std::move(p)), left(t) {}

  double step(Node& node, double seconds, const bool& stopped) override {
    while (left != 0) {
      if (!run) run = pass.start();
      const double before = seconds;
      seconds = run->step(node, seconds, stopped);
      if (seconds == busy || stopped) {
        worked = true;
        return busy;
      }
      run.reset();
      const bool idle = !std::exchange(worked, false) && seconds == before;
      if (left > 0) --left;
      // An endless row of passes that use no time would never leave this loop, so it gives up the
      // rest of the frame. Counted passes go on: three calls run in one frame.
      if (left == endless && idle) return busy;
    }
    return seconds;
  }

  Action pass;
  int left;
  std::unique_ptr<Run> run;
  bool worked = false;  // the present pass has lasted longer than this frame
};

struct Over : Run {
  Over(double s, std::function<Apply(Node&)> b) : length(s), begin(std::move(b)) {}

  double step(Node& node, double seconds, const bool&) override {
    // Start values are taken at the first step, not when the action is made, so in a sequence they
    // include what earlier steps did.
    if (!apply) apply = begin(node);
    passed += seconds;
    // The tolerance lets frame times that add up to just under the length count as complete. The
    // rest is then kept from going below 0.
    if (passed + Director::timeTolerance < length) {
      apply(node, static_cast<float>(passed / length));
      return busy;
    }
    apply(node, 1);
    return std::max(0.0, passed - length);
  }

  double length, passed = 0;
  std::function<Apply(Node&)> begin;
  Apply apply;
};

// Ends in the frame after the one in which it began.
struct Moment : Run {
  double step(Node&, double seconds, const bool&) override {
    return std::exchange(begun, true) ? seconds : busy;
  }

  bool begun = false;
};

// An error in it costs this one call.
struct Once : Run {
  explicit Once(std::function<void(Node&)> f) : function(std::move(f)) {}

  double step(Node& node, double seconds, const bool&) override {
    enter("action", [&] { function(node); });
    return seconds;
  }

  std::function<void(Node&)> function;
};

}  // namespace

Action over(double seconds, std::function<Apply(Node&)> begin) {
  return Action([seconds, begin = std::move(begin)] { return std::make_unique<Over>(seconds, begin); });
}

Action wait(double seconds) {
  // A wait shorter than a frame could begin and end within one step, so it becomes a Moment. A
  // wait of 0 goes to over() and ends at its first step.
  if (seconds > 0 && seconds < Director::frameTime) return Action([] { return std::make_unique<Moment>(); });
  return over(seconds, [](Node&) { return [](Node&, float) {}; });
}

Action once(std::function<void(Node&)> function) {
  return Action([function = std::move(function)] { return std::make_unique<Once>(function); });
}

Action call(std::function<void()> function) {
  return once([function = std::move(function)](Node&) { function(); });
}

Action sequence(std::vector<Action> steps) {
  return Action([steps = std::move(steps)] { return std::make_unique<Steps>(steps); });
}

Action together(std::vector<Action> parts) {
  return Action([parts = std::move(parts)] { return std::make_unique<Parts>(parts); });
}

// A negative count becomes 0, since -1 would mean endless.
Action repeat(Action pass, int times) {
  return Action(
      [pass = std::move(pass), times] { return std::make_unique<Passes>(pass, std::max(0, times)); });
}

Action forever(Action pass) {
  return Action([pass = std::move(pass)] { return std::make_unique<Passes>(pass, Passes::endless); });
}

Action place(Point place) {
  return once([place](Node& node) { node.setPosition(place); });
}

Action show() {
  return once([](Node& node) { node.setVisible(true); });
}

Action hide() {
  return once([](Node& node) { node.setVisible(false); });
}

Action removeSelf() {
  return once([](Node& node) { node.removeFromParent(); });
}

}  // namespace action
