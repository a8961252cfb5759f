/*
 * Decides which part of the map is visible by moving and scaling the battlefield's layer. Update()
 * advances the zoom, holds the aim within the map and the locks, brings centre_ towards it and
 * places the layer with the shake added. centre_ is in map points and leaves the shake out, so
 * shaking does not make the view drift.
 */
#include "battle/camera.h"

#include <algorithm>

#include "battle/battlefield.h"
#include "battle/character.h"
#include "battle/follow.h"
#include "engine/random.h"
#include "enginewrap/display.h"
#include "zarn/log.h"

namespace {

constexpr float kAimBelow = 20;  // the target's feet
constexpr float kLift = 200;     // lower than this above the floor, a target does not move the view upwards
constexpr float kJump = 35;      // an aim that is farther away is reached in steps

}  // namespace

void BattleCamera::InitCamera(Character* target) {
  SetCameraFollowTarget(target);
  SetCameraPos(aim());
}

void BattleCamera::SetCameraFollowTarget(Character* target) { target_ = target ? target->weak() : nullptr; }

void BattleCamera::Update() {
  // Comes first because halfView(), and with it clamp() and place(), depends on the zoom.
  stepZoom();
  centre_ = catchUp(clamp(aim()));
  place(centre_ + shakeOffset());
}

void BattleCamera::SetCameraPos(Point centre) {
  centre_ = clamp(centre);
  place(centre_);
}

Rect BattleCamera::view() const {
  const Point half = halfView();
  return {centre_.x - half.x, centre_.y - half.y, 2 * half.x, 2 * half.y};
}

Point BattleCamera::aim() const {
  if (aim_) return aim_();
  const auto target = target_.lock();
  if (!target) return centre_;
  // Up to 200 above the floor the aim stays level: at 0 it is 0 + 200 - 20 and at 100 it is 100 +
  // 100 - 20, both 180. Higher up it rises with the target.
  const float lift = std::max(0.0F, kLift - field_.shadows().GetDistFromWall(*target));
  return target->getPosition() + Point{0, lift - kAimBelow};
}

Point BattleCamera::halfView() const { return display::center() * zoom_; }

// Where bounds cross, the later one wins.
Point BattleCamera::clamp(Point centre) const {
  const Point half = halfView();
  const Size map = field_.GetMapSize();
  centre.x = std::min(std::max(centre.x, half.x), map.width - half.x);
  if (lock_.lock_left) centre.x = std::max(centre.x, *lock_.lock_left + half.x);
  if (lock_.lock_right) centre.x = std::min(centre.x, *lock_.lock_right - half.x);
  centre.y = std::min(std::max(centre.y, half.y), map.height - half.y);
  // Unlike the side locks, which bound the edges of the view, these two bound its centre.
  if (lock_.lock_down) centre.y = std::max(centre.y, *lock_.lock_down);
  if (lock_.lock_up) centre.y = std::min(centre.y, *lock_.lock_up);
  // In a map narrower than the view the left edge wins: a width of 800 and a half.x of 480 give
  // 320 above and 480 here.
  return {std::max(centre.x, half.x), std::max(centre.y, half.y)};
}

Point BattleCamera::catchUp(Point aim) {
  const Point way = aim - centre_;
  if (std::fabs(way.x) > kJump || std::fabs(way.y) > kJump) catchingUp_ = true;
  const Point step = stepAfter(way, 50, 20);
  // Once begun, catching up goes on within kJump too, until stepAfter() has no step left;
  // otherwise the view would snap over the last points.
  if (step == Point{}) catchingUp_ = false;
  return catchingUp_ ? centre_ + step : aim;
}

// Never past the map's left and bottom edges.
void BattleCamera::place(Point centre) {
  const Point half = halfView();
  centre = {std::max(centre.x, half.x), std::max(centre.y, half.y)};
  field_.layer().setPosition((display::center() - centre) * (1 / zoom_));
}

void BattleCamera::SetScaleCamera(float zoom) {
  zoom_ = zoom;
  field_.layer().setScale(1 / zoom);
}

void BattleCamera::RunCameraOneAction(float zoom, double seconds) {
  if (zoom >= zoomFloor_) zooming_ = {field_.now(), seconds * 1000, zoom_, zoom};
}

void BattleCamera::stepZoom() {
  if (!zooming_) return;
  const auto [start, duration, from, to] = *zooming_;
  const auto passed = static_cast<double>(field_.now() - start);
  // The bindings are copies, so they outlive the reset. The last step lands exactly on the goal,
  // and a duration of 0 does not reach the division below. From 1 to 2 in 1000 ms, the zoom is
  // 1.25 after 250.
  if (passed >= duration) zooming_.reset();
  SetScaleCamera(zooming_ ? from + (to - from) * static_cast<float>(passed / duration) : to);
}

void BattleCamera::SetCameraShake(int preset) {
  static constexpr Shake kPresets[] = {
      {1, 13, 5, 5, true}, {2, 28, 0, 35, true}, {3, 5, 7, 7}, {4, 15, 0, 20, true}, {10, 50, 12, 12},
  };
  const auto* found = std::ranges::find(kPresets, preset, &Shake::id);
  shake_ = found == std::end(kPresets) ? Shake{preset, 20, 0, 10} : *found;
  shakeLeft_ = shake_.frames;
}

Point BattleCamera::shakeOffset() {
  if (shakeLeft_ == 0) return {};
  // Counting down first makes a decaying shake of 20 frames start at 19/20 of its strength and end
  // on 0, at the true centre.
  --shakeLeft_;
  const double strength = shake_.decays ? static_cast<double>(shakeLeft_) / shake_.frames : 1;
  const auto within = [=](float reach) {
    return static_cast<float>((*chance)(-reach * strength, reach * strength));
  };
  return {within(shake_.x), within(shake_.y)};
}

void BattleCamera::VelLogOut() const {
  if (target_) vellog("camera %s %s %s %s", halfView().x, halfView().y, centre_.x, target_->getPosition().x);
}
