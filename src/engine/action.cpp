#include "engine/action.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "engine/director.h"
#include "engine/entry.h"
#include "engine/node.h"

namespace action {
namespace {

using Run = Action::Run;
constexpr double kHair = 1e-7;  // see Timers

// Runs one after the other, handing on the time that is left.
struct Steps : Run {
  explicit Steps(std::vector<Action> s) : steps(std::move(s)) {}

  double step(Node& node, double seconds, const bool& stopped) override {
    for (; next < steps.size(); ++next, run.reset()) {
      if (!run) run = steps[next].start();
      seconds = run->step(node, seconds, stopped);
      if (seconds == busy || stopped) return busy;
    }
    return seconds;
  }

  std::vector<Action> steps;
  std::unique_ptr<Run> run;
  std::size_t next = 0;
};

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
      left = std::min(left, rest);
    }
    const bool all = std::none_of(runs.begin(), runs.end(), [](const auto& run) { return run != nullptr; });
    return all ? left : busy;
  }

  std::vector<std::unique_ptr<Run>> runs;
};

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
    if (!apply) apply = begin(node);
    passed += seconds;
    if (passed + kHair < length) {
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

float mix(float from, float to, float share) { return from + (to - from) * share; }
Point mix(Point from, Point to, float share) { return from + (to - from) * share; }
std::uint8_t mix(std::uint8_t from, std::uint8_t to, float share) {
  return static_cast<std::uint8_t>(std::lround(mix(static_cast<float>(from), static_cast<float>(to), share)));
}

float eased(float share, Ease ease) {
  return ease == Ease::out ? std::sin(share * std::numbers::pi_v<float> / 2) : share;
}

}  // namespace

Action over(double seconds, std::function<Apply(Node&)> begin) {
  return Action([seconds, begin = std::move(begin)] { return std::make_unique<Over>(seconds, begin); });
}

Action wait(double seconds) {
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

Action repeat(Action pass, int times) {
  return Action(
      [pass = std::move(pass), times] { return std::make_unique<Passes>(pass, std::max(0, times)); });
}

Action forever(Action pass) {
  return Action([pass = std::move(pass)] { return std::make_unique<Passes>(pass, Passes::endless); });
}

Action moveTo(double seconds, Point place, Ease ease) {
  return over(seconds, [=](Node& node) {
    return [=, from = node.getPosition()](Node& n, float share) {
      n.setPosition(mix(from, place, eased(share, ease)));
    };
  });
}

Action moveBy(double seconds, Point way, Ease ease) {
  return over(seconds, [=](Node& node) {
    return [=, from = node.getPosition(), last = node.getPosition()](Node& n, float share) mutable {
      from = from + (n.getPosition() - last);  // whatever else moves the node adds to it
      last = from + way * eased(share, ease);
      n.setPosition(last);
    };
  });
}

Action bezierTo(double seconds, Point control1, Point control2, Point end) {
  return over(seconds, [=](Node& node) {
    return [=, from = node.getPosition()](Node& n, float t) {
      const float u = 1 - t;
      n.setPosition(from * (u * u * u) + control1 * (3 * u * u * t) + control2 * (3 * u * t * t) +
                    end * (t * t * t));
    };
  });
}

Action splineTo(double seconds, std::vector<Point> places) {
  if (places.empty()) return wait(seconds);
  return over(seconds, [way = std::move(places)](Node&) {
    return [way](Node& n, float share) {
      const auto at = [&way](int i) { return way[std::clamp(i, 0, static_cast<int>(way.size()) - 1)]; };
      const float place = share * static_cast<float>(way.size() - 1);
      const int i = static_cast<int>(place);
      const float t = place - static_cast<float>(i);
      const Point a = at(i - 1), b = at(i), c = at(i + 1), d = at(i + 2);
      n.setPosition((b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) +
                     (b * 3 - a - c * 3 + d) * (t * t * t)) *
                    0.5F);
    };
  });
}

Action scaleTo(double seconds, float x, float y) {
  return over(seconds, [=](Node& node) {
    return [=, fromX = node.getScaleX(), fromY = node.getScaleY()](Node& n, float share) {
      n.setScale(mix(fromX, x, share), mix(fromY, y, share));
    };
  });
}

Action scaleTo(double seconds, float scale) { return scaleTo(seconds, scale, scale); }

Action scaleBy(double seconds, float x, float y) {
  return over(seconds, [=](Node& node) {
    return [=, fromX = node.getScaleX(), fromY = node.getScaleY()](Node& n, float share) {
      n.setScale(mix(fromX, fromX * x, share), mix(fromY, fromY * y, share));
    };
  });
}

Action scaleBy(double seconds, float scale) { return scaleBy(seconds, scale, scale); }

Action rotateTo(double seconds, float degrees) {
  return over(seconds, [=](Node& node) {
    const float from = node.getRotation();
    const float way = std::remainder(degrees - from, 360.0F);  // the short way round
    return [=](Node& n, float share) { n.setRotation(share < 1 ? from + way * share : degrees); };
  });
}

Action rotateBy(double seconds, float degrees) {
  return over(seconds, [=](Node& node) {
    return [=, from = node.getRotation()](Node& n, float share) { n.setRotation(from + degrees * share); };
  });
}

Action turn(double seconds, float from, float by) {
  return over(seconds, [=](Node&) { return [=](Node& n, float share) { n.setTurn(from + by * share); }; });
}

Action fadeTo(double seconds, int opacity) {
  return over(seconds, [=](Node& node) {
    return [from = static_cast<std::uint8_t>(node.getOpacity()), to = static_cast<std::uint8_t>(opacity)](
               Node& n, float share) { n.setOpacity(mix(from, to, share)); };
  });
}

Action fadeIn(double seconds) {
  return over(seconds, [](Node&) {
    return [](Node& n, float share) { n.setOpacity(mix(std::uint8_t{0}, 255, share)); };
  });
}

Action fadeOut(double seconds) { return fadeTo(seconds, 0); }

Action tintTo(double seconds, Color color) {
  return over(seconds, [=](Node& node) {
    return [from = node.getColor(), color](Node& n, float share) {
      n.setColor({mix(from.r, color.r, share), mix(from.g, color.g, share), mix(from.b, color.b, share)});
    };
  });
}

Action blink(double seconds, int times) {
  return over(seconds, [=](Node& node) {
    return [times, before = node.isVisible()](Node& n, float share) {
      const float part = share * static_cast<float>(times);
      n.setVisible(share < 1 ? part - std::floor(part) >= 0.5F : before);
    };
  });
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
