// The actions that change a node little by little.
#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "engine/node.h"

namespace action {
namespace {

// Share 0 gives exactly `from`; shares outside 0 to 1 aren't clamped but carry on past the ends.
float mix(float from, float to, float share) { return from + (to - from) * share; }
Point mix(Point from, Point to, float share) { return from + (to - from) * share; }
// The sum is done in floats because the way from a high value to a low one is negative, which a
// byte can't hold. The result is rounded, not cut: halfway from 0 to 255 is 127.5, which becomes
// 128. The share has to stay within 0 to 1 for the result to fit a byte.
std::uint8_t mix(std::uint8_t from, std::uint8_t to, float share) {
  return static_cast<std::uint8_t>(std::lround(mix(static_cast<float>(from), static_cast<float>(to), share)));
}

// A quarter of a sine wave starts fast and comes to rest at the end: half of the time already
// covers about 0.71 of the way. Any other Ease is linear.
float eased(float share, Ease ease) {
  return ease == Ease::out ? std::sin(share * std::numbers::pi_v<float> / 2) : share;
}

}  // namespace

Action moveTo(double seconds, Point place, Ease ease) {
  // The start isn't known when the action is made. The outer function therefore reads it from the
  // node it is given and returns the function that places the node for each share. Most actions
  // below have this shape.
  return over(seconds, [=](Node& node) {
    return [=, from = node.getPosition()](Node& n, float share) {
      n.setPosition(mix(from, place, eased(share, ease)));
    };
  });
}

Action moveBy(double seconds, Point way, Ease ease) {
  return over(seconds, [=](Node& node) {
    // `from` and `last` change from step to step, so this function is mutable and each run needs
    // its own pair.
    return [=, from = node.getPosition(), last = node.getPosition()](Node& n, float share) mutable {
      // With a way of 100, share 0.5 puts the node at 50. If something else then pushes it to 60,
      // `from` grows by 10 and the move ends at 110. Thus two moves by a distance can run on one
      // node at once, whereas `moveTo` overwrites what others do.
      from = from + (n.getPosition() - last);  // whatever else moves the node adds to it
      last = from + way * eased(share, ease);
      n.setPosition(last);
    };
  });
}

Action bezierTo(double seconds, Point control1, Point control2, Point end) {
  return over(seconds, [=](Node& node) {
    return [=, from = node.getPosition()](Node& n, float t) {
      // The four weights add up to 1 for every t. At 0 only `from` counts and at 1 only `end`; the
      // control points, which are places and not offsets from the start, merely bend the path.
      const float u = 1 - t;
      n.setPosition(from * (u * u * u) + control1 * (3 * u * u * t) + control2 * (3 * u * t * t) +
                    end * (t * t * t));
    };
  });
}

Action splineTo(double seconds, std::vector<Point> places) {
  // Without places the action still takes its time, so what follows in a sequence isn't early.
  // Below, `way.size() - 1` would wrap around for an empty list.
  if (places.empty()) return wait(seconds);
  return over(seconds, [way = std::move(places)](Node&) {
    return [way](Node& n, float share) {
      // The first and last places stand in for neighbours they don't have. This also covers share
      // 1, where i is already the last index.
      const auto at = [&way](int i) { return way[std::clamp(i, 0, static_cast<int>(way.size()) - 1)]; };
      // Each stretch between two places takes the same time, however long it is. With 5 places,
      // share 0.6 gives 2.4: 0.4 of the way from the third place to the fourth.
      const float place = share * static_cast<float>(way.size() - 1);
      const int i = static_cast<int>(place);
      const float t = place - static_cast<float>(i);
      const Point a = at(i - 1), b = at(i), c = at(i + 1), d = at(i + 2);
      // A Catmull-Rom curve: it is at b for t = 0 and at c for t = 1, so it passes through every
      // place, while a and d only set its direction there. The node's own position isn't used, so
      // it jumps to the first place at share 0.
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
      // The factors apply to the scale at the start: a factor of 2 takes a node from 1.5 to 3.
      n.setScale(mix(fromX, fromX * x, share), mix(fromY, fromY * y, share));
    };
  });
}

Action scaleBy(double seconds, float scale) { return scaleBy(seconds, scale, scale); }

Action rotateTo(double seconds, float degrees) {
  return over(seconds, [=](Node& node) {
    const float from = node.getRotation();
    // The remainder lies between -180 and 180. From 350 to 10 degrees it is 20, not -340.
    const float way = std::remainder(degrees - from, 360.0F);  // the short way round
    // On the way the angle may leave the usual range, here up to 370. The last step sets `degrees`
    // itself, so that such angles don't pile up over several turns.
    return [=](Node& n, float share) { n.setRotation(share < 1 ? from + way * share : degrees); };
  });
}

Action rotateBy(double seconds, float degrees) {
  return over(seconds, [=](Node& node) {
    // The sum isn't brought back into one circle, so 720 makes two full turns.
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
    // This starts at 0 whatever the opacity was before, while `fadeOut` starts from the present
    // one.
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
      // Each blink hides the node for its first half and shows it for the second. With 2 blinks,
      // share 0.3 gives 0.6, visible, and share 0.6 gives 1.2, hidden. The step at share 1
      // restores the visibility found at the start, so a hidden node ends hidden.
      n.setVisible(share < 1 ? part - std::floor(part) >= 0.5F : before);
    };
  });
}

}  // namespace action
