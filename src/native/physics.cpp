/*
 * Moves bodies through a world made of lines. A node's position is the middle of its feet, and y
 * grows upwards. In each step a body gets its speed from gravity, pushes and slides; its way is
 * then cut short at walls and at the border, and last its height is set by a floor or, failing
 * that, a ceiling. Steep lines act as walls, the others as floors and ceilings, and the body's
 * mask decides which of them count.
 */
#include "native/physics.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/renderer.h"
#include "native/figures.h"

namespace {

constexpr float kHalfWidth = 15, kHeight = 80;  // of every figure's body
constexpr float kHalfFigure = 40;               // in the picture's size: this much stays visible at a border
constexpr float kStep = 14;  // a ledge this high is walked over, and walked down without a fall
constexpr float kFastestFall = 2000;
constexpr float kGrip = 2;  // friction: the braking force, in multiples of the weight

}  // namespace

// Reads text such as "{10, 20}, {30, 40}" into two points. It ends at the first number that can't
// be read, which is also how it notices the end of the text, and keeps the points before it.
std::vector<Point> readOutline(std::string_view text) {
  std::vector<Point> points;
  const char *at = text.data(), *end = at + text.size();
  const auto skipTo = [&](char sign) {
    at = std::find(at, end, sign);
    if (at != end) ++at;
    while (at != end && *at == ' ') ++at;
  };
  while (true) {
    Point p;
    skipTo('{');
    const auto x = std::from_chars(at, end, p.x);
    if (x.ec != std::errc{}) return points;
    at = x.ptr;
    skipTo(',');
    const auto y = std::from_chars(at, end, p.y);
    if (y.ec != std::errc{}) return points;
    at = y.ptr;
    points.push_back(p);
  }
}

// The world holds the body only weakly: it is gone once the caller drops the result. The body in
// turn doesn't keep its node alive.
std::shared_ptr<PowerMoveNode> PowerBoxWorld::bindNodeWithBody(const std::shared_ptr<Node>& node,
                                                               BodyKind kind) {
  auto body = std::make_shared<PowerMoveNode>();
  body->node_ = node;
  body->mask_ = PowerMoveNode::filterFor(kind);
  bodies_.push_back(body);
  return body;
}

int PowerMoveNode::filterFor(BodyKind kind) {
  if (kind == BodyKind::flyProp) return kWallFilterCas | kPlatformFilterCas;
  return kWallFilterCas | kPlatformFilterCas | kHalfWallFilterCas | kBorderFilterCas;
}

PowerBoxWorld::~PowerBoxWorld() {
  if (figures) figures->remove(*this);
}

void PowerBoxWorld::onEnter() { figures->add(*this); }

void PowerBoxWorld::onExit() {
  if (figures) figures->remove(*this);
}

bool PowerBoxWorld::Line::steep() const { return std::fabs(to.y - from.y) > 2 * (to.x - from.x); }

float PowerBoxWorld::Line::heightAt(float x) const {
  return from.y + (to.y - from.y) * (x - from.x) / (to.x - from.x);
}

PowerBoxWorld::Fixture PowerBoxWorld::add(const std::vector<Point>& points, int category) {
  ++lastFixture_;
  // Each pair of neighbours gives a line, so an outline is closed only if it repeats its first
  // point.
  for (std::size_t i = 1; i < points.size(); ++i) {
    const auto [left, right] =
        std::minmax(points[i - 1], points[i], [](Point a, Point b) { return a.x < b.x; });
    lines_.push_back({lastFixture_, left, right, category});
  }
  return lastFixture_;
}

PowerBoxWorld::Fixture PowerBoxWorld::createBrick(const std::vector<Point>& outline) {
  const Fixture fixture = add(outline, kWallFilterCas);
  Rect box;
  for (const Point& corner : outline) {
    const Rect point{corner.x, corner.y};
    // The first corner replaces the empty box, which would otherwise draw the origin into the
    // result.
    box = &corner == &outline.front() ? point : enclosing(box, point);
  }
  bricks_[fixture] = box;
  return fixture;
}

