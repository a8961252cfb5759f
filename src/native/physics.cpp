#include "native/physics.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/director.h"
#include "engine/renderer.h"

namespace {

constexpr float kPointsPerUnit =
    8;  // a thrown bomb lands where monsters aim, and a hero's leap stays on the map
constexpr float kHalfWidth = 15, kHeight = 80;  // of every figure's body
constexpr float kStep = 14;  // a ledge this high is walked over, and walked down without a fall
constexpr float kFastestFall = 2000;
constexpr float kGrip =
    2;  // times its weight is what the ground takes off the speed of whatever slides on it

}  // namespace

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

std::shared_ptr<PowerMoveNode> PowerMoveNode::bindNodeWithBody(const std::shared_ptr<Node>& node,
                                                               BodyKind kind) {
  auto body = std::make_shared<PowerMoveNode>();
  body->node_ = node;
  body->mask_ = filterFor(kind);
  powerBoxWorld->bodies_.push_back(body);
  return body;
}

int PowerMoveNode::filterFor(BodyKind kind) {
  if (kind == BodyKind::flyProp) return kWallFilterCas | kPlatformFilterCas;
  return kWallFilterCas | kPlatformFilterCas | kHalfWallFilterCas | kBorderFilterCas;
}

PowerBoxWorld::PowerBoxWorld() {
  director->onFrame(Director::Phase::physics, [this](double seconds) {
    if (isRunning()) step(seconds);
  });
}

bool PowerBoxWorld::Line::steep() const { return std::fabs(to.y - from.y) > 2 * (to.x - from.x); }

float PowerBoxWorld::Line::heightAt(float x) const {
  return from.y + (to.y - from.y) * (x - from.x) / (to.x - from.x);
}

PowerBoxWorld::Fixture PowerBoxWorld::add(std::string_view outline, int category) {
  const auto points = readOutline(outline);
  ++lastFixture_;
  for (std::size_t i = 1; i < points.size(); ++i) {
    const auto [left, right] =
        std::minmax(points[i - 1], points[i], [](Point a, Point b) { return a.x < b.x; });
    lines_.push_back({lastFixture_, left, right, category});
  }
  return lastFixture_;
}

void PowerBoxWorld::removeFixture(Fixture fixture) {
  std::erase_if(lines_, [fixture](const Line& line) { return line.fixture == fixture; });
}

void PowerBoxWorld::setBorder(Point left, Point right) {
  left_ = left.x;
  right_ = right.x;
}

void PowerBoxWorld::initBox2D(Point gravity, bool) {
  gravity_ = -gravity.y * kPointsPerUnit;
  bodies_.clear();
}

void PowerBoxWorld::clearBox2D() {
  lines_.clear();
  bodies_.clear();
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
  const Point from = node.getPosition();
  const bool stood = body.contacts_ > 0;
  body.speed_.y = std::max(body.speed_.y - gravity_ * body.gravityScale_ * seconds, -kFastestFall);
  const Point speed = body.speed_ + std::exchange(body.push_, {});
  Point to = stopAtWalls(body, from, from + speed * seconds);
  if (body.mask_ & kBorderFilterCas)
    to.x = std::clamp(to.x, std::min(left_, right_), std::max(left_, right_));

  body.contacts_ = 0;
  if (speed.y <= 0) {
    const float reach = stood ? kStep : 0;  // keeps the feet on a slope
    if (const Line* floor = floorUnder(body.mask_, to.x, from.y + (stood ? kStep : 1), to.y - reach)) {
      to.y = floor->heightAt(to.x);
      const float brake = kGrip * gravity_ * body.gravityScale_ * seconds;
      body.speed_ = {body.speed_.x - std::clamp(body.speed_.x, -brake, brake), 0};
      body.contacts_ = 1;
    }
  } else if (const Line* ceiling =
                 floorUnder(body.mask_ & kWallFilterCas, to.x, to.y + kHeight, from.y + kHeight)) {
    to.y = ceiling->heightAt(to.x) - kHeight;
    body.speed_.y = 0;
  }
  node.setPosition(to);
}

// Cuts the way short in front of a steep line that the body would cross.
Point PowerBoxWorld::stopAtWalls(const PowerMoveNode& body, Point from, Point to) const {
  const float way = to.x - from.x;
  if (way == 0) return to;
  const float side = way > 0 ? kHalfWidth : -kHalfWidth;
  const float low = from.y + kStep, high = from.y + kHeight;
  for (const Line& line : lines_) {
    if (!(line.category & body.mask_ & ~kPlatformFilterCas) || !line.steep()) continue;
    const auto [bottom, top] = std::minmax(line.from.y, line.to.y);
    if (top <= low || bottom >= high) continue;
    const float x = (line.from.x + line.to.x) / 2;
    const bool crosses = way > 0 ? from.x <= x && to.x + side > x : from.x >= x && to.x + side < x;
    if (crosses)
      to.x =
          way > 0 ? std::max(std::min(from.x, to.x), x - side) : std::min(std::max(from.x, to.x), x - side);
  }
  return to;
}

// The highest line at x between the two heights.
const PowerBoxWorld::Line* PowerBoxWorld::floorUnder(int mask, float x, float above, float below) const {
  const Line* best = nullptr;
  float height = below;
  for (const Line& line : lines_) {
    if (!(line.category & mask) || x < line.from.x || x > line.to.x || line.steep()) continue;
    const float y = line.heightAt(x);
    if (y > above || y < height) continue;
    height = y;
    best = &line;
  }
  return best;
}

void PowerBoxWorld::draw(Renderer& renderer, const Transform& transform) {
  if (!debug_) return;
  for (const Line& line : lines_) {
    const Point way = line.to - line.from;
    const float angle = std::atan2(way.y, way.x), cosine = std::cos(angle), sine = std::sin(angle);
    const Color color = line.category == kPlatformFilterCas ? Color{0, 255, 0} : Color{255, 80, 0};
    renderer.fill({0, -1, way.length(), 2},
                  transform * Transform{cosine, sine, -sine, cosine, line.from.x, line.from.y}, color);
  }
}
