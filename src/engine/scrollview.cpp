/*
 * Scrolls a long node behind a clipped window by moving its position along one axis. A touch runs
 * through touchBegan, touchMoved and touchEnded: past the slop it becomes a drag, and on lifting a
 * timer calls step, which lets the content drift and pulls it back within ends(). Drags, flights
 * and setContentOffset go through moveTo, which runs scrolled() before onScroll; resize calls
 * scrolled() alone. rest() ends a flight, which would otherwise go on from wherever the content is
 * put.
 */
#include "engine/scrollview.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/clock.h"
#include "engine/input.h"

namespace {
constexpr float kSlop = 10;               // points that a finger may wander and still tap
constexpr std::int64_t kFlickTime = 100;  // milliseconds before lifting that make the speed of the flight
constexpr float kDrag = 2;                // the higher, the sooner a flight ends
constexpr float kSpring = 14;             // the higher, the sooner content is back at its end
constexpr float kStretch = 0.55F;         // how far content follows a finger beyond its end, at first
constexpr float kStill = 12;              // points a second
}  // namespace

ScrollView::ScrollView(Size view, Direction direction)
    : TouchNode(-128, {.behind = true}), direction_(direction) {
  setClipping(true);
  addChild(content_);
  Node::setContentSize(view);
  // Content without a size has its top at the view's upper edge, and resize keeps the top in place
  // as the content grows.
  content_->setPosition(0, upright() ? view.height : 0);
}

ScrollView::~ScrollView() { rest(); }

void ScrollView::onExit() {
  rest();
  TouchNode::onExit();
}

float ScrollView::length(const Node& node) const {
  return upright() ? node.getContentSize().height : node.getContentSize().width;
}

// Short content lies at the start.
ScrollView::Ends ScrollView::ends() const {
  // y grows upwards, so upright content shows its top at the low end. A view of 300 with content
  // of 1000 gives -700 to 0; content of 200 gives 100 for both, which holds it at the top.
  const float room = length(*this) - length(*content_);
  if (upright()) return {room, std::max(room, 0.0F)};
  return {std::min(room, 0.0F), 0};
}

void ScrollView::setContentSize(Size view) { resize(view, content_->getContentSize()); }

void ScrollView::setScrollSize(Size content) { resize(getContentSize(), content); }

void ScrollView::resize(Size view, Size content) {
  const auto top = [this] { return getContentSize().height - content_->getContentSize().height; };
  const auto travel = [this] { return ends().high - ends().low; };
  const float before = top(), travelBefore = travel();
  Node::setContentSize(view);
  content_->setContentSize(content);
  if (upright()) content_->setPosition(getContentOffset() + Point{0, top() - before});
  // Clamps only when the travel has shrunk, so that other changes of size do not snap back content
  // that is stretched beyond an end.
  if (travel() < travelBefore)
    content_->setPosition(offset(std::clamp(along(getContentOffset()), ends().low, ends().high)));
  scrolled();
}

void ScrollView::setContentOffset(Point offset) {
  rest();
  moveTo(offset);
}

void ScrollView::scrollToStart() { setContentOffset(offset(upright() ? ends().low : ends().high)); }

void ScrollView::moveTo(Point offset) {
  content_->setPosition(offset);
  scrolled();
  tellListener(onScroll);
}

bool ScrollView::touchBegan(const Touch& touch) {
  // Has to be worked out before rest(), which clears the speed and the flight.
  const bool flying = std::fabs(speed_) > kStill || (flight_ && beyond() >= 1);
  rest();
  samples_.clear();
  finger_ = touch.place;
  dragging_ = false;
  if (flying) {  // a touch that stops a flight is no tap
    dragging_ = true;
    input->take(touch, *this);
  } else if (!touch.taken) {
    pressed(touch.place);
  }
  return true;
}

void ScrollView::touchMoved(const Touch& touch) {
  if (!dragging_) {
    // Wandering across the axis ends the press too, without a drag. Until a drag begins, released
    // may thus be called several times for one touch.
    if ((touch.place - touch.start).length() >= kSlop) released(false);
    if (std::fabs(along(touch.place - touch.start)) < kSlop) return;
    dragging_ = true;
    // The drag counts from here, so the content does not jump by the slop already covered.
    finger_ = touch.place;
    input->take(touch, *this);
  }
  drag(way(std::exchange(finger_, touch.place), touch.place));
  samples_.push_back({gameClock->milliseconds(), along(content_->getPosition())});
}

float ScrollView::beyond() const {
  const auto [low, high] = ends();
  const float at = along(getContentOffset());
  return std::max({0.0F, low - at, at - high});
}

void ScrollView::drag(float by) {
  // In a view of 300, with content 150 beyond its end, the factor is 0.55 * 0.5 * 0.5, so 10
  // points of the finger move it by about 1.4.
  if (beyond() > 0) by *= kStretch * std::pow(std::max(0.0F, 1 - beyond() / length(*this)), 2.0F);
  moveTo(offset(along(getContentOffset()) + by));
}

void ScrollView::touchEnded(const Touch&) {
  released(!dragging_);
  if (!dragging_) return;
  const std::int64_t now = gameClock->milliseconds();
  while (!samples_.empty() && samples_.front().time < now - kFlickTime) samples_.pop_front();
  // Time runs up to the lifting, not to the last move: 40 points within the last 80 milliseconds
  // make 500 a second. A finger held still for longer than kFlickTime leaves no samples and no
  // speed, but fly still runs, to bring stretched content back.
  const float seconds = samples_.empty() ? 0 : static_cast<float>(now - samples_.front().time) / 1000;
  fly(seconds > 0 ? (samples_.back().at - samples_.front().at) / seconds : 0);
}

void ScrollView::touchCancelled(const Touch&) {
  released(false);
  if (dragging_) fly(0);
}

bool ScrollView::follows(const Node& taker) const {
  for (auto above = taker.getParent(); above; above = above->getParent()) {
    if (above.get() == this) return true;
  }
  return false;
}

// Goes on while the game is paused, as touches do.
void ScrollView::fly(float speed) {
  dragging_ = false;
  speed_ = speed;
  timers->cancel(flight_);
  // The weak pointer keeps the timer from holding the view alive; the lock holds it through one
  // step, even if onScroll lets go of it.
  const auto fly = [weak = weak_from_this()](double seconds) {
    if (const auto self = weak.lock()) static_cast<ScrollView&>(*self).step(seconds);
  };
  flight_ = timers->every(0, fly, Timers::Runs::always);
}

void ScrollView::step(double seconds) {
  const auto time = static_cast<float>(seconds);
  const auto [low, high] = ends();
  float at = along(content_->getPosition());
  const float end = std::clamp(at, low, high);
  if (at == end) {
    // The loss is in proportion to the speed, so a flight from 500 down to kStill covers about
    // (500 - 12) / 2 = 244 points.
    speed_ *= std::exp(-kDrag * time);
  } else {
    // A critically damped spring: the second term brakes just enough that the content does not
    // swing about its end.
    speed_ -= (kSpring * kSpring * (at - end) + 2 * kSpring * speed_) * time;
  }
  at += speed_ * time;
  const bool there = std::fabs(speed_) < kStill && std::fabs(at - std::clamp(at, low, high)) < 0.5F;
  if (there) rest();
  moveTo(offset(there ? std::clamp(std::round(at), low, high) : at));  // whole points keep texts sharp
}

void ScrollView::rest() {
  speed_ = 0;
  if (flight_ && timers) timers->cancel(std::exchange(flight_, 0));
}