void PowerBoxWorld::removeFixture(Fixture fixture) {
  bricks_.erase(fixture);
  std::erase_if(lines_, [fixture](const Line& line) { return line.fixture == fixture; });
}

void PowerBoxWorld::setBorder(Point left, Point right) {
  border_ = {std::min(left.x, right.x), std::max(left.x, right.x)};
}

void PowerBoxWorld::step(double seconds) {
  std::erase_if(bodies_, [](const auto& body) { return body.expired(); });
  for (const auto& entry : bodies_) {
    const auto body = entry.lock();
    const auto node = body->node_.lock();
    if (node && body->active_) move(*body, *node, static_cast<float>(seconds));
  }
}

void PowerBoxWorld::move(PowerMoveNode& body, Node& node, float seconds) const {
  // True only in the step in which the body becomes fixed. Until then it passes through bricks, so
  // it may be inside one now.
  if (!std::exchange(body.wasFixed_, body.fixed_) && body.fixed_) leaveBricks(node);
  const Point from = node.getPosition();
  const bool stood = body.contacts_ > 0;
  body.speed_.y = std::max(body.speed_.y - kGravity * body.gravityScale_ * seconds, -kFastestFall);
  Point speed = body.speed_ + std::exchange(body.push_, {});
  // Half a step of tolerance absorbs rounding: a slide of 0.1 seconds in steps of 0.02 lasts five
  // steps, even if a tiny remainder is left after the fifth.
  if (body.slide_.seconds > seconds / 2) {
    body.slide_.seconds -= seconds;
    speed = speed + body.slide_.speed;
  }
  Point to = stopAtBorder(body, from, stopAtWalls(body, from, from + speed * seconds));

  body.contacts_ = 0;
  // Whoever rises gets no ledge, or a jump would be pulled back to the ground at once.
  const float ledge = stood && speed.y <= 0 ? kStep : 0;  // keeps the feet on a slope
  if (const auto floor = floorOnWay(body.mask_, from, to, ledge)) {
    to.y = *floor;
    // The clamp lets friction stop a body but not reverse it: with a brake of 30, a speed of 100
    // becomes 70 and one of 20 becomes 0.
    const float brake = kGrip * kGravity * body.gravityScale_ * seconds;
    body.speed_ = {body.speed_.x - std::clamp(body.speed_.x, -brake, brake), 0};
    body.contacts_ = 1;
  } else if (const auto ceiling = ceilingOnWay(body, from, to)) {
    to.y = *ceiling - kHeight;
    body.speed_.y = 0;
  }
  node.setPosition(to);
}

Point PowerBoxWorld::walked(const PowerMoveNode& body, Point from, float by) const {
  const Point to = stopAtBorder(body, from, stopAtWalls(body, from, from + Point{by, 0}));
  return {to.x, floorOnWay(body.mask_, from, to, kStep).value_or(to.y)};
}

// To the nearest place at the same height that is free.
void PowerBoxWorld::leaveBricks(Node& node) const {
  const Point feet = node.getPosition();
  const auto isFree = [&](float x) {
    // The lowest kStep points are left out, so a brick that can be stepped on doesn't count as in
    // the way.
    const Rect body{x - kHalfWidth, feet.y + kStep, 2 * kHalfWidth, kHeight - kStep};
    return std::ranges::none_of(bricks_, [&](const auto& brick) { return brick.second.meets(body); });
  };
  if (isFree(feet.x)) return;
  std::optional<float> nearest;
  for (const auto& [fixture, brick] : bricks_) {
    // Candidates lie one point clear of either side: a brick from 100 to 140 offers 84 and 156.
    // Each is tested again, since another brick may stand there. If none will do, the body stays.
    for (const float x : {brick.x - kHalfWidth - 1, brick.right() + kHalfWidth + 1}) {
      const bool isNearer = !nearest || std::fabs(x - feet.x) < std::fabs(*nearest - feet.x);
      if (isNearer && x > border_.left + kHalfFigure && x < border_.right - kHalfFigure && isFree(x))
        nearest = x;
    }
  }
  if (nearest) node.setPosition(*nearest, feet.y);
}

