#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/geometry.h"

class Node;

// What a node does over time. An action is a description: running it starts a fresh copy, so one description
// serves many nodes and many runs. It ends with its node, or when it is stopped, without its remaining calls;
// so removeSelf() comes last.
//
//   using namespace action;
//   node->runAction(sequence({moveBy(0.2, {0, 30}), wait(1), fadeOut(0.5), call(close), removeSelf()}));
class Action {
 public:
  // One run of the description on one node.
  struct Run {
    static constexpr double busy = -1;

    virtual ~Run() = default;
    // Lets `seconds` pass. Answers what was left of them at the end of the run, or `busy` while it goes on.
    // Any call on the way may raise `stopped`.
    virtual double step(Node& node, double seconds, const bool& stopped) = 0;
  };
  using Start = std::function<std::unique_ptr<Run>()>;

  explicit Action(Start start) : start_(std::move(start)) {}

  std::unique_ptr<Run> start() const { return start_(); }

 private:
  Start start_;
};

namespace action {

Action wait(double seconds);  // however short, it lasts into the next frame
Action call(std::function<void()> function);
Action once(std::function<void(Node& node)> function);  // gets the node that runs it

Action sequence(std::vector<Action> steps);
Action together(std::vector<Action> parts);
Action repeat(Action pass, int times);
Action forever(Action pass);  // a pass that takes no time costs one frame

// `apply` gets the share of the time that has passed, from 0 to exactly 1. `begin` makes it again for every
// run.
using Apply = std::function<void(Node& node, float share)>;
Action over(double seconds, std::function<Apply(Node& node)> begin);

enum class Ease { none, out };  // out: quick first, then slower
Action moveTo(double seconds, Point place, Ease ease = Ease::none);
Action moveBy(double seconds, Point way, Ease ease = Ease::none);
Action bezierTo(double seconds, Point control1, Point control2, Point end);
Action splineTo(double seconds, std::vector<Point> places);  // smooth, from the first through all of them

Action scaleTo(double seconds, float x, float y);
Action scaleTo(double seconds, float scale);
Action scaleBy(double seconds, float x, float y);
Action scaleBy(double seconds, float scale);
Action rotateTo(double seconds, float degrees);
Action rotateBy(double seconds, float degrees);
Action turn(double seconds, float from, float by);  // about the node's upright axis, in degrees

Action fadeTo(double seconds, int opacity);
Action fadeIn(double seconds);
Action fadeOut(double seconds);
Action tintTo(double seconds, Color color);
Action blink(double seconds, int times);

Action place(Point place);
Action show();
Action hide();
Action removeSelf();

}  // namespace action