// Platforms are masked out, so they stop neither a walk nor a head, and one can jump up through
// them.
bool PowerBoxWorld::ignores(const PowerMoveNode& body, const Line& line) const {
  return !(line.category & body.mask_ & ~kPlatformFilterCas) ||
         (!body.fixed_ && bricks_.contains(line.fixture));
}

// Cuts the way short in front of a steep line that the body would cross.
Point PowerBoxWorld::stopAtWalls(const PowerMoveNode& body, Point from, Point to) const {
  const float way = to.x - from.x;
  if (way == 0) return to;
  const float side = way > 0 ? kHalfWidth : -kHalfWidth;
  const float low = from.y + kStep, high = from.y + kHeight;
  for (const Line& line : lines_) {
    if (!line.steep() || ignores(body, line)) continue;
    const auto [bottom, top] = std::minmax(line.from.y, line.to.y);
    if (top <= low || bottom >= high) continue;
    const float x = (line.from.x + line.to.x) / 2;
    // The middle must not be past the wall yet while the leading side would be. With a wall at
    // 200, a way from 170 to 190 ends at 185; whoever starts at 190, already too close, stays
    // there and isn't pushed back.
    const bool crosses = way > 0 ? from.x <= x && to.x + side > x : from.x >= x && to.x + side < x;
    if (crosses)
      to.x =
          way > 0 ? std::max(std::min(from.x, to.x), x - side) : std::min(std::max(from.x, to.x), x - side);
  }
  return to;
}

Point PowerBoxWorld::stopAtBorder(const PowerMoveNode& body, Point from, Point to) const {
  const bool inside = from.x >= border_.left && from.x <= border_.right;
  if (!inside || !(body.mask_ & kBorderFilterCas)) return to;
  // With a border from 0 to 1000 the way ends at 40 or 960; from 20 one can't go further left.
  return {std::clamp(to.x, std::min(from.x, border_.left + kHalfFigure),  // who is closer isn't pushed away
                     std::max(from.x, border_.right - kHalfFigure)),
          to.y};
}

// The height of the highest line that the feet were above and come to lie under, give or take a ledge.
std::optional<float> PowerBoxWorld::floorOnWay(int mask, Point from, Point to, float ledge) const {
  const float slack = std::max(ledge, to.y <= from.y ? 1.0F : 0.0F);
  std::optional<float> floor;
  for (const Line& line : lines_) {
    if (!(line.category & mask & ~kHalfWallFilterCas) || line.steep()) continue;
    const float first = line.nearest(from.x), last = line.nearest(to.x);
    if (first == last && last != to.x) continue;  // the whole way lies beside it
    const float y = line.heightAt(last);
    // Having been above the line at the start is what lets a body rise through a platform and land
    // on it later. With feet at 100 and a ledge of 14, a floor at 110 lifts them and one at 120
    // doesn't. A floor at 90 draws them down.
    if (from.y + slack >= line.heightAt(first) && to.y - ledge <= y) floor = std::max(floor.value_or(y), y);
  }
  return floor;
}

// The height of the lowest wall that the head bumps against.
std::optional<float> PowerBoxWorld::ceilingOnWay(const PowerMoveNode& body, Point from, Point to) const {
  std::optional<float> ceiling;
  for (const Line& line : lines_) {
    if (line.steep() || line.nearest(to.x) != to.x || ignores(body, line)) continue;
    const float y = line.heightAt(to.x);
    // The head must pass the line within this step: below a ceiling at 200, feet going from 115 to
    // 125 take the head from 195 to 205, and move() puts them at 120.
    if (to.y > from.y && y >= from.y + kHeight && y <= to.y + kHeight)
      ceiling = std::min(ceiling.value_or(y), y);
  }
  return ceiling;
}

void PowerBoxWorld::draw(Renderer& renderer, const Transform& transform) {
  if (!debug_) return;
  for (const Line& line : lines_) {
    const Color color = line.category == kPlatformFilterCas ? Color{0, 255, 0} : Color{255, 80, 0};
    renderer.line(line.from, line.to, 2, transform, color);
  }
}
